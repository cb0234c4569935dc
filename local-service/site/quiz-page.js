// Frames the quiz builder, offers it what the web site does, and asks it what Back means at the moment.
const frame = document.getElementById("assessmentFrame");

require(["common/utils/assessmentFrameListener"], (frames) => {
  frames.init({ apis: ["resize", "setParentURL", "contributeQuestionForConcept"] });
  Object.assign(window.assessmentFrameListener, {
    setTitle(title) {
      document.title = title;
      document.getElementById("mode_title").textContent = title.replace(/ \| Zembra$/, "");
    },
    backHandle: () => location.assign("/my/tests/"),
  });
  frame.src = frame.dataset.src;
});

document.querySelector(".back-button").addEventListener("click", (event) => {
  const answer = frame.contentWindow.assessmentFrameListener?.handleBack(event) ?? {};
  if (answer.backHandledInternally || answer.preview) event.preventDefault();
  else if (answer.ep) {
    event.preventDefault();
    location.assign(answer.ep);
  }
});
