import { outcomeOf, payloadOf } from "../../components/outcome";
import { type CollectionTopic, getCollectionDetail } from "../../content/collections";
import { getPAndADetail } from "../../content/concepts";
import { draw } from "../../platform/markup";
import { store } from "../../platform/store";
import { isWide } from "../../platform/width";
import { topAddress } from "../../platform/windows";
import { readAddress } from "../../runtime/address/page-address";
import { isInApp } from "../../runtime/config";
import { appLocalStorage } from "../../shell/app-state";
import { bestScoresOf } from "../concept-rows/scores";
import {
  type CollectionSettings,
  type CollectionState,
  closed,
  encodedIDsOf,
  firstTopic,
  type TopicReport,
} from "./state";
import { collectionView } from "./view";

const ROOT = "collection-browser";

export interface CollectionPlace {
  /** The collection takes the place of what it holds. */
  container: Element;
  settings: CollectionSettings;
  /** Hears that the collection is drawn, or handed back to the page. */
  callback?(): void;
}

/** What the page may do with the collection in it. */
export interface ShownCollection {
  /** From a topic's concepts back to the topics, where a phone shows one of the two. False when they are there. */
  goBack(): boolean;
  /** Shows the topic with that handle, or with "" the topics, as the page's address says. */
  show(topicHandle: string): void;
}

export function showCollection({ container, settings, callback }: CollectionPlace): ShownCollection {
  const root = document.createElement("div");
  root.className = ROOT;
  container.replaceChildren(root);
  const { state, update, start } = store(closed);

  async function load(anew = false): Promise<void> {
    update({ collection: "waiting" });
    const asked = askedTopic() || settings.topicHandle || "";
    const result = await outcomeOf(
      getCollectionDetail(settings, anew).then((detail) => ({ ...detail, ...firstTopic(detail, asked) })),
    );
    // By now, the page may show something else there.
    if (!container.contains(root)) return;
    if ("failure" in result) {
      if (result.failure.reason === "refused" && handBack()) return;
      update({ collection: result });
      settings.handleLoader?.();
      return;
    }
    const { collection, topic, report } = result.payload;
    if (topic && report) {
      showTopic(topic, report, { collection: { payload: collection }, panel: asked ? "concepts" : "topics" });
    } else {
      if (report) tell(settings, report);
      if (!handBack()) update({ collection: { payload: collection } });
    }
    callback?.();
  }

  /** Where the collection has nothing to show, the page may have something else. */
  function handBack(): boolean {
    if (!settings.backToBranchmode) return false;
    root.remove();
    settings.backToBranchmode();
    return true;
  }

  function showTopic(topic: CollectionTopic, report: TopicReport, change: Partial<CollectionState>): void {
    // First, for the page may change its address, to which the practices lead back.
    tell(settings, report);
    const isNarrow = isPhone();
    update({ ...change, topic: topic.absoluteHandle });
    if (state().panel === "concepts" && isNarrow) {
      (settings.showTitle ?? showInHeader)(topic.title);
      if (isInApp()) appLocalStorage.setItem("collection-topicTitle", topic.title);
    }
    settings.handleLoader?.();
    if (isInApp()) settings.scrollTopForApp?.();
    void showScores(topic);
  }

  async function showScores({ contains }: CollectionTopic): Promise<void> {
    if (!(await settings.isLoggedIn)) return;
    const found = await bestScoresOf(encodedIDsOf(contains), (eids) => getPAndADetail(eids, settings.handle));
    update({ scores: { ...state().scores, ...found } });
  }

  function open(topic: CollectionTopic): void {
    const isNarrow = isPhone();
    // The page may have turned back to the topics meanwhile, by the same class.
    const isPastTopics = root.querySelector("#tracks-wrapper")!.classList.contains("hide-mobile");
    const panel = isPastTopics ? "concepts" : "topics";
    if (panel !== state().panel) update({ panel });
    const report = { handle: topic.absoluteHandle, header: topic.title };
    showTopic(topic, report, isNarrow ? { panel: "concepts" } : {});
    document.getElementById("groups-assignment-container")?.scrollTo({ top: 0, behavior: "smooth" });
    // The topic that was pressed is gone from a phone's screen.
    if (isNarrow) root.querySelector("h2")?.focus();
  }

  function goBack(): boolean {
    if (!isPhone() || state().panel === "topics") return false;
    update({ panel: "topics" });
    settings.showTitle?.("");
    root.querySelector<HTMLElement>("[aria-current=true]")?.focus();
    return true;
  }

  function show(topicHandle: string): void {
    const collection = payloadOf(state().collection);
    if (!collection) return;
    const { topic, report } = firstTopic({ handle: "", collection }, topicHandle);
    if (!topic || !report) return;
    showTopic(topic, report, { panel: topicHandle ? "concepts" : "topics" });
  }

  start((now) => draw(collectionView(now, settings, { open, loadAnew: () => void load(true) }), root));
  void load();
  return { goBack, show };
}

/** Asked before drawing: the browser would have to lay the new lists out for the answer. */
const isPhone = () => !isWide();

/** Leaves an element alone that holds no collection. */
export function unmountCollection({ container }: Pick<CollectionPlace, "container">): void {
  container.querySelector(`:scope > .${ROOT}`)?.remove();
}

/** By the address that a person sees: this page may lie in a frame, and its host may hide its own. */
const askedTopic = (): string | undefined =>
  readAddress(topAddress() || location.href).parameters.topicHandle;

/** What goes wrong in the page that holds the collection keeps nobody from it. */
function tell({ trackCallback }: CollectionSettings, report: TopicReport): void {
  try {
    trackCallback?.(report);
  } catch (error) {
    reportError(error);
  }
}

/** Where the page has a header. Its text alone changes, for the page may go on drawing what is around it. */
function showInHeader(title: string): void {
  const header = document.querySelector("#headerText .header-title");
  const text = [...(header?.childNodes ?? [])].find((node) => node instanceof Text);
  if (text) text.data = title;
  else header?.append(title);
}
