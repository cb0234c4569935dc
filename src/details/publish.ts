import { isWebView, signInWithProvider } from "../attempt/opening/sign-in";
import { addParamInUrl } from "../runtime/address/page-address";
import { ae } from "../runtime/ae";
import { load, state } from "./actions";

const view = {
  init: load,
  /** The learning platform that opened the page. */
  getContext: () => state().address.context,
  addParamInUrl,
};

const controller = {
  signin_click(provider: string, returnTo: string, referrer?: string): false {
    signInWithProvider(provider, returnTo, referrer);
    return false;
  },
  isWebView,
};

/** What the site's own dialogs ask of the page. */
export function publishDetails(): void {
  ae.views.td = view;
  ae.controllers.td = controller;
}

type View = typeof view;
type Controller = typeof controller;
declare module "../runtime/ae" {
  interface Views {
    td?: View;
  }
  interface Controllers {
    td?: Controller;
  }
}
