// Assigns a resource to one of the teacher's classes. The site's dialog for that is not part of this one.
define(["site/log"], (tell) => ({
  init: (resource) => tell("Assign to a class:", resource),
}));
