import type { EvalData, QuestionInstance } from "../../src/assessment/records.ts";
import { encipher } from "../encipher.ts";
import { objectId } from "../ids.ts";
import { sampleKeys } from "../settings.ts";
import { type Asked, poolOf, type Question } from "./bank.ts";
import { Dice } from "./dice.ts";

/** A question as it was written for one learner, with its numbers and the order of its options. */
export interface ServedQuestion extends Asked {
  id: string;
  question: Question;
}

const instanceId = (number: number) => objectId(`instance/${number}`);

/** The id of the question that the sample class discusses. It is the same at every start, since links lead to it. */
export const discussedInstance = instanceId(0);

/** The questions that one running service has given out. */
export class ServedQuestions {
  readonly #served = new Map<string, ServedQuestion>();
  #count = 0;

  constructor() {
    this.serve(poolOf(["MAT.ALG.130"])[0]!, 0);
  }

  /** Gives a question out. The same number always gives the same question text. */
  serve(question: Question, number = ++this.#count): ServedQuestion {
    const served = {
      id: instanceId(number),
      question,
      ...question.ask(new Dice(number)),
    };
    this.#served.set(served.id, served);
    return served;
  }

  find(id: string | undefined): ServedQuestion | undefined {
    return id === undefined ? undefined : this.#served.get(id);
  }
}

/** What grades an answer to the question. */
export function evalDataOf({ question, prepared, policies, allowVariants }: ServedQuestion): EvalData {
  const { key, answer } = prepared;
  return {
    answer,
    instance: key,
    questionTypeName: question.type,
    ...(policies && { policies }),
    ...(allowVariants && { allowVariants }),
  };
}

/** The question as the pages receive it: nothing that gives the answer away is readable. */
export function instanceOf(
  served: ServedQuestion,
  { evalData, solution = true }: { evalData: boolean; solution?: boolean },
): QuestionInstance {
  const { question, prepared, hints, policies = [] } = served;
  // Only the evaluation data holds the exercise's problem and the words to find, which the pages have to draw.
  const isIncomplete = question.type === "arithmetic-interactive" || question.type === "highlight-the-words";
  const withEvalData = evalData || isIncomplete;
  return {
    _id: served.id,
    questionID: question.id,
    questionTypeName: question.type,
    ...prepared.shown,
    tags: { level: question.level },
    hints,
    ...(solution && { solution: encipher(served.solution, sampleKeys.SECRET_KEY) }),
    ...(withEvalData && { evalData: encipher(JSON.stringify(evalDataOf(served)), sampleKeys.SECRET_KEY) }),
    policies,
    keyQuestion: question.isKey,
    encodedIDs: [question.concept],
  };
}
