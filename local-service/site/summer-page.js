// Takes the address that the framed page names, before that goes on.
const frame = document.getElementById("assessmentFrame");

function follow({ pagePath }) {
  if (pagePath !== location.pathname + location.search) {
    // Where the page leads on by itself, Back would lead here again and again. A tap on the page before doesn't count.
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
