import { draw, type html } from "../../platform/markup";
import { returnParameter } from "../address/carried";
import { givenReturnAddress, keepRoute, ownPart, pageRoute } from "../address/page-address";
import { pageParameters, parameterReader } from "../address/page-parameters";
import { pages } from "../address/pages";
import { type TestPermaParts, urlResolverForTestPerma } from "../address/test-perma";
import { hostAddress } from "./host-address";
import { showNetworkMessage } from "./network-message";
import { readRoute, targetOf } from "./routes";

export type PageType = "testView" | "testDetail";

/** What the index page becomes. */
export interface PageKind {
  template: ReturnType<typeof html>;
  /** Runs once the template stands in the page. */
  start(): unknown;
}

export type PageKinds = Record<PageType, () => Promise<PageKind>>;

const dress: Record<PageType, { otherSheets: string[]; bodyClasses: string[] }> = {
  testView: { otherSheets: ["testDetailCss", "testAttemptCss"], bodyClasses: ["test-view", "practice"] },
  testDetail: { otherSheets: ["testViewCss"], bodyClasses: ["app", "background-transparent"] },
};

/** Parameters not to carry over: they are read already, or part of the route. */
const leftOut = new Set(["", "type", "testId", "ep", "hash", "handle", "title", "backUrl"]);

const LONGEST_WAIT = 180_000;

/** Reads the route from the page's address, puts the address in order and loads the player or the details. */
export class UrlResolver {
  readonly pathname: string;
  readonly hashParam: string;
  readonly hashParamValues: TestPermaParts | undefined;
  readonly pageType: PageType | false;
  newUrl = "";

  /** The old pages load no kind: they only send their visitors to the index page. */
  constructor(
    private readonly pages?: PageKinds,
    readonly url = location.href,
  ) {
    this.pathname = new URL(url).pathname;
    this.hashParam = pageRoute(url);
    this.hashParamValues = urlResolverForTestPerma(this.hashParam) || undefined;
    this.pageType = this.getPageType();
    this.initialize();
  }

  initialize(): void {
    if (this.checkIfOldUrl()) {
      this.newUrl = this.createNewUrl();
      this.redirectToNewUrl(this.newUrl);
      return;
    }
    this.newUrl = `?${keepRoute(this.hashParam)}${this.createSuffix()}`;
    if (!assessment_configs.isApp()) {
      const hashparam = `./${this.newUrl}`;
      history.replaceState({ hashparam }, "", hashparam);
    }
    void this.loadPage();
  }

  checkIfOldUrl(): boolean {
    return /\/test[^/]*$/.test(this.pathname);
  }

  getPageType(): PageType | false {
    const routed = this.hashParamValues?.pageType;
    if (/\/test\.view\.new(\.html)?$/.test(this.pathname) || routed === "view") return "testView";
    if (/\/test\.detail\.new(\.html)?$/.test(this.pathname) || routed === "detail") return "testDetail";
    return false;
  }

  createNewUrl(): string {
    return this.createHashParam() + this.createSuffix();
  }

  createHashParam(): string {
    const route = this.hashParamValues;
    const given = parameterReader(this.url);
    const quiz = route?.quizHandle && `${route.quizHandle}/${route.userLogin}`;
    const type = given("type") || route?.testType;
    const owner = type === "quiz" && given("ownerID");
    const handle =
      (owner && given("handle") && `${given("handle")}/user:${owner}`) ||
      given("handle") ||
      given("title") ||
      given("testId") ||
      route?.questionId ||
      route?.handle ||
      route?.testId ||
      quiz;
    const page = this.pageType === "testDetail" ? "detail" : "view";
    const named = `test/${page}${type ? `/${type}` : ""}${handle ? `/${handle}` : ""}`;
    return `${pages.practice()}?${keepRoute(named)}`;
  }

  /** The parameters to carry over as they were given, the return address last. */
  createSuffix(): string {
    const returnTo =
      returnParameter({ ep: givenReturnAddress(this.url) }) || returnParameter({ ep: hostAddress() });
    const carried = [...pageParameters(ownPart(this.url) + returnTo)]
      .filter(([name]) => !leftOut.has(name) && !name.includes("/"))
      .map(([name, values]) => `&${name}=${[...new Set(values)].join(",")}`);
    return carried.join("") + returnTo;
  }

  redirectToNewUrl(address: string): void {
    location.replace(address);
  }

  async loadPage(): Promise<void> {
    if (!this.pages) return;
    if (!this.pageType) {
      // The router leaves a route such as "practice/view" to this page, which it resembles; no other page has it
      // either.
      if (!targetOf(readRoute(this.url, ""))) this.redirectToNewUrl(pages.error());
      return;
    }
    const { otherSheets, bodyClasses } = dress[this.pageType];
    for (const id of otherSheets) document.getElementById(id)?.remove();
    try {
      const { template, start } = await inTime(this.pages[this.pageType]());
      draw(template, document.getElementById("appContainer")!);
      document.body.classList.add(...bodyClasses);
      await inTime(start());
      console.log("loaded!!");
    } catch (error) {
      console.error(error);
      showNetworkMessage();
    }
  }
}

function inTime<Value>(loading: Value | Promise<Value>): Promise<Value> {
  return new Promise((resolve, reject) => {
    const limit = setTimeout(() => reject(new Error("The page took too long to load.")), LONGEST_WAIT);
    Promise.resolve(loading)
      .then(resolve, reject)
      .finally(() => clearTimeout(limit));
  });
}
