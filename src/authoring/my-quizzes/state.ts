import type { LibraryNode, LibraryQuiz, QuizLibrary } from "../../assessment/authored/quizzes";
import type { Outcome } from "../../components/outcome";

/** A test as its card shows it, and as the page around this one names it. */
export interface ListedTest {
  id: string;
  /** "QUIZ", "PRACTICE" or "INTERACTIVE PRACTICE". */
  type: string;
  title: string;
  summary: string;
  /** Followed by a slash and its owner's space, where it has one. */
  handle: string;
  likes: number;
  encodedID: string;
  conceptHandle: string;
  /** Empty where the concept belongs to no branch. */
  branchHandle: string;
}

export interface MyQuizzes {
  /** From 1; the one that was asked for last. */
  page: number;
  pageCount: number;
  found: Outcome<QuizLibrary>;
  /** Another page is on its way, while the one before it stays. */
  isTurning: boolean;
  /** The test whose ways to be shared are open. */
  sharing: string | null;
}

export const firstState: MyQuizzes = {
  page: 1,
  pageCount: 1,
  found: "waiting",
  isTurning: false,
  sharing: null,
};

export const totalOf = ({ total }: QuizLibrary): number => Number.parseInt(String(total), 10) || 0;

export const pagesOf = (library: QuizLibrary): number => Math.ceil(totalOf(library) / (library.limit || 12));

export function listedTest(test: LibraryQuiz): ListedTest {
  const { id, type, title, summary = "", handle, realm, feedbacks, domain } = test;
  const name = type.name.replaceAll("asmt", "").toUpperCase();
  return {
    id: String(id),
    type: name === "PRACTICEINT" ? "INTERACTIVE PRACTICE" : name,
    title,
    summary,
    handle: realm ? `${handle}/${encodeURIComponent(realm)}` : handle,
    likes: feedbacks?.voting?.like ?? 0,
    encodedID: domain?.encodedID ?? "",
    conceptHandle: domain?.handle ?? "",
    branchHandle: branchOf(domain)?.handle ?? "",
  };
}

/** The branch above a node: its id has two parts, as "MAT.ALG". */
function branchOf(node: LibraryNode | undefined): LibraryNode | undefined {
  return !node || node.encodedID?.split(".").length === 2 ? node : branchOf(node.parent);
}
