import DOMPurify from "dompurify";
import { inert } from "../../../platform/markup";
import { toStoredForm } from "./kept";

/** Parts of forms and of whole pages. Their words stay, but for those of scripts and styles. */
const REMOVED =
  "button,legend,fieldset,textarea,option,select,label,form,area,map,object,bdo,body,noscript,script,style,base,title,head,html,center";

const purifier = DOMPurify();
purifier.setConfig({
  USE_PROFILES: { html: true, svg: true, mathMl: true },
  ADD_TAGS: ["iframe"],
  // Every other attribute stays: readers of stored texts rely on some that mean nothing here.
  ADD_ATTR: (name: string) => !/^(on|srcdoc$|formaction$)/i.test(name),
  FORBID_TAGS: [...REMOVED.split(","), "dialog"],
  // The editor shows ids and names under other names, so they can't shadow anything of the page.
  SANITIZE_DOM: false,
});

/**
 * The HTML without anything that acts, and else as it was, to be edited and stored. What shows on a page goes
 * through `cleanHtml` as well, which takes out more.
 */
export function withoutActions(html: string): string {
  if (!/\sdata-(own|foreign|head|part)\b/.test(html)) return purifier.sanitize(html);
  // The text comes from our own clipboard, or imitates it.
  const text = inert(html);
  toStoredForm(text);
  return purifier.sanitize(text.innerHTML);
}
