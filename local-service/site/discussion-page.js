// The class has a discussion of its own, which tells the framed page which class it is.
window.Quorvi.require(["quorvi"], (Widget) => {
  window.quorvi = new Widget({ UUID: "group-7", target: "#groupDiscussion", groupID: 7 });
  const frame = document.getElementById("assessmentFrame");
  require(["common/utils/assessmentFrameListener"], (frames) => {
    frames.init({ apis: ["resize"] });
    frame.src = frame.dataset.src;
  });
});
