import { showAttempt } from "./attempts/actions";
import type { ReportState } from "./state";
import { update } from "./store";

const phone = matchMedia("(max-width: 600px)");

export function begin(
  beginning: Pick<ReportState, "address" | "place" | "member"> & Parameters<typeof showAttempt>[0],
): void {
  const { address, place, member, ...attempt } = beginning;
  update({ address, place, member, isNarrow: phone.matches });
  phone.addEventListener("change", () => update({ isNarrow: phone.matches }));
  showAttempt(attempt);
}
