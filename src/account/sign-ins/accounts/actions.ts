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

let followsPhone = false;

export function connect(provider: Provider): void {
  change({ asked: null, trouble: null });
  const isOpen = signin_click(provider, `auth/verify/member/${provider}`, location.href, () =>
    addConnected([provider]),
  );
  if (!isOpen) change({ trouble: { provider, text: "Turn off your pop-up blocker!" } });
  if (!followsPhone) phone.on("resume", lookAgain);
  followsPhone = true;
}

/** A phone may open the provider's page outside the app, from where it can't report. */
async function lookAgain(): Promise<void> {
  const info = payloadOf(await outcomeOf(getMyInfo()));
  if (info) addConnected(connectedIn(info));
}

/** Asks first; a second tap takes the question back. */
export function startDisconnecting(provider: Provider): void {
  const isNeeded = isOnlyWayIn(own(), state().hasPassword);
  const isAsked = own().asked === provider;
  change({ asked: isNeeded || isAsked ? null : provider, needed: isNeeded ? provider : null, trouble: null });
}

export const closeQuestion = () => change({ asked: null });

/** The pressed button is gone; whoever pressed it by key stays where they are. */
const focus = (id: string) => document.getElementById(id)?.focus({ preventScroll: true });

export function keepConnected(provider: Provider): void {
  closeQuestion();
  focus(`${provider}-disconnect`);
}

export const closeWarning = () => change({ needed: null });

export async function disconnect(provider: Provider): Promise<void> {
  const news = await save(
    () => disconnectSocial(provider),
    "Sorry, we could not disconnect this social account right now. Please try again later or contact our customer support.",
  );
  if (news === "saved") {
    change({ asked: null, trouble: null, connected: own().connected.filter((other) => other !== provider) });
    focus(`${provider}-connect`);
  } else change({ trouble: { provider, text: troubleOf(news) } });
}
