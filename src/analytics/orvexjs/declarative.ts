/*
 * Listens on the document for the configured event types and logs an event for the nearest marked
 * element around the target. `hear` finds that element, `log` decides whether this type is meant
 * for it, and the name and payload are read from its attributes. All of them share one copy of the
 * configuration, and each change to it runs `listen` again.
 */
import { uniqueSelector, xpath } from "./element-path";
import { followConfiguration, type Instance } from "./instance";
import { clientIdOf } from "./log-event";
import { extend, type Fields } from "./merge";

/** Logs what users do to elements whose markup asks for it, without any code in the page. */
export function followMarkup(instance: Instance): void {
  const config = followConfiguration(instance, listen);
  listen();

  function listen(): void {
    const { enabled, defaultDomEvent, additionalDomEvents } = config.declarativePlugin;
    if (!enabled) return;
    // The defaults give "click " and so "click" and an empty text, which the loop skips.
    const types = `${defaultDomEvent || "click"} ${additionalDomEvents}`.split(/[\s,]+/);
    // The document keeps one registration of a listener for each type, however often this runs.
    for (const type of types) if (type) document.addEventListener(type, hear, true);
  }

  // Runs in the capture phase, so an element's handler that stops the event doesn't keep it from
  // being logged.
  function hear(event: Event): void {
    const { selector, dataPrefix } = config.declarativePlugin;
    // A page without a client id can't send.
    if (!clientIdOf(instance.get("config"))) return;
    if (!document.querySelector(selector) || !(event.target instanceof Element)) return;
    // A click on an icon inside a marked button counts for the button.
    const element = event.target.closest(selector);
    if (!element) return;
    // A payload attribute that isn't valid JSON throws; the event is then given up with a message.
    try {
      log(element, event, dataPrefix);
    } catch (error) {
      console.error(error);
    }
  }

  function log(element: Element, event: Event, prefix: string): void {
    const ownType = element.getAttribute(`${prefix}domevent`);
    const { defaultDomEvent } = config.declarativePlugin;
    // An element with its own type answers to that type alone. The additional types are therefore
    // heard but log nothing for elements without one.
    const isMeant =
      ownType === null ? (defaultDomEvent || "click").includes(event.type) : event.type === ownType;
    if (!isMeant) return;
    const eventName = eventNameOf(element, prefix);
    if (!eventName) return;
    instance.logEvent(eventName, {
      ...payloadOf(element, prefix),
      selector: uniqueSelector(element),
      xpath: xpath(element),
      // biome-ignore lint/performance/useDomNodeTextContent: what the person saw, without hidden text
      domContent: element instanceof HTMLElement ? element.innerText : element.textContent,
    });
  }
}

function eventNameOf(element: Element, prefix: string): string | null {
  const name = element.getAttribute(`${prefix}eventname`);
  if (name) return name;
  // Only user actions may go without a name: they share a common one, but must bring a
  // description.
  if (!element.getAttribute("class")?.includes("ovtrack-user-action")) {
    console.warn(`Orvex event not fired. Reason: missing the ${prefix} eventname`, element);
    return null;
  }
  if (element.hasAttribute(`${prefix}desc`)) return "VDQ_USER_ACTION";
  console.warn(
    `Orvex event not fired. Reason: missing the required "${prefix}desc" attribute on element`,
    element,
  );
  return null;
}

function payloadOf(element: Element, prefix: string): Fields {
  const payload: Fields = {};
  // With the prefix "data-ov-", `data-ov-desc="Play"` becomes `desc: "Play"`, while `class` keeps
  // its name. A payload of `{'a': 1}` has its quotes turned into double ones and is merged in as
  // `a: 1`.
  for (const { name, value } of element.attributes) {
    const field = name.startsWith(prefix) ? name.slice(prefix.length) : name;
    if (field === name) payload[name] = value;
    else if (field === "payload") extend(true, payload, JSON.parse(value.replaceAll("'", '"')));
    else if (field !== "eventname") payload[field] = value;
  }
  return payload;
}
