/*
 * Checks the event table through its public operations: who is called, in which order, with which
 * values and on which object. Most tests compare whole lists of recorded calls, so a missing,
 * additional or misplaced call fails them.
 */
import { expect, test } from "vitest";
import { Events } from "./events";

/**
 * Keeps one entry for each call, its full list of values; an empty entry is a call without values.
 */
const recorder = () => {
  const calls: unknown[][] = [];
  return { calls, handler: (...values: unknown[]) => void calls.push(values) };
};

test("a handler of several names hears each, and `all` hears everything with its name", () => {
  const { calls, handler } = recorder();
  const every = recorder();
  const page = Events().on("pausePractice closeScratchpad", handler).on("all", every.handler);
  page.trigger("closeScratchpad", "x", 1);
  page.trigger("pausePractice closeScratchpad", "y");
  // The "y" appears twice because the handler is bound to both names of that trigger.
  expect(calls).toEqual([["x", 1], ["y"], ["y"]]);
  expect(every.calls).toEqual([
    ["closeScratchpad", "x", 1],
    ["pausePractice", "y"],
    ["closeScratchpad", "y"],
  ]);
});

test("a record of names binds each to its handler, with one context", () => {
  const context = {};
  const contexts: unknown[] = [];
  // Not an arrow function, which would ignore the object that the handler is applied to.
  const note = function (this: unknown) {
    contexts.push(this);
  };
  const page = { name: "page", ...Events() };
  // The second binding has no context, so it runs on page, the object on which the copied `on` was
  // called.
  page.on({ init: note, renderQuestion: note }, context).on("renderQuestion", note);
  page.trigger("init").trigger("renderQuestion");
  expect(contexts).toEqual([context, context, page]);
});

test("a carrier and the instance that it was made from share their handlers; two instances don't", () => {
  const { calls, handler } = recorder();
  const instance = Events();
  // The spread copies the functions, which still close over the instance's table; a new call of
  // Events makes another table.
  const carrier = { ...instance };
  carrier.on("submitTest", handler);
  instance.trigger("submitTest", 1);
  Events().trigger("submitTest", 2);
  expect(calls).toEqual([[1]]);
});

test("`off` takes away what matches, and nothing else", () => {
  const first = recorder();
  const second = recorder();
  const context = {};
  const page = Events();
  // The first handler is bound to "a" twice, directly and through once. One `off` removes both,
  // since it also compares the handler that once was given.
  page.on("a", first.handler).on("a b", second.handler, context).once("a", first.handler);
  page.off("a", first.handler).trigger("a");
  expect([first.calls, second.calls]).toEqual([[], [[]]]);
  // With neither name nor handler, the context alone decides, under every name: the second handler
  // loses "a" and "b" and stays at one call.
  page.off(null, null, context).trigger("a b");
  expect(second.calls).toHaveLength(1);
  page.on("b", first.handler).off().trigger("b");
  expect(first.calls).toEqual([]);
  // `off` without arguments drops the whole table; the next `on` starts a new one.
  page.on("b", first.handler).trigger("b");
  expect(first.calls).toHaveLength(1);
});

test("a handler bound once runs once, also when it causes the same event", () => {
  const page = Events();
  let calls = 0;
  page.once("renderFeedback", () => {
    calls++;
    // The binding is already gone when the handler runs, so this inner trigger finds nothing;
    // otherwise it would call itself without end.
    page.trigger("renderFeedback");
  });
  page.trigger("renderFeedback").trigger("renderFeedback");
  expect(calls).toBe(1);
});
