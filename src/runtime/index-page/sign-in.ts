import { draw, html } from "../../platform/markup";
import { pages } from "../address/pages";
import { resize } from "../frame/frame-size";
import { frameHost } from "../frame/host";

/** Tells a guest that the page is for members, and opens the dialog to sign in with. */
export function askToSignIn(): void {
  draw(
    html`<main class="page">
      <div class="empty">
        <h1>Please sign in</h1>
        <p>This page is for members. Once you are signed in, it opens by itself.</p>
        <button type="button" class="button" @click=${openSignIn}>Sign in</button>
      </div>
    </main>`,
    document.getElementById("appContainer")!,
  );
  resize();
  if (!assessment_configs.isApp()) openSignIn();
}

function openSignIn(): void {
  const host = frameHost();
  if (assessment_configs.isApp()) location.assign(pages.signIn());
  else if (host.showSigninDialog) host.showSigninDialog();
  else globalThis.signin?.alertToSignin("");
}
