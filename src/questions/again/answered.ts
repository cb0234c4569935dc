import type { Submission } from "../../assessment/records";

/** An answer that can be shown again. */
export type Answered = Submission & Required<Pick<Submission, "questionInstance">>;

/** The service may give a verdict for each part: all of them have to be right. */
export const isRight = ({ correct }: Submission): boolean => [correct].flat().every(Boolean);
