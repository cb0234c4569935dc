// Says on the page of a resource where its learner stands with the assignment. The site has a module loader for this.
const modules = new Map();
window.define = (name, _needed, make) => modules.set(name, make());

const folder = "/media/common/js/";
const styles = document.createElement("link");
styles.rel = "stylesheet";
styles.href = `${folder}views/assignment.quick.notification.view.css`;
document.head.append(styles);
await import(`${folder}models/assignment.quick.notification.model.js`);
await import(`${folder}views/assignment.quick.notification.view.js`);

const { artifactId, modalityId } = document.querySelector(".quick-assignment-notification").dataset;
const Model = modules.get("quickAssignModel");
const View = modules.get("quickAssignView");
new View({ model: new Model(artifactId, modalityId), referrer: "MODALITY" }).delegateEvents();
