// Assigns a resource to one of the teacher's classes; the site's dialog for that is not part of this one.
window.modalityAssignLib = {
  init: ({ title }) => alert(`The web site assigns "${title}" to a class here.`),
};
