import { sendAs, whoIsHere } from "../../../assessment/member/same-member";
import { outcomeOf, payloadOf } from "../../../components/outcome";
import { disconnectSocial, getMyInfo, type Provider } from "../../../content/account";
import { phone } from "../../../platform/phone";
import { signin_click } from "../../../shell/sign-in-modal/provider";
import { troubleOf } from "../../news";
import { save } from "../../saving";
import { region, state } from "../../store";
import { connectedIn, isOnlyWayIn } from "./state";

const { own, change } = region("accounts");

const addConnected = (added: readonly Provider[]) =>
  change({ connected: [...new Set([...own().connected, ...added])] });

/** The pressed button is gone; whoever pressed it by key stays where they are. */
const focus = (id: string) => document.getElementById(id)?.focus({ preventScroll: true });

let followsPhone = false;

/**
 * Connects a provider's account with the member who is signed in. First it is checked that this is still the page's
 * member: with nobody signed in, the same request would sign somebody in.
 */
export function connect(provider: Provider): void {
  change({ asked: null, trouble: null });
  const isOpen = signin_click(
    provider,
    `auth/verify/member/${provider}`,
    location.href,
    () => void takeResult(provider),
    () => isOwnerHere(provider),
  );
  if (!isOpen) change({ trouble: { provider, text: "Turn off your pop-up blocker!" } });
  if (!followsPhone) phone.on("resume", lookAgain);
  followsPhone = true;
}

async function takeResult(provider: Provider): Promise<void> {
  if (!(await isOwnerHere(provider))) return;
  const { activeElement } = document;
  addConnected([provider]);
  // Only if the member hasn't gone on to something else meanwhile.
  if (activeElement === document.body || activeElement?.id === `${provider}-connect`)
    focus(`${provider}-disconnect`);
}

/**
 * Whether the page's member is still signed in. If not, the provider's line says why, or the page loads again for
 * somebody else.
 */
async function isOwnerHere(provider: Provider): Promise<boolean> {
  const here = await outcomeOf(whoIsHere());
  if ("failure" in here) change({ trouble: { provider, text: here.failure.message } });
  else if (!here.payload) change({ trouble: { provider, text: "You are signed out.", isSignedOut: true } });
  else if (here.payload.uID === state().uID) return true;
  else location.reload();
  return false;
}

/**
 * Asks for the connected accounts again: a phone may open the provider's page outside the app, which then doesn't hear
 * how it ended.
 */
async function lookAgain(): Promise<void> {
  const info = payloadOf(await outcomeOf(sendAs({ uID: state().uID }, getMyInfo)));
  if (info) addConnected(connectedIn(info));
}

/** Asks first; a second tap takes the question back. */
export function startDisconnecting(provider: Provider): void {
  const isNeeded = isOnlyWayIn(own(), state().hasPassword);
  const isAsked = own().asked === provider;
  change({ asked: isNeeded || isAsked ? null : provider, needed: isNeeded ? provider : null, trouble: null });
}

export const closeQuestion = () => change({ asked: null });

export function keepConnected(provider: Provider): void {
  closeQuestion();
  focus(`${provider}-disconnect`);
}

export const closeWarning = () => change({ needed: null });

export const STILL_CONNECTED =
  "Sorry, we could not disconnect this social account right now. Please try again later or contact our customer support.";

export async function disconnect(provider: Provider): Promise<void> {
  const news = await save(() => disconnectSocial(provider), STILL_CONNECTED);
  if (news === "saved") {
    change({ asked: null, trouble: null, connected: own().connected.filter((other) => other !== provider) });
    focus(`${provider}-connect`);
  } else change({ trouble: { provider, text: troubleOf(news) } });
}
