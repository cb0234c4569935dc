/*
 * Puts two objects under the name tg on the shared ae object: a view that draws into the graph
 * page, and a controller that requests data. The controller is built from the view and draws
 * through it. Attempts go straight into the graph, while a test's info or summary goes to the
 * caller's own success function.
 */
import {
  type AttemptsWanted,
  getAttempts,
  getSummary,
  type SummaryWanted,
  type TestSummary,
} from "../../assessment/attempts";
import { getTest, type TestInfo } from "../../assessment/attempts/tests";
import type { TestScore } from "../../assessment/records";
import { type Outcome, outcomeOf } from "../../components/outcome";
import type { Try } from "../../components/tries";
import { readAddress } from "../../runtime/address/page-address";
import { ae } from "../../runtime/ae";
import { log } from "../../runtime/log";
import { RequestFailure, TROUBLE } from "../../runtime/requests/fetch-reply";
import { answer } from "../shared/answer";
import { findTries, triesIn } from "./load";

interface Page {
  /** Shows the graph that the page's address asks for. */
  load(): Promise<void>;
  show(tries: Outcome<Try[]>): void;
}

const viewOf = ({ load, show }: Page) => ({
  init: load,
  render: {
    // The given test's id wins over a testId in the address; the other parameters, such as
    // studentID, still come from the address.
    detail: async ({ test }: TestInfo) =>
      show(await outcomeOf(findTries({ ...readAddress().parameters, testId: test._id }))),
    attempts: ({ testScores }: { testScores: TestScore[] }) => show({ payload: triesIn(testScores) }),
    noAttempts: () => show({ payload: [] }),
    // A caller may pass no failure; the default gives show one to present.
    error: (failure = new RequestFailure(TROUBLE, "refused")) => show({ failure }),
  },
});

const controllerOf = ({ render }: View) => ({
  init: () => log("initializing test attempts graph controllers..."),
  getTestInfo({ testId, success }: { testId: string; success?(info: TestInfo): void }): void {
    void answer(getTest({ testId }), { success, error: render.error });
  },
  /** The attempts found are shown in the page's graph. */
  getTestScores(wanted: AttemptsWanted): void {
    // A failure here draws the empty graph, where the other two requests show the error.
    void answer(getAttempts(wanted), { success: render.attempts, error: render.noAttempts });
  },
  getTestSummary({ success, ...wanted }: SummaryWanted & { success?(summary: TestSummary): void }): void {
    // A latestScore that is missing or an empty object counts as no attempt: the graph is emptied
    // and the caller's success isn't called.
    const found = (summary: TestSummary) => {
      if (Object.keys(summary.summary.latestScore ?? {}).length > 0) success?.(summary);
      else render.noAttempts();
    };
    void answer(getSummary(wanted), { success: found, error: render.error });
  },
});

/** What pages that frame the graph ask of it: such as that of another learner, in the same frame. */
export function publishGraph(page: Page): void {
  const view = viewOf(page);
  ae.views.tg = view;
  ae.controllers.tg = controllerOf(view);
}

type View = ReturnType<typeof viewOf>;
type Controller = ReturnType<typeof controllerOf>;
/**
 * Both are optional, as they exist only once publishGraph has run.
 */
declare module "../../runtime/ae" {
  interface Views {
    tg?: View;
  }
  interface Controllers {
    tg?: Controller;
  }
}
