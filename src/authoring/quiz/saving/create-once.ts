import {
  createTest,
  type getMyTest,
  type QuizForm,
  type SavedTest,
  updateTest,
} from "../../../assessment/authored/quizzes";
import { type Ended, payloadOf } from "../../../components/outcome";
import { RequestFailure } from "../../../runtime/requests/fetch-reply";

type Tests = Awaited<ReturnType<typeof getMyTest>>;

/** What was sent without a reply, and the member's newest tests before it. The service may have stored it. */
let lost: { before: Tests; sent: QuizForm[] } | null = null;

/**
 * Stores a new quiz. Where an earlier try was stored and only its reply was lost, that quiz is brought up to date, so
 * that there is one. `newest` are the member's newest tests: nothing is sent before they are here, or else they might
 * hold the new quiz already. Without them, the quiz is stored all the same.
 */
export async function createOnce(quiz: QuizForm, newest: Promise<Ended<Tests>>): Promise<SavedTest> {
  const tests = payloadOf(await newest);
  const stored = lost && storedSince(lost, tests);
  try {
    const saved = await (stored ? updateTest(stored._id, quiz) : createTest(quiz));
    lost = null;
    return saved;
  } catch (failure) {
    if (failure instanceof RequestFailure && failure.reason === "lost") {
      const before = lost?.before ?? tests;
      lost = before ? { before, sent: [...(lost?.sent ?? []), quiz] } : null;
    }
    throw failure;
  }
}

/** The new quiz that an earlier try has stored. Only a certain match counts, or another quiz would be overwritten. */
function storedSince({ before, sent }: NonNullable<typeof lost>, now: Tests | undefined) {
  // Unless there are more tests than before, none was created: an older one has moved up after a change.
  if (!now || now.total <= before.total) return undefined;
  const known = before.tests?.map(({ _id }) => _id) ?? [];
  const found = (now.tests ?? []).filter(
    ({ _id, title, encodedIDs }) =>
      !known.includes(_id) &&
      sent.some((quiz) => quiz.title === title && quiz.encodedIDs === encodedIDs?.join(",")),
  );
  return found.length === 1 ? found[0] : undefined;
}
