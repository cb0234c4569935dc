// For the page of the web site on which members change their settings.
import "../../../../../../styles/guest";
import "../../../../../../styles/icons.css";
import "../../../../../../styles/cards.css";
import { accountController } from "../../../../../../../src/account/publish";
import { type Elements, elementsOf } from "../../../../../../../src/runtime/elements-of";
import { startRuntime } from "../../../../../../../src/runtime/start";
import { siteModule } from "../../../../../../../src/site/loader";
import type { memberModel } from "../../../../../../../src/site/member/member";
import { bringOwnSheet } from "../../../../../../../src/site/own-sheet";
import type { showLoginDialogue } from "../../../../../../../src/site/sign-in/pop-up";

bringOwnSheet();
startRuntime();
Object.assign(globalThis, {
  signin: {
    alertToSignin: (returnTo: string) =>
      siteModule<{ showLoginDialogue: typeof showLoginDialogue }>("common/views/login.popup.view").then(
        (popup) => popup.showLoginDialogue({ returnTo }),
      ),
  },
});

globalThis.define?.(["common/utils/user"], (User: ReturnType<typeof memberModel>) => {
  // What the browser keeps of the member may be out of date after a visit to the settings.
  addEventListener("pagehide", () => new User().deleteUserInfo());
  const controller = accountController();
  const showIn = (given: Elements): Promise<void> => {
    // An element for each call, as the page may have emptied its own since the last.
    const place = document.createElement("div");
    place.className = "zembra-ui";
    elementsOf(given)[0]?.replaceChildren(place);
    return controller.load(place);
  };
  return { ...controller, load: showIn, loadForApp: showIn };
});
