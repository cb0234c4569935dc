/*
 * Checks followQuestions from the drawing of a question to the widget made for it, with a fake
 * widget class, fake timers and a bare dialog in the document.
 */
import { expect, test, vi } from "vitest";
import { events } from "../events";
import { followQuestions } from "./discussion";

const draw = (questionInstanceID: string, testType = "practice") =>
  events.trigger("renderQuestion", {
    response: {} as any,
    questionInstanceID,
    EIDs: { allEIDs: "[MAT.ALG.130]", branchEIDs: "[MAT.ALG]" },
    testType,
  });

test("each question of a practice has a discussion of its own", () => {
  vi.useFakeTimers();
  document.body.innerHTML = `<div id="messageViewModal"><div class="modal-content"></div></div>`;
  const made: string[] = [];
  const removeQuorvi = vi.fn();
  // This stub alone keeps discuss from giving up at once while the real maker is still absent.
  globalThis.Quorvi = { require() {} };
  followQuestions({ mobileView: false, userSignedIn: true, isPreview: "" });

  // The question is drawn before the widget has loaded.
  draw("one");
  globalThis.ZEMBRAQuorvi = class {
    removeQuorvi = removeQuorvi;
    getPostCount = () => 0;
    events = { on() {} };
    constructor({ UUID, target }: { UUID: string; target: string }) {
      made.push(`${UUID} in ${document.querySelectorAll(target).length} place`);
    }
  };
  // One pause passes, so the second look finds the maker and builds the thread of question one.
  vi.advanceTimersByTime(500);
  draw("two");
  draw("three", "quiz");
  expect(made).toEqual(["zembra-asmt-QIID-one in 1 place", "zembra-asmt-QIID-two in 1 place"]);
  expect(removeQuorvi).toHaveBeenCalledTimes(1);
  vi.useRealTimers();
});
