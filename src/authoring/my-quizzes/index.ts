import { followMemberInTabs } from "../../assessment/member/same-member";
import { keepsLoader } from "../../components/outcome";
import { onReappear } from "../../platform/come-back";
import { draw } from "../../platform/markup";
import { onElementHeightChange } from "../../runtime/elements";
import { bindForResize } from "../../runtime/frame/frame-size";
import { frameHost } from "../../runtime/frame/host";
import { closeSharing } from "./actions";
import { openPage, renewPage } from "./loading";
import { publishMyQuizzes } from "./publish";
import { start } from "./store";
import { myQuizzes } from "./view";

/** Starts the page that lists the tests of the member. */
export async function startMyQuizzes(container: HTMLElement): Promise<void> {
  publishMyQuizzes();
  start((state) => {
    if (!keepsLoader(container, state.found === "waiting")) draw(myQuizzes(state), container);
  });
  bindForResize();
  onElementHeightChange(container, fitFrame);
  document.addEventListener("click", (event) => {
    // The path, as the tapped element may have left the page by now.
    const isIn = event
      .composedPath()
      .some((target) => target instanceof Element && target.matches(".sharing"));
    if (!isIn) closeSharing();
  });
  followMemberInTabs();
  onReappear(renewPage);
  await openPage(1);
}

function fitFrame(): void {
  frameHost().resize?.({ height: document.body.offsetHeight + 20 });
}
