// Takes the address that the framed page names, before that goes on.
const frame = document.getElementById("assessmentFrame");

function follow({ pagePath }) {
  if (pagePath !== location.pathname + location.search) {
    // After a tap, the page before stays in the history. If the framed page leads on by itself, it is replaced: Back
    // would lead on again.
    if (navigator.userActivation?.isActive) history.pushState(null, "", pagePath);
    else history.replaceState(null, "", pagePath);
  }
}
window.addEventListener("popstate", () => location.reload());

require(["common/utils/assessmentFrameListener"], (frames) => {
  const host = frames.init({ apis: ["resize", "showSigninDialog", "getParentURL", "setParentURL"] });
  host.on("summerPageChange", follow);
  frame.src = frame.dataset.src;
});
