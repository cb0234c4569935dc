import { beforeEach, expect, test, vi } from "vitest";
import { recordEvent } from "../record-event";
import { uniqueSelector, xpath } from "./element-path";
import { sharedLibrary } from "./index";
import type { Fields } from "./merge";

const orvexjs = sharedLibrary();
const request = vi.spyOn(globalThis, "fetch");

beforeEach(() => {
  request.mockReset().mockImplementation(async () => new Response("{}"));
  orvexjs.set("config", {
    clientID: "1001",
    declarativePlugin: { defaultDomEvent: "click", additionalDomEvents: "touchend" },
  });
});

function act(markup: string, type = "click"): { eventType: string | null; payload: Fields }[] {
  document.body.innerHTML = markup;
  const target = document.querySelector("[data-target]")!;
  target.dispatchEvent(new Event(type, { bubbles: true, cancelable: true }));
  return request.mock.calls.map(([, options]) => {
    const form = new URLSearchParams(String(options?.body));
    return { eventType: form.get("eventType"), payload: JSON.parse(form.get("payload")!) };
  });
}

test("a click on an icon inside a tracked link is one event", () => {
  const events = act(`<div class="ovtrack" data-ov-eventname="outer"><a class="ovtrack" href="#x?token=abc"
    data-ov-eventname="vdq_action" data-ov-action_type="link" data-ov-payload="{'slide': 2}"
    ><i data-target></i>Customize</a></div>`);
  expect(events).toHaveLength(1);
  expect(events[0]!.eventType).toBe("VDQ_ACTION");
  expect(events[0]!.payload).toMatchObject({
    class: "ovtrack",
    href: "#x",
    action_type: "link",
    slide: 2,
    selector: "a.ovtrack",
    xpath: '/html[1]/body[1]/div[@class="ovtrack"]/a[@class="ovtrack"]',
    domContent: "Customize",
  });
  expect(events[0]!.payload).not.toHaveProperty("eventname");
});

test.each([
  ["a described user action", 'class="ovtrack-user-action" data-ov-desc="d"', "click", 1],
  ["a user action without description", 'class="ovtrack-user-action"', "click", 0],
  ["no event name", 'class="ovtrack"', "click", 0],
  ["a payload that isn't JSON", 'class="ovtrack" data-ov-eventname="x" data-ov-payload="{a"', "click", 0],
  ["its own type", 'class="ovtrack" data-ov-eventname="x" data-ov-domEvent="touchend"', "touchend", 1],
  [
    "another than its own type",
    'class="ovtrack" data-ov-eventname="x" data-ov-domEvent="touchend"',
    "click",
    0,
  ],
  ["an additional type without naming it", 'class="ovtrack" data-ov-eventname="x"', "touchend", 0],
])("marked element: %s", (_, attributes, type, count) => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  vi.spyOn(console, "error").mockImplementation(() => {});
  expect(act(`<b data-target ${attributes}></b>`, type)).toHaveLength(count);
});

test("a page without a client id works on without events, and without errors", () => {
  const error = vi.spyOn(console, "error").mockClear();
  orvexjs.set("config", { clientID: "" });
  expect(act('<b data-target class="ovtrack" data-ov-eventname="x"></b>')).toEqual([]);
  recordEvent("x");
  expect(request).not.toHaveBeenCalled();
  expect(error).not.toHaveBeenCalled();
});

test("in the app an element is logged when it is touched, not when it is clicked", () => {
  orvexjs.set("config", { declarativePlugin: { defaultDomEvent: "touchstart" } });
  const markup = '<b data-target class="ovtrack" data-ov-eventname="x"></b>';
  expect(act(markup)).toHaveLength(0);
  expect(act(markup, "touchstart")).toHaveLength(1);
});

test("an element's path and selector lead to it alone", () => {
  document.body.innerHTML = `<ul><li></li><li></li><li></li></ul><div id="one.1"><p class="a b"></p><p class="a b"></p></div>
    <i id="twice"></i><i id="twice"></i><svg><path></path><path></path></svg>`;
  expect(xpath(document.querySelector("li:last-child")!)).toBe("/html[1]/body[1]/ul[1]/li[3]");
  expect(xpath(document.querySelector("p")!)).toBe('id("one.1")/p[@class="a b"]');
  expect(xpath(document.querySelector("i")!)).toBe('/html[1]/body[1]/i[@id="twice"]');
  for (const element of document.querySelectorAll("*")) {
    expect([...document.querySelectorAll(uniqueSelector(element))]).toEqual([element]);
  }
});

test("events name the variations that their visitor saw, and skip experiments that are gone", () => {
  const state = { variationNamesMap: { a: "red", gone: "x", b: "large" } };
  const experiments = { b: { name: "Size" }, a: { name: "Colour" } };
  Object.assign(globalThis, { optimizely: { data: { experiments, state } } });
  orvexjs.set("config", {});
  expect(orvexjs.get("config").mixins).toMatchObject({
    optimizelyState_exp: "Colour||Size",
    optimizelyState_var: "red||large",
  });
});

test("settings that a page left in the queue replace none of the tracking's others", async () => {
  const config = { clientID: "7", declarativePlugin: { enabled: true } };
  Object.assign(globalThis, { orvexjs: undefined, orvex: Object.assign([], { config }) });
  sharedLibrary();
  act('<b data-target class="ovtrack" data-ov-eventname="x"></b>');
  const senders = request.mock.calls.map(([, options]) =>
    new URLSearchParams(String(options?.body)).get("clientID"),
  );
  expect(senders).toContain("7");
});
