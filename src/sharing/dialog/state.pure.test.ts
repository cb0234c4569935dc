import { expect, test } from "vitest";
import { shared } from "../shared";
import { complaintsAbout, firstState, receiversOf } from "./state";

const WRONG = { receivers: "Enter a valid email" };

test.each([
  ["a@example.org,<c@example.org>", {}],
  ["a@example.org, c@example.org", {}],
  ["a@example.org, <c@example.org>", WRONG],
  ["a@example.org,", WRONG],
  ["no,a@example.org", WRONG],
  ["a@example.network", WRONG],
  [" ", { receivers: "Enter at least one friend's email." }],
])("a member shares with %s", (receivers, complaints) => {
  const state = firstState(shared({ userSignedIn: true }));
  expect(complaintsAbout({ ...state, typed: { ...state.typed, receivers } })).toEqual(complaints);
});

test("a guest hears of everything that is missing at once", () => {
  const state = firstState();
  expect(Object.keys(complaintsAbout(state))).toEqual(["name", "sender", "receivers"]);
  const typed = { name: "Ada", sender: "ada@", receivers: "<b@example.org>" };
  expect(complaintsAbout({ ...state, typed })).toEqual({ sender: "Enter a valid email." });
  expect(receiversOf(typed.receivers)).toEqual(["b@example.org"]);
});
