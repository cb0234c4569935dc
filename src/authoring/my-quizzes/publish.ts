import { getMyTestsDetail, type QuizLibrary } from "../../assessment/authored/quizzes";
import { ae } from "../../runtime/ae";
import { RequestFailure, TROUBLE } from "../../runtime/requests/fetch-reply";
import { openPage, showFound } from "./loading";
import { totalOf } from "./state";
import { update } from "./store";

// What pages that extend the list call by name.

const test = (library: QuizLibrary) => showFound({ payload: library });

const view = {
  init: () => openPage(1),
  render: {
    test,
    myTest(library: QuizLibrary): void {
      update({ page: 1 });
      test(library);
    },
    noTestPage: () => test({ artifacts: [], total: 0, offset: 0, limit: 12 }),
    errorPage: () => showFound({ failure: new RequestFailure(TROUBLE, "refused") }),
  },
};

const controller = {
  async getMyTestsDetail({
    pageNum,
    success,
  }: {
    pageNum?: number;
    success?(found: QuizLibrary): void;
  } = {}) {
    try {
      const found = await getMyTestsDetail({ pageNum });
      if (totalOf(found) > 0) success?.(found);
      else view.render.noTestPage();
    } catch {
      view.render.errorPage();
    }
  },
};

export function publishMyQuizzes(): void {
  ae.views.th = view;
  ae.controllers.th = controller;
}

declare module "../../runtime/ae" {
  interface Views {
    th?: typeof view;
  }
  interface Controllers {
    th?: typeof controller;
  }
}
