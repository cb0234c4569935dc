import { ads } from "../../analytics/ads/controller";
import { ae } from "../../runtime/ae";
import { type DrawnQuestion, events } from "../events";

// What learners say to each other about a question. The discussion service brings its own widget; the player only
// gives it a place, and tells it the question. Its buttons carry the class `showQuorvi`.

interface Widget {
  removeQuorvi(): void;
  getPostCount(): number;
  events: {
    on(event: "profanityDetected", hear: (post: Post, found: { profaneWord: string }) => void): void;
  };
}
interface Post {
  memberID: string;
  content: string;
}
type WidgetMaker = new (config: ReturnType<typeof configOf>) => Widget;

declare global {
  var ZEMBRAQuorvi: WidgetMaker | undefined;
  var quorvi: Widget | undefined;
  /** The widget's module loader. */
  var Quorvi: { require(names: string[], take: (made: WidgetMaker) => void): void } | undefined;
}

const service = (path: string) => `${API_SERVER_URL}/quorvi/ui/${path}`;
const PLACE = "zembra-quorvi";
/** Milliseconds between two looks for a widget that still loads, and how many of them there are. */
const PAUSE = 500;
const LOOKS = 11;

export interface DiscussionPage {
  mobileView: boolean;
  userSignedIn: boolean;
  isPreview: string;
}

/** Guests neither read nor write. */
export function followQuestions(page: DiscussionPage): void {
  for (const button of document.querySelectorAll(".showQuorvi")) {
    button.classList.toggle("hide", !page.userSignedIn);
  }
  if (!page.userSignedIn || page.isPreview) return;
  loadWidget();
  events.on("renderQuestion", (question) => question.testType !== "quiz" && discuss(question, page));
}

function loadWidget(): void {
  const sheet = document.createElement("link");
  Object.assign(sheet, { rel: "stylesheet", href: service("css/main") });
  const script = document.createElement("script");
  script.src = service("vendor/loader");
  script.setAttribute("data-main", service("quorvi"));
  script.addEventListener("load", () =>
    globalThis.Quorvi?.require(["quorvi"], (made) => {
      globalThis.ZEMBRAQuorvi = made;
    }),
  );
  document.body.append(sheet, script);
}

const configOf = ({ questionInstanceID, EIDs }: DrawnQuestion) => ({
  UUID: `zembra-asmt-QIID-${questionInstanceID}`,
  clientID: Number(VDQ_CLIENT_ID),
  questionInstanceID,
  target: `#${PLACE}`,
  branchEIDs: EIDs.branchEIDs,
  EIDs: EIDs.allEIDs,
});

let waiting: ReturnType<typeof setTimeout> | undefined;

function discuss(question: DrawnQuestion, { mobileView }: DiscussionPage): void {
  clearTimeout(waiting);
  const dialog = document.getElementById(mobileView ? "messageViewModalMobile" : "messageViewModal");
  const place = dialog?.querySelector(".modal-content");
  if (!place) return;
  if (!globalThis.ZEMBRAQuorvi && !globalThis.Quorvi) {
    console.error("Quorvi is unavailable");
    return;
  }
  const make = (looksLeft: number) => {
    if (globalThis.ZEMBRAQuorvi) makeWidget(globalThis.ZEMBRAQuorvi, question, place);
    else if (looksLeft > 0) waiting = setTimeout(make, PAUSE, looksLeft - 1);
    else console.log("Quorvi init timeout.");
  };
  make(LOOKS);
  for (const button of document.querySelectorAll(".showQuorvi")) button.classList.remove("disable");
}

function makeWidget(Maker: WidgetMaker, question: DrawnQuestion, place: Element): void {
  globalThis.quorvi?.removeQuorvi();
  document.getElementById(PLACE)?.remove();
  place.appendChild(document.createElement("div")).id = PLACE;
  const widget = new Maker(configOf(question));
  globalThis.quorvi = widget;
  widget.events.on("profanityDetected", ({ memberID, content }, { profaneWord }) =>
    ads.logEvent({ memberID, profaneWord, content, source: "ASSESSMENT" }, "VDQ_PROFANITY_FILTER"),
  );
  ae.views.tv?.updatePostCount?.(widget.getPostCount());
}
