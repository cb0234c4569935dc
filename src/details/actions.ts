import { getTest } from "../assessment/attempts";
import { memberHere } from "../assessment/member";
import { outcomeOf } from "../components/outcome";
import { store } from "../platform/store";
import { readDetailsAddress, readReportAddress } from "../runtime/address/details-address";
import { pages } from "../runtime/address/pages";
import { returnAddress } from "../runtime/address/return-address";
import { hasPhoneWidth } from "../runtime/device";
import { collectionHere, readPlace } from "./place";
import { showReport } from "./report";
import { type Found, findReport, noAttempts } from "./report/load";
import { asksForReport, firstState } from "./state";

export const { state, update, start } = store(firstState);

export function begin(): void {
  const address = readDetailsAddress(location.href);
  update({ address: { ...address, ...collectionHere(address) }, place: readPlace() });
  void load();
}

/** Finds out what the page shows, and who looks at it. */
export async function load(): Promise<void> {
  update({ found: "waiting" });
  const asked = memberHere();
  const found = await outcomeOf(find());
  if ("payload" in found && found.payload.page === "report") {
    const { place } = state();
    const member = await asked;
    // From here on the page is the report's.
    start(() => {});
    showReport({ address: reportAddress(), place, member, ...found.payload.report }, container(), goBack);
  } else {
    update({ found });
    update({ member: await asked });
  }
}

async function find(): Promise<Found> {
  const { address, place } = state();
  if (asksForReport(address, place)) return findReport(reportAddress());
  const isAdaptive = assessment_configs.isAdaptive() && address.testType !== "quiz";
  const info = await getTest({
    ...address,
    adaptive: isAdaptive,
    nextPractice: isAdaptive,
    "smartphone-ready-only": hasPhoneWidth(),
  });
  const { testScoreID } = info.test.pointsAndAwards ?? {};
  if (place.isTeachers) return { page: "details", info };
  if (!testScoreID) return address.attemptPage ? noAttempts(info.test) : { page: "details", info };
  // The app keeps an attempt that it asks for by its id, and would show an old score of one that went on.
  return findReport(reportAddress(), assessment_configs.isApp() ? { info } : { testScoreID });
}

/** To where the page was opened from. */
export function goBack(): void {
  location.assign(returnAddress(state().address.ep) ?? pages.home());
}

const container = () => document.getElementById("appContainer")!;

/** The report reads some of the address in another way. */
function reportAddress() {
  const address = readReportAddress(location.href);
  return { ...address, ...collectionHere(address) };
}
