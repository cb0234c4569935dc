import { gup, unescapeURI } from "../../runtime/address/addresses";
import { encodeValue, givenReturnAddress, ownPart, pageRoute } from "../../runtime/address/page-address";

/** What the builder's own address and that of its host say about the quiz and about the way back. */
export interface Place {
  action: "create" | "edit";
  testId: string;
  /** As "quiz/fractions-review/user:ben". */
  testPerma: string;
  impersonateMemberID: string;
  /** The concepts to begin with, joined with ",". */
  encodedID: string;
  /** Concepts for which a question has just been written, and which still wait for their set. */
  questionEID: string;
  /** A question to choose when the list of questions opens at the start. */
  selectedQuestionID: string;
  /** Whether the list of questions is to open. */
  questionPage: boolean;
  editView: boolean;
  user: string;
  referrer: string;
  /** The return address as it came, to be checked by whoever follows it or passes it on. */
  ep: string;
  /** The rest of the host's address, undecoded. */
  coversheetURL: string;
}

export function placeOf(own: string, host: string): Place {
  const address = unescapeURI(own);
  const [action, ...test] = pageRoute(own).split("/");
  const isEdit = action === "edit";
  const referrer = gup("referrer", address);
  // What the return address says is another page's.
  const inHost = (name: string) => (host ? gup(name, ownPart(host)) : "");
  return {
    action: isEdit ? "edit" : "create",
    testId: isEdit && test.length === 1 ? test[0]! : "",
    testPerma: isEdit && test.length > 1 ? test.join("/") : "",
    impersonateMemberID: gup("impersonateMemberID", address),
    encodedID: gup("encoded_id", address) || inHost("encoded_id"),
    questionEID: inHost("questionEID"),
    selectedQuestionID: gup("question_id", address),
    questionPage: gup("questionPage", address) !== "",
    editView: inHost("editView") !== "",
    user: gup("user", address),
    referrer: referrer === "concept_details" ? "modality_details" : referrer,
    ep: givenReturnAddress(host),
    coversheetURL: coverSheetIn(host),
  };
}

/** The cover sheet's address, which takes up the rest of the page's address. */
export function coverSheetIn(address: string): string {
  const [, ...rest] = address.split("coversheetUrl=");
  return rest.join("coversheetUrl=").replace(WRITTEN_QUESTION, "");
}

/** What the question builder's way back has added. With it, each further question would make the address longer. */
const WRITTEN_QUESTION =
  /(&collectionHandle=[^&]*)?(&collectionCreatorID=[^&]*)?(&absoluteHandle=[^&]*)?&questionEID=[^&]*(?=$|&ep=)/;

/** Changes the page's own part of an address. What its return address says is another page's. */
function inOwnPart(address: string, change: (own: string) => string): string {
  const own = ownPart(address);
  const changed = change(own);
  const returnTo = address.slice(own.length);
  return changed + (changed.includes("?") ? returnTo : returnTo.replace("&", "?"));
}

/** The address with `eids` in place of the concepts for which it says that a question was just written. */
export const withWritten = (address: string, eids = ""): string =>
  inOwnPart(address, (own) =>
    own.replace(/([?&])questionEID=[^?&]*(&|$)/, (_, before: string, after: string) =>
      eids ? `${before}questionEID=${encodeValue(eids)}${after}` : after && before,
    ),
  );

/** The address without the wish that the list of questions opens. */
export const withoutList = (address: string): string =>
  inOwnPart(address, (own) => own.replace("&editView=true", ""));

export const withoutConcept = (eids: string, encodedID: string): string =>
  eids
    .split(",")
    .filter((eid) => eid !== encodedID)
    .join();

/** The quiz in an address of its editor, as in "/editor/test/quiz/MAT.ALG.130/unit-3/user:ben?editView=true". */
export function permaIn(address: string, login?: string): string {
  const [, type, handle, owner] = /\/editor\/test\/([^/?]+)\/[^/?]*\/([^/?]+)(\/[^/?]*)?/.exec(address) ?? [];
  return unescapeURI(withOwner(`${type}/${handle}${owner ?? ""}`, login));
}

/** A quiz without its owner is the member's own. */
export const withOwner = (perma: string, login = ""): string =>
  perma && !perma.includes("user:") ? `${perma}/user:${encodeURIComponent(login)}` : perma;

/** What a new quiz begins with, and whether a question was just written for it. */
export function firstConcepts({ encodedID, questionEID, referrer }: Place): { eid: string; isNew: boolean } {
  const isNew = questionEID !== "" && (encodedID === "" || referrer === "modality_details");
  return { eid: isNew ? questionEID : encodedID, isNew };
}
