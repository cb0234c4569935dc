/**
 * Decides when the attempt may be submitted: once, and only after the service has got every answer.
 *
 * An answer is at first in hand (`underWay`). It is posted, or recorded in the attempt that the submission
 * itself carries, or held for the next question's request. One that was held or lost is `owed`.
 */
export interface Gate {
  /** Requests under way that carry an answer. */
  underWay: number;
  /** The service lacks the last answer, and nothing is bringing it. */
  owed: boolean;
  /** The learner has asked to submit, and an answer stands in the way. */
  waiting: boolean;
  /** A "failed" submission is sent again when the learner asks for it. */
  submission: "open" | "sent" | "failed" | "ended";
}

export type GateEvent =
  /** With "leaves", an answer is sent: it was just given, or the next question's request takes it along. */
  "leaves" | "recorded" | "held" | "arrived" | "lost" | "submit" | "submissionFailed" | "submissionEnded";

/** What is to be done now: submit the attempt, first deliver the answer, or tell the learner that neither worked. */
export type GateOrder = "submit" | "deliver" | "tell";

export const closedGate: Gate = { underWay: 0, owed: false, waiting: false, submission: "open" };

export function passGate(gate: Gate, event: GateEvent): { gate: Gate; order?: GateOrder } {
  switch (event) {
    case "leaves":
      return { gate: { ...gate, underWay: gate.underWay + 1 } };
    case "recorded":
      return goOn(landed(gate));
    case "arrived":
      return goOn({ ...landed(gate), owed: false });
    case "held":
      return goOn({ ...landed(gate), owed: true });
    case "lost": {
      const next = { ...landed(gate), owed: true };
      return { gate: next, order: next.waiting && !next.underWay ? "tell" : undefined };
    }
    case "submit":
      if (gate.submission === "failed") return sent(gate);
      return gate.submission === "open" ? goOn({ ...gate, waiting: true }) : { gate };
    case "submissionFailed":
      return { gate: { ...gate, submission: "failed" } };
    case "submissionEnded":
      return { gate: { ...gate, submission: "ended" } };
  }
}

const landed = (gate: Gate): Gate => ({ ...gate, underWay: Math.max(0, gate.underWay - 1) });

function goOn(gate: Gate): { gate: Gate; order?: GateOrder } {
  if (!gate.waiting || gate.underWay) return { gate };
  if (gate.owed) return { gate, order: "deliver" };
  return sent(gate);
}

const sent = (gate: Gate): { gate: Gate; order: GateOrder } => ({
  gate: { ...gate, waiting: false, submission: "sent" },
  order: "submit",
});

/** The learner has asked to submit, and the service has not taken the attempt yet. */
export function awaitsSubmission({ waiting, submission }: Gate): boolean {
  return waiting || submission === "sent" || submission === "failed";
}

/** Whether the service still lacks something that only this page has. */
export function holdsBack(gate: Gate): boolean {
  return gate.underWay > 0 || gate.owed || awaitsSubmission(gate);
}
