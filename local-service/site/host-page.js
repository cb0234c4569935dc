// Frames a page of ours, once that can ask this one for what it needs.
const frame = document.getElementById("assessmentFrame");
const apis = [
  "resize",
  "showSigninDialog",
  "getParentURL",
  "loadTestDetailsPage",
  "setParentURL",
  "loadMyTests",
  "loadTestDetails",
  "shareTest",
  "contributeQuestionForConcept",
];
require(["common/utils/assessmentFrameListener"], (frames) => {
  frames.init({ apis });
  frame.src = frame.dataset.src;
});
