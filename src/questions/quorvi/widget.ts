import type { EIDs } from "./ids";

// What is said about a question. The discussion service brings its own widget, and a page gives it a place.

export interface Widget {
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

export interface WidgetOptions {
  /** Names the thread. */
  UUID: string;
  clientID: number;
  /** Selects the element that it is drawn into. */
  target: string;
  EIDs: string;
  branchEIDs: string;
  questionInstanceID?: string;
}

type WidgetMaker = new (options: WidgetOptions) => Widget;

declare global {
  var ZEMBRAQuorvi: WidgetMaker | undefined;
  /** The page's one widget. */
  var quorvi: Widget | undefined;
  /** The widget's module loader. */
  var Quorvi: { require(names: string[], take: (made: WidgetMaker) => void): void } | undefined;
}

const service = (path: string) => `${API_SERVER_URL}/quorvi/ui/${path}`;

/** `ZEMBRAQuorvi` is there some time after; without the service it never comes. */
export function loadWidget(): void {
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

/** Each question, as it was written for one learner, has a thread of its own. */
export const widgetOptions = (
  questionInstanceID: string,
  { allEIDs, branchEIDs }: EIDs,
  target: string,
): WidgetOptions => ({
  UUID: `zembra-asmt-QIID-${questionInstanceID}`,
  clientID: Number(VDQ_CLIENT_ID),
  target,
  branchEIDs,
  EIDs: allEIDs,
});
