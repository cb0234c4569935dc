import { outcomeOf, payloadOf } from "../../components/outcome";
import { type CollectionTopic, getCollectionDetail } from "../../content/collections";
import { getPAndADetail } from "../../content/concepts";
import { onReappear } from "../../platform/come-back";
import { draw } from "../../platform/markup";
import { store } from "../../platform/store";
import { isWide } from "../../platform/view/width";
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
  openTopic,
  type TopicReport,
} from "./state";
import { collectionView } from "./view";

const ROOT = "collection-browser";

export interface CollectionPlace {
  /** The element whose content the collection replaces. */
  container: Element;
  settings: CollectionSettings;
  /** Runs once the collection is drawn, or handed back to the page. */
  callback?(): void;
}

/** What the page may do with the collection in it. */
export interface ShownCollection {
  /** On a phone, goes back from a topic's concepts to the topics. False when the topics show already. */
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
    // The page may have put something else into the container meanwhile.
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

  /** Lets the page show something else where the collection is empty. False where the page doesn't offer that. */
  function handBack(): boolean {
    if (!settings.backToBranchmode) return false;
    root.remove();
    settings.backToBranchmode();
    return true;
  }

  function showTopic(topic: CollectionTopic, report: TopicReport, change: Partial<CollectionState>): void {
    // Before drawing: the page may change its address, which the links to practices use as the way back.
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
    // The page may have gone back to the topics meanwhile, by setting this class itself.
    const isPastTopics = root.querySelector("#tracks-wrapper")!.classList.contains("hide-mobile");
    const panel = isPastTopics ? "concepts" : "topics";
    if (panel !== state().panel) update({ panel });
    const report = { handle: topic.absoluteHandle, header: topic.title };
    showTopic(topic, report, isNarrow ? { panel: "concepts" } : {});
    // On a phone, the pressed topic isn't on the screen any more, so the heading gets the focus.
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
  onReappear(() => {
    const opened = openTopic(state());
    if (opened && root.isConnected) void showScores(opened);
  });
  return { goBack, show };
}

/** Called before drawing, since afterwards the browser would have to lay out the new lists to answer. */
const isPhone = () => !isWide();

/** Removes a collection from the container; without one there, nothing happens. */
export function unmountCollection({ container }: Pick<CollectionPlace, "container">): void {
  container.querySelector(`:scope > .${ROOT}`)?.remove();
}

/** The topic in the address that the browser shows, which may be that of a page around this one. */
const askedTopic = (): string | undefined =>
  readAddress(topAddress() || location.href).parameters.topicHandle;

/** Tells the page which topic is open. An error in the page doesn't stop the collection. */
function tell({ trackCallback }: CollectionSettings, report: TopicReport): void {
  try {
    trackCallback?.(report);
  } catch (error) {
    reportError(error);
  }
}

/**
 * Puts the title into the page's header, if there is one. Only the text changes, since the page may go on drawing the
 * elements around it.
 */
function showInHeader(title: string): void {
  const header = document.querySelector("#headerText .header-title");
  const text = [...(header?.childNodes ?? [])].find((node) => node instanceof Text);
  if (text) text.data = title;
  else header?.append(title);
}
