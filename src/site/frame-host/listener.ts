import { settings } from "../../platform/settings";
import { writeCookie } from "../../platform/storage";
import { keepValue } from "../../runtime/address/page-address";
import { type Elements, elementsOf } from "../../runtime/elements-of";
import { Events } from "../../runtime/events";
import type { AssessmentFrameListener, ResizeRequest } from "../../runtime/frame/frames";
import { siteModule } from "../loader";
import { quizAddress, type SharedTest, shareAddress, testPage } from "./my-tests";

/** Which page to frame again after a sign-in. */
const KEPT_ADDRESS = "assessmentFrameUrlConfig";

interface SigninOptions {
  hashUrl?: string;
  returnTo?: string;
}

/** What hosts may offer to the pages that they frame. */
const operations = (frames: HTMLElement[]) => ({
  resize({ height, noPadding }: ResizeRequest = {}): void {
    for (const frame of frames) frame.style.height = `${(height || 350) + 50 + (noPadding ? 0 : 50)}px`;
  },
  showSigninDialog(options?: SigninOptions): void {
    // An empty path stands for the folder of the host page.
    if (options?.hashUrl) writeCookie(KEPT_ADDRESS, encodeURIComponent(options.hashUrl), { path: "" });
    document.querySelector(".concept-coversheet.open")?.classList.add("coversheet-open");
    siteModule<SigninPopup>("common/views/login.popup.view")
      .then((popup) => popup.showLoginDialogue(options))
      .catch(reportError);
  },
  loadQuiz(): void {
    const perma = document.querySelector<HTMLInputElement>("#permaUrl")?.value;
    if (perma) location.assign(quizAddress(location.href, perma));
  },
  getParentURL: (): string => location.href,
  loadTestDetailsPage(): void {
    const link = document.querySelector<HTMLAnchorElement>("#testDetailsUrl");
    if (link) location.assign(link.href);
  },
  shareTest(test: SharedTest = {}): void {
    const address = shareAddress(test, location.origin, settings().SHARE_HOSTS);
    if (address) window.open(address, "_blank", "noopener");
  },
  loadTestDetails(test: Parameters<typeof testPage>[0] = {}): void {
    const address = testPage(test);
    if (address) location.assign(address);
  },
  setParentURL(address: string): void {
    // Removes both cookies: the host page's own, and that which framed pages write for the whole site.
    for (const path of ["", "/"]) writeCookie(KEPT_ADDRESS, "", { path, maxAge: 0 });
    location.assign(address);
  },
  loadMyTests: (): void => location.assign("/my/tests/"),
  contributeQuestionForConcept(request?: unknown): void {
    if (!request) return;
    const workbook = document.querySelector("#createworkbookwrapper :is(h1, h2, h3, h4, h5, h6) a");
    const back = workbook
      ? `?title=${keepValue(workbook.innerHTML)}&ep=${workbook.getAttribute("href")}`
      : "";
    location.assign(`/exercise/add/question/ae/${back}`);
  },
});

interface SigninPopup {
  showLoginDialogue(options?: SigninOptions): unknown;
}

type Operations = ReturnType<typeof operations>;

interface HostOptions {
  /** Names of what the host offers; without any, it is `resize` alone. */
  apis?: string[];
  /** The frame, or a set of them. */
  container?: Elements;
}

/** Shared by all published records, so that whoever listens needn't subscribe again. */
const events = Events();

type PublishedListener = AssessmentFrameListener &
  Partial<Operations> & {
    on: typeof events.on;
    off: typeof events.off;
  };

/** Publishes what the framed pages may ask of this one, in place of what was published before. */
function init({ apis, container }: HostOptions = {}): PublishedListener {
  const known = operations(framesOf(container));
  const asked = apis?.length ? apis : ["resize"];
  const listener: PublishedListener = {
    on: events.on,
    off: events.off,
    trigger(event) {
      const record = typeof event === "string" ? { type: event } : event;
      events.trigger(record.type, record);
    },
    ...Object.fromEntries(Object.entries(known).filter(([name]) => asked.includes(name))),
  };
  window.assessmentFrameListener = listener;
  // Always the same function, so that it is added only once.
  if ("onorientationchange" in window) window.addEventListener("orientationchange", reloadFrame);
  return listener;
}

function framesOf(container: HostOptions["container"]): HTMLElement[] {
  const given = elementsOf(container);
  return given.length > 0 ? given : [...document.querySelectorAll<HTMLElement>("#assessmentFrame")];
}

function reloadFrame(): void {
  const frame = document.querySelector<HTMLIFrameElement>("iframe#assessmentFrame")?.contentWindow as
    | typeof globalThis.window
    | null
    | undefined;
  try {
    // These pages adapt by themselves, and a reload would lose an answer or a text.
    const { tv, tb, qb } = frame?.ae?.views ?? {};
    if (tv || tb || qb || window.top?.location.pathname.includes("/summer/")) return;
    frame?.location.reload();
  } catch {
    // A page of another origin can't be looked at, and stays as it is.
  }
}

export const assessmentFrameListener = { init };
export type FrameHost = typeof assessmentFrameListener;
