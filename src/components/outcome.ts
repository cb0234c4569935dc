import { html, nothing } from "../platform/markup";
import { RequestFailure, TROUBLE } from "../runtime/requests/fetch-reply";
import type { SeenReply } from "../runtime/requests/seen-reply";
import "./outcome.css";

/** How a request ended. */
export type Ended<Payload> = { payload: Payload } | { failure: RequestFailure };

/** What a screen's state holds of a request. */
export type Outcome<Payload> = "waiting" | Ended<Payload>;

/** Undefined until it is there. */
export const payloadOf = <Payload>(outcome: Outcome<Payload>): Payload | undefined =>
  outcome !== "waiting" && "payload" in outcome ? outcome.payload : undefined;

/** Undefined unless it can't be had. */
export const failureOf = (outcome: Outcome<unknown>): RequestFailure | undefined =>
  outcome !== "waiting" && "failure" in outcome ? outcome.failure : undefined;

/**
 * Puts the end of a request into the state, whichever it is:
 *
 *   update({ concepts: "waiting" });
 *   update({ concepts: await outcomeOf(getConcepts()) });
 */
export async function outcomeOf<Payload>(reply: Promise<Payload>): Promise<Ended<Payload>> {
  try {
    return { payload: await reply };
  } catch (failure) {
    if (failure instanceof RequestFailure) return { failure };
    // A fault in our own code, whose message would tell the person nothing.
    reportError(failure);
    return { failure: new RequestFailure(TROUBLE, "lost") };
  }
}

/** Shows what the device kept of a reply until the reply itself comes. If that fails, the kept one stays. */
export async function outcomesOf<Payload>(
  { kept, reply }: SeenReply<Payload>,
  show: (outcome: Ended<Payload>) => void,
): Promise<void> {
  const ended = outcomeOf(reply);
  const early = await Promise.race([kept, ended.then(() => null)]);
  if (early) show({ payload: early });
  const last = await ended;
  if (!early || "payload" in last) show(last);
}

interface OutcomeView<Payload> {
  show(payload: Payload): unknown;
  /** Asks again; the state is then "waiting". */
  repeat(): void;
  /** Pale shapes of what is to come, or dots. */
  shape?: "dots" | "rows" | "cards";
  /** What is being done meanwhile, for everybody to read. */
  awaited?: string;
  /** What to say where nobody knows why it didn't come. */
  trouble?: string;
  /** Shows the service's own words: `authored` where these may be HTML. */
  say?(message: string): unknown;
}

/** What was asked for; before it comes, that it is on its way, and when it doesn't come, why, and "Try again". */
export function outcome<Payload>(
  result: Outcome<Payload>,
  { show, repeat, shape = "dots", awaited, trouble = TROUBLE, say = (text) => text }: OutcomeView<Payload>,
) {
  if (result !== "waiting" && "payload" in result) return show(result.payload);
  // One element for waiting and for failure, so that screen readers announce the change.
  return html`<div class="outcome" role="status" tabindex="-1">
    ${result === "waiting" ? waiting(shape, awaited) : failed(result.failure, { repeat, trouble, say })}
  </div>`;
}

type Failing = Required<Pick<OutcomeView<unknown>, "repeat" | "trouble" | "say">>;

const waiting = (shape: "dots" | "rows" | "cards", awaited?: string) =>
  html`<div class="awaited ${shape}">
    <span class=${awaited ? "meanwhile" : "unseen"}>${awaited || "Loading"}</span>
    ${shape === "dots" ? html`<span class="loader"></span>` : [1, 2, 3].map(() => html`<i></i>`)}
  </div>`;

function failed({ message, reason }: RequestFailure, { repeat, trouble, say }: Failing) {
  const again = ({ currentTarget }: Event) => {
    // The button goes; whoever pressed it by key stays where they are.
    (currentTarget as Element).closest<HTMLElement>(".outcome")?.focus({ preventScroll: true });
    repeat();
  };
  return nothingThere({
    icon: reason === "lost" ? "network" : "notice",
    text: message === TROUBLE ? trouble : say(message),
    wayOn: html`<button type="button" class="button small" @click=${again}>Try again</button>`,
  });
}

/**
 * Whether the loader that came with the page stays for now: it goes as soon as the screen is no longer waiting, and
 * has something to draw.
 */
export function keepsLoader(container: HTMLElement, isWaiting: boolean): boolean {
  const loader = container.querySelector(":scope > .page-loader");
  if (!isWaiting) loader?.remove();
  return isWaiting && loader !== null;
}

interface Nothing {
  /** A picture, or the name of an icon that stands for one. */
  picture?: unknown;
  icon?: string;
  title?: unknown;
  text?: unknown;
  /** A button or a link to what can be done instead. */
  wayOn?: unknown;
}

/** What a list shows while nothing is in it. */
export function nothingThere({ picture, icon, title, text, wayOn }: Nothing) {
  const badge = icon && html`<span class="badge-icon"><span class="icon icon-${icon}"></span></span>`;
  return html`<div class="empty">
    ${picture || badge ? html`<div class="picture">${picture ?? badge}</div>` : nothing}
    ${title ? html`<h2>${title}</h2>` : nothing}
    ${text ? html`<p>${text}</p>` : nothing}
    ${wayOn ?? nothing}
  </div>`;
}
