import { reportQuestionError } from "../assessment/authored/questions";
import { type Call, tell } from "../assessment/requests";
import { testData } from "./record";
import { view } from "./view";

export interface ErrorReport extends Call<unknown> {
  questionId: string;
  /** The kind of fault, in the words that the learner chose. */
  errorTypeID: string;
  reason: string;
  /** A guest's e-mail address; "" for a member, whose address the service knows. */
  email?: string;
  practiceType?: string;
}

/** Tells the service of a fault that a learner found in a question. */
export function reportError({ email, practiceType, ...report }: ErrorReport): void {
  const { questionId, errorTypeID, reason } = report;
  const data = {
    questionId,
    errorTypeID,
    reason,
    type: practiceType || view().getTestType(),
    testID: testData.testID,
    userAgent: navigator.userAgent,
    screenSize: screenSize(),
    ...(email && { email }),
    attendedIn: assessment_configs.isApp() ? ("mobile app" as const) : ("web app" as const),
  };
  // When the report is lost, the dialog in which it was written says so.
  void tell(reportQuestionError(data), report, { lost: () => report.error?.({}) });
}

/** The size of the page that the learner sees: that of the host where it can be read. */
function screenSize(): string {
  const size = ({ documentElement }: Document) =>
    `${documentElement.offsetWidth} x ${documentElement.offsetHeight}`;
  try {
    return size(window.parent.document);
  } catch {
    return size(document);
  }
}
