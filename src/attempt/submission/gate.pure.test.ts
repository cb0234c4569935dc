/*
 * Checks the submission gate as a pure state machine. Each case feeds its events through
 * `passGate`, starting from `closedGate`, and compares the orders that come out and whether the
 * page still holds something unsent at the end.
 */
import { expect, test } from "vitest";
import { closedGate, type GateEvent, type GateOrder, holdsBack, passGate } from "./gate";

/**
 * Events without an order are filtered out, so a case lists its orders in sequence but not which
 * event gave them.
 */
function pass(events: GateEvent[]) {
  let gate = closedGate;
  const orders: (GateOrder | undefined)[] = [];
  for (const event of events) {
    const passed = passGate(gate, event);
    gate = passed.gate;
    orders.push(passed.order);
  }
  return { orders: orders.filter(Boolean), unsent: holdsBack(gate) };
}

// An answer is graded and held, and the next question's request takes it along.
const prefetch: GateEvent[] = ["leaves", "held", "leaves"];

// In "the prefetch ends", `held` leaves the answer owed and the second `leaves` puts it under way
// again, so `submit` only waits. `arrived` clears both and orders the submission; the last
// `submit` finds it sent and orders nothing. Unsent stays true until `submissionEnded`.
test.each<[string, GateEvent[], GateOrder[], boolean]>([
  ["nothing in flight, asked twice", ["submit", "submit"], ["submit"], true],
  ["taken, then asked again", ["submit", "submissionEnded", "submit"], ["submit"], false],
  ["asked during the prefetch", [...prefetch, "submit", "submit"], [], true],
  ["the prefetch ends", [...prefetch, "submit", "arrived", "submit"], ["submit"], true],
  ["the prefetch ended before", [...prefetch, "arrived", "submit", "submissionEnded"], ["submit"], false],
  ["a held answer that no request takes", ["leaves", "held", "submit"], ["deliver"], true],
  ["the answer is lost under way", [...prefetch, "submit", "lost"], ["tell"], true],
  [
    "…and tried again",
    [...prefetch, "submit", "lost", "submit", "leaves", "arrived"],
    ["tell", "deliver", "submit"],
    true,
  ],
  [
    "lost before the learner asks",
    [...prefetch, "lost", "submit", "leaves", "arrived"],
    ["deliver", "submit"],
    true,
  ],
  ["two answers under way", ["leaves", "leaves", "submit", "arrived", "recorded"], ["submit"], true],
  ["an answer that the attempt itself carries", ["leaves", "recorded", "submit"], ["submit"], true],
  [
    "the submission is lost",
    ["submit", "submissionFailed", "submit", "submissionEnded"],
    ["submit", "submit"],
    false,
  ],
  [
    "lost after it had waited",
    [...prefetch, "submit", "arrived", "submissionFailed", "submit"],
    ["submit", "submit"],
    true,
  ],
])("submission: %s", (_, events, orders, unsent) => {
  expect(pass(events)).toEqual({ orders, unsent });
});
