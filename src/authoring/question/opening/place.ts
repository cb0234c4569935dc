import { unescapeURI } from "../../../runtime/address/addresses";
import { readConceptHandle } from "../../../runtime/address/concept-handle";
import { givenReturnAddress, ownPart, readAddress } from "../../../runtime/address/page-address";
import { parameterReader } from "../../../runtime/address/page-parameters";
import { isQuestionType, type QuestionType } from "../kinds/answers";

/** What the page's address says about the question and about the way back. */
export interface Place {
  /** Empty for a new question. */
  questionId: string;
  encodedIDs: string[];
  /** The concept among them that the question is written for; empty without any. */
  encodedID: string;
  /** The type of a new question. A stored one has its own. */
  type: QuestionType;
  /** The concept that the quiz editor goes back to. */
  conceptId: string;
  impersonateMemberID: string;
  /** The quiz for which the question is written. */
  testHandle: string;
  editQuiz: string;
  referrer: string;
  /** Takes up the rest of the address, with all parameters that follow. */
  coversheetUrl: string;
  /** The address of the page around this one, unchecked: check it before following it or passing it on. */
  ep: string;
  /** Where the concept stands, when it was chosen in a collection. */
  collectionHandle: string;
  collectionCreatorID: string;
  absoluteHandle: string;
  /** The editor of interactive lessons frames the page. */
  isInLesson: boolean;
  /** Whether the lesson editor wants a new question for one of its objects. */
  isNewInLesson: boolean;
}

const COVER_SHEET = "coversheetUrl=";

export function placeOf(href: string): Place {
  const address = unescapeURI(href);
  const [before = "", ...behind] = address.split(COVER_SHEET);
  const coversheetUrl = behind.join(COVER_SHEET);
  const { route, parameters } = readAddress(before);
  const value = (name: string) => parameters[name] ?? lastParameter(name, coversheetUrl);
  const [action, ...rest] = route.split("/");
  const [questionId = "", ids = ""] = action === "edit" ? rest : ["", action === "create" ? rest[0] : ""];
  const encodedIDs = [...new Set(ids.split(",").map((id) => id.trim()))].filter(Boolean);
  const conceptId = value("conceptId");
  const type = value("qType");
  const flags = (/\?([^#]*)/.exec(href)?.[1] ?? "").split("&");
  return {
    questionId,
    encodedIDs,
    encodedID: encodedIDs.includes(conceptId) ? conceptId : (encodedIDs[0] ?? ""),
    type: isQuestionType(type) ? type : "multiple-choice",
    conceptId,
    impersonateMemberID: value("impersonateMemberID"),
    // Decoded by itself, since a quiz may be called "R&D".
    testHandle: parameterReader(href)("testHandle"),
    editQuiz: value("editQuiz"),
    referrer: value("referrer"),
    coversheetUrl,
    ep: givenReturnAddress(address),
    collectionHandle: value("collectionHandle"),
    collectionCreatorID: value("collectionCreatorID"),
    absoluteHandle:
      value("absoluteHandle") || (readConceptHandle(value("conceptCollectionHandle")).concept ?? ""),
    isInLesson: flags.includes("vimbo=true"),
    isNewInLesson: flags.includes("create=true"),
  };
}

/** The quiz editor adds parameters of ours behind the cover sheet's address, which may have some of the same name. */
function lastParameter(name: string, address: string): string {
  const items = ownPart(address).split(/[?&#]/);
  const item = items.findLast((item) => item.startsWith(`${name}=`)) ?? "";
  return item.slice(name.length + 1).replaceAll("+", " ");
}
