// Takes the address that the framed page names, before that goes on.
const frame = document.getElementById("assessmentFrame");
// Who comes back to an address may be led on from it again: that is no new step.
let isNewStep = performance.getEntriesByType("navigation")[0]?.type === "navigate";

function follow({ pagePath }) {
  if (pagePath !== location.pathname + location.search) {
    if (isNewStep) history.pushState(null, "", pagePath);
    else history.replaceState(null, "", pagePath);
  }
  isNewStep = true;
}
window.addEventListener("popstate", () => location.reload());

require(["common/utils/assessmentFrameListener"], (frames) => {
  const host = frames.init({ apis: ["resize", "showSigninDialog", "getParentURL", "setParentURL"] });
  host.on("summerPageChange", follow);
  frame.src = frame.dataset.src;
});
