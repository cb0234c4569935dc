import { onComeBack } from "../platform/come-back";
import { isSignedOut } from "../runtime/requests/envelope";
import { askForMember, type Member, memberHere } from "./member";

/** Nobody yet, or a guest, has no id. */
type Shown = Pick<Member, "uID"> | null | undefined;

/**
 * Whether the member whom the page was drawn for is the one who is signed in: in another tab, somebody else may have
 * taken their place. Where no answer comes, nobody has.
 */
export const isStillHere = (shown: Shown): Promise<boolean> =>
  new Promise((tell) => {
    askForMember(
      (member, { responseHeader }) => {
        // A service in trouble says nothing of who is here.
        const isKnown = !responseHeader?.status || isSignedOut(responseHeader.status);
        tell(!isKnown || member?.uID === shown?.uID);
      },
      () => tell(true),
    );
  });

/** The same before something leaves in the member's name. The page of somebody else is loaded again as theirs. */
export async function maySend(shown?: Shown): Promise<boolean> {
  const isSame = await isStillHere(shown ?? (await memberHere()));
  if (!isSame) location.reload();
  return isSame;
}

/** Whoever goes back finds the page as the browser kept it, and it may be another member's. */
export function followMember(shown?: Shown): void {
  onComeBack(() => void maySend(shown));
}

/** The same for whoever comes back from another tab: what a list asks for now would be another member's. */
export function followMemberInTabs(shown?: Shown): void {
  followMember(shown);
  document.addEventListener("visibilitychange", () => {
    if (!document.hidden) void maySend(shown);
  });
}
