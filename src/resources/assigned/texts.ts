/** What the notice says. "##date##" and "##score##" are filled in. */
export const texts = {
  notificationState_AssignedNotTurnedIn: "This is currently assigned to you.",
  notificationState_AssignedAndTurnedIn: "You successfully completed this assignment on: ##date##.",
  notificationState_AssignedDue: "This assignment was due on ##date##.",
  notificationState_AssignedDueWithoutDate: "This assignment was due.",
  notificationState_DueInAtleastOneAsst:
    "At least one assignment could not be turned in because it was overdue",
  notificationState_DueAndTurnedIn:
    "This assignment was due on ##date## and you have already turned in a score of ##score##%.",

  practice_notificationState_AssignedNotTurnedIn: "This is currently assigned to you.",
  practice_notificationState_AssignedAndTurnedIn: "You successfully completed this assignment on: ##date##.",
  practice_notificationState_attempt_AssignedAndTurnedIn:
    "You successfully completed this assignment with score ##score##% on: ##date##.",
  practice_notificationState_AssignedDue: "This assignment was due on ##date##.",

  vimbo_notificationState_AssignedNotTurnedIn:
    "This is currently assigned to you. Try some challenge questions to turn in this assignment.",
  vimbo_notificationState_AssignedAndTurnedIn: "You successfully completed this assignment on: ##date##.",
  vimbo_notificationState_AssignedDue:
    "This assignment was due on ##date##. Try some challenge questions to turn in this assignment.",

  simulations_notificationState_AssignedNotTurnedIn:
    "This is currently assigned to you. Proceed to interact with the Simulation to turn it in.",
  simulations_notificationState_AssignedNotTurnedIn_withTurnIn: "This is currently assigned to you.",
  simulations_notificationState_AssignedAndTurnedIn:
    "You successfully completed this assignment on: ##date##.",
  simulations_notificationState_AssignedDue: "This assignment was due on ##date##.",
};

/**
 * The union follows the keys of `texts`, so a mistyped or removed id fails to compile wherever
 * this type is asked for. The spelling matters at run time too, because `leadsToAssignment` tests
 * the id itself: "^" binds only to the two prefixes and "$" only to the two endings. So
 * "simulations_notificationState_AssignedNotTurnedIn_withTurnIn" gives false by its prefix and
 * "notificationState_DueAndTurnedIn" by its ending, while "practice_notificationState_AssignedDue"
 * matches neither and gives true. A new id gets the link unless it matches, and renaming one can
 * add or remove the link without a compile error.
 */
export type TextId = keyof typeof texts;

/** Whether a link to the assignment follows the text. Lessons and simulations fill their pages, so they go without. */
export const leadsToAssignment = (id: TextId): boolean =>
  !/^(vimbo|simulations)_|_DueInAtleastOneAsst$|_DueAndTurnedIn$/.test(id);
