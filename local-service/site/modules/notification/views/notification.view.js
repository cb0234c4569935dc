// Gives a class whose popup is just a message through the log module.
define(["site/log"], (tell) =>
  class {
    showPopup() {
      tell("Show what is new");
    }
  });
