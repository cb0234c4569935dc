// Says on the page of a resource where its learner stands with the assignment.
const { artifactId, modalityId } = document.querySelector(".quick-assignment-notification").dataset;

// These modules have names of their own.
require.config({
  paths: {
    quickAssignModel: "common/js/models/assignment.quick.notification.model",
    quickAssignView: "common/js/views/assignment.quick.notification.view",
  },
});
require(["quickAssignModel", "quickAssignView"], (Model, View) => {
  new View({ model: new Model(artifactId, modalityId), referrer: "MODALITY" }).delegateEvents();
});
