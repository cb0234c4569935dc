/** The concepts of a question, as the services of scratchpad and discussion read them. */
export interface EIDs {
  allEIDs: string;
  branchEIDs: string;
}

const BRANCH = "MAT.ALG".length;

export function getQuestionInstanceEIDs(encodedIDs: string[] = [], delimiter = ";"): EIDs {
  const branches = encodedIDs.map((id) => id.slice(0, BRANCH));
  // Each branch where it comes last.
  const distinct = branches.filter((branch, index) => branches.lastIndexOf(branch) === index);
  return { allEIDs: `[${encodedIDs.join(delimiter)}]`, branchEIDs: `[${distinct.join(delimiter)}]` };
}
