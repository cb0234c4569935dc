import { createHash } from "node:crypto";
import { type Concept, concepts } from "./concepts.ts";
import { sampleMembers } from "./members.ts";

/** A practice or a quiz, as the assessment service names it. */
export interface Test {
  id: string;
  type: "practice" | "quiz";
  handle: string;
  title: string;
  /** Login of its owner; the maker's own tests belong to "zembraeditor". */
  owner: string;
  encodedIDs: string[];
  questionsCount: number;
}

const quizzes: Omit<Test, "id" | "type">[] = [
  {
    handle: "Lines-and-Slopes",
    title: "Lines and Slopes",
    owner: sampleMembers[1]!.login,
    encodedIDs: ["MAT.ALG.210", "MAT.ALG.220"],
    questionsCount: 10,
  },
];

const tests: Test[] = [
  ...concepts.map(practiceOf),
  ...quizzes.map((quiz) => ({ ...quiz, type: "quiz" as const, id: objectId(`quiz/${quiz.handle}`) })),
];

/** Every concept has one practice of the maker's. */
export function practiceOf(concept: Concept): Test {
  return {
    id: objectId(concept.encodedID),
    type: "practice",
    handle: `${concept.handle}-practice`,
    title: `${concept.name} Practice`,
    owner: "zembraeditor",
    encodedIDs: [concept.encodedID],
    questionsCount: 10,
  };
}

/** By its id, or by "practice/<handle>" or "quiz/<handle>/<login of its owner>". */
export function findTest(idOrPerma: string): Test | undefined {
  const [type, handle, login] = idOrPerma.split("/").filter(Boolean);
  if (handle === undefined) return tests.find((test) => test.id === type);
  const owner = login?.replace(/^user:/, "");
  return tests.find(
    (test) =>
      test.type === type &&
      test.handle.toLowerCase() === handle.toLowerCase() &&
      (test.type === "practice" || test.owner === owner),
  );
}

/** 24 hexadecimal digits, the first of them not 0; the same at every start, so that links keep working. */
function objectId(name: string): string {
  return `5${createHash("sha256").update(name).digest("hex").slice(0, 23)}`;
}
