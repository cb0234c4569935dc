import type { EIDs } from "./ids";

// What is said about a question. The discussion service brings its own widget, and a page gives it a place.

export interface Widget {
  removeQuorvi(): void;
  getPostCount(): number;
  events: {
    on(event: "profanityDetected", hear: (post: Post, found: { profaneWord: string }) => void): void;
    /** With "getGroupID", asks the widget for the group that talks in it. */
    send?(question: "getGroupID"): string | number | null;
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
  /** On a page that shows the question and takes no answer. */
  previewMode?: boolean;
  /** The group whose thread it is; null for everybody's. */
  groupID?: string | number | null;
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

/** Gives what makes the widget, and puts it on the page as `ZEMBRAQuorvi`; null where the service doesn't answer. */
export function loadWidget(): Promise<WidgetMaker | null> {
  const sheet = document.createElement("link");
  Object.assign(sheet, { rel: "stylesheet", href: service("css/main") });
  const script = document.createElement("script");
  script.src = service("vendor/loader");
  script.setAttribute("data-main", service("quorvi"));
  const made = new Promise<WidgetMaker | null>((tell) => {
    script.addEventListener("error", () => tell(null));
    script.addEventListener("load", () => {
      if (!globalThis.Quorvi) tell(null);
      globalThis.Quorvi?.require(["quorvi"], (made) => {
        globalThis.ZEMBRAQuorvi = made;
        tell(made);
      });
    });
  });
  document.body.append(sheet, script);
  return made;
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
