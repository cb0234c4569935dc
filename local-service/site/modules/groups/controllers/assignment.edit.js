// Answers the call for a resource chooser by logging the address and groups.
define(["site/log"], (tell) => ({
  showNewspaper: (address, groups) => tell("Choose resources:", address, groups),
}));
