import type { Member } from "../assessment/member";
import { localStore } from "../platform/storage";
import { topAddress } from "../platform/windows";
import { returnAddress } from "../runtime/address/return-address";
import { frameHost } from "../runtime/frame/host";
import { leaveFor } from "../runtime/leave";
import { keepLocally } from "./keep-locally";

// How the pages on which teachers write are left, and how they find each other again.

/** The browser asks before the page is left, as long as there is something to lose. */
export function warnOfLoss(lossOf: () => string | null): void {
  window.addEventListener("beforeunload", (event) => {
    const loss = lossOf();
    if (loss === null) return;
    event.preventDefault();
    // Some web views show this text.
    event.returnValue = loss;
  });
}

/** The browser opens a file that is dropped beside a field in the place of the page. */
export function ignoreDroppedFiles(): void {
  for (const name of ["dragover", "drop"] as const)
    window.addEventListener(name, (event) => {
      const isFile = event.dataTransfer?.types.includes("Files");
      if (isFile && (event.target as HTMLInputElement).type !== "file") event.preventDefault();
    });
}

const WAY_TO_QUIZ = "backTestURL";
/** Beside it stands who left: their id and the same address, since other pages write the address alone. */
const WHOSE_WAY = "backTestMember";

const wayOf = ({ uID }: Pick<Member, "uID">, address: string): string => `${uID} ${address}`;

/**
 * Leads on to the quiz editor's address that the question builder left for, which is forgotten by that. Where it is
 * known whose way it is, it waits until the page knows its member and the quiz that they want: it leads nobody else, and
 * to no other quiz. True when it leads away.
 */
export function followWayToQuiz(
  member?: Member | null,
  isWanted: (address: string) => boolean = () => false,
): boolean {
  const address = localStore.get(WAY_TO_QUIZ) ?? "";
  const whose = localStore.get(WHOSE_WAY) ?? "";
  const isNamed = whose.endsWith(` ${address}`);
  if (isNamed && !member) return false;
  keepWayToQuiz("");
  const leadsOn = !isNamed || (whose === wayOf(member!, address) && isWanted(address));
  const way = leadsOn ? returnAddress(address) : null;
  if (!way || way === topAddress()) return false;
  window.top!.location.assign(way);
  return true;
}

/** Whether the quiz builder still has to follow it. */
export const isWayToQuizKept = (): boolean => Boolean(localStore.get(WAY_TO_QUIZ));

/** At its next start, the quiz builder opens this address in place of its own for this member. */
export function keepWayToQuiz(address: string, member: Member | null = null): void {
  keepLocally({ [WAY_TO_QUIZ]: address, [WHOSE_WAY]: member ? wayOf(member, address) : "" });
}

/** Authoring is for members: a guest signs in first, and then comes back to this page. */
export function signInFirst(): void {
  const here = (frameHost().setParentURL && topAddress()) || location.href;
  const authorized = `/account/federated/authorized/?next=${encodeURIComponent(here)}`;
  leaveFor(`${AUTH_SERVER_URL}/auth/signin?requestor=/&returnTo=${encodeURIComponent(authorized)}`);
}
