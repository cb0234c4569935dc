import { getHashParam } from "../address/addresses";
import { addParamInUrl } from "../address/page-address";
import { pages } from "../address/pages";
import { encodePerma } from "../address/test-perma";
import { ae } from "../ae";
import { readableAddress } from "./escapes";

const LEAST_HEIGHT = 500;

interface FramedTest {
  testType?: { name: string };
  encodedIDs?: string[];
  handle?: string;
  owner?: { login?: string };
}

/** The page that other sites frame: the index page, and the way to the test on the web site. */
const embed = {
  init(): void {
    const address = readableAddress(location.href);
    const testPerma = getHashParam(address).replaceAll("test/detail/", "");
    if (!testPerma) {
      location.assign(pages.error());
      return;
    }

    const frame = document.getElementById("embedIframe") as HTMLIFrameElement;
    window.assessmentFrameListener = {
      resize({ height = 0 }) {
        frame.style.height = `${Math.max(height, LEAST_HEIGHT)}px`;
      },
    };
    const route = /[?#].*$/s.exec(address)?.[0] ?? "";
    frame.src = addParamInUrl(`./${route}`, "embed=true");
    document.getElementById("testTitle")!.textContent = "";
    if (location.search.includes("headless=true")) {
      for (const header of document.querySelectorAll("header")) header.classList.add("hide");
    }

    // The service knows a practice by its handle, without the branch before that.
    const name = encodePerma(testPerma.replace(/^practice\/.*\//, "practice/"));
    ae.services.test?.getTestInfo({
      [name.includes("/") ? "testPerma" : "testId"]: name,
      success: ({ test }) => showLink(test),
    });
  },
};

function showLink({ testType, encodedIDs, handle, owner }: FramedTest): void {
  if (!testType || !encodedIDs?.[0] || !handle) return;
  const login = owner?.login;
  const link = document.getElementById("takeTestInZEMBRA") as HTMLAnchorElement;
  link.href = `/${testType.name}/${encodedIDs[0]}/${handle}${login && login !== "zembraeditor" ? `/user:${login}` : ""}`;
  link.classList.remove("hide");
}

/** Published here and not with the rest, since no page but the embed code's has these names. */
export function startEmbedPage(): void {
  ae.controllers.embed = embed;
  embed.init();
}

declare module "../ae" {
  interface Controllers {
    embed?: typeof embed;
  }
}
