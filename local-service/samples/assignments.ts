/** What a teacher asked learners to practise. */
export interface Assignment {
  id: string;
  title: string;
  encodedIDs: string[];
}

export const assignments: Assignment[] = [
  {
    id: "501",
    title: "Lines, step by step",
    encodedIDs: ["MAT.ALG.130", "MAT.ALG.210", "MAT.ALG.220"],
  },
];
