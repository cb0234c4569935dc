import { getTest } from "../../../assessment/attempts/tests";
import { nothingThere, type Outcome, outcome, outcomeOf } from "../../../components/outcome";
import { draw, html } from "../../../platform/markup";
import { store } from "../../../platform/store";
import { ae } from "../../../runtime/ae";
import { onElementHeightChange } from "../../../runtime/elements";
import { bindForResize } from "../../../runtime/frame/frame-size";
import { frameHost } from "../../../runtime/frame/host";
import { baseUrl, embedCode, testIn } from "./address";
import "./embed-code.css";

interface EmbedPage {
  /** Null where the address names no test. */
  code: Outcome<string> | null;
}

const { update, start } = store<EmbedPage>({ code: "waiting" });

/** Starts the page with the code by which other pages show a test. */
export function startEmbedCode(container: HTMLElement): void {
  publish();
  start(({ code }) => draw(section(code), container));
  bindForResize();
  onElementHeightChange(container, () => fitFrame(container));
  void findCode();
}

/** Prefers the test's id, since a test can be renamed. Takes the name where the service doesn't tell the id. */
async function findCode(): Promise<void> {
  const { testId, testPerma } = testIn(location.href);
  const named = testId || testPerma;
  if (!named) {
    update({ code: null });
    return;
  }
  const found = await outcomeOf(getTest({ testId, testPerma }));
  showCode(embedCode(location.href, ("payload" in found && found.payload.test?._id) || named));
}

const showCode = (code: string) => update({ code: { payload: code } });

function section(code: EmbedPage["code"]) {
  if (!code) return nothingThere({ icon: "notice", text: "The address of this page names no test." });
  return outcome(code, {
    awaited: "loading embed page",
    repeat: findCode,
    show: (code) => html`<section class="embed-code">
      <h1><label for="testEmbedCode">Use the code below to embed this test</label></h1>
      <textarea
        id="testEmbedCode"
        readonly
        rows="6"
        spellcheck="false"
        .value=${code}
        @focus=${({ target }: Event) => (target as HTMLTextAreaElement).select()}
      ></textarea>
    </section>`,
  });
}

function fitFrame({ offsetWidth, offsetHeight }: HTMLElement): void {
  frameHost().resize?.({ width: offsetWidth, height: offsetHeight + 20 });
}

// What pages that extend this one call by name.

const view = {
  init: findCode,
  render: showCode,
  getTestId: () => testIn(location.href).testId,
  getTestPerma: () => testIn(location.href).testPerma,
  getBaseUrl: () => baseUrl(location.href),
};
const controller = { init: findCode };

function publish(): void {
  ae.views.te = view;
  ae.controllers.te = controller;
}

declare module "../../../runtime/ae" {
  interface Views {
    te?: typeof view;
  }
  interface Controllers {
    te?: typeof controller;
  }
}
