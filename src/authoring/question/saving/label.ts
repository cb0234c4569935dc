import { authored, html, inert, nothing } from "../../../platform/markup";
import { catchFocus } from "../../../platform/windows/catch-focus";
import type { BuilderState } from "../state";
import { update } from "../store";
import { saveChanges } from "./autosave";

const UNITS = [
  { label: "day(s)", seconds: 86_400 },
  { label: "hour(s)", seconds: 3600 },
  { label: "min(s)", seconds: 60 },
  { label: "second(s)", seconds: 1 },
];

const HALF_MINUTE = 30_000;

/** How long ago the question was saved, which is told every half minute. */
export function savedAgo(milliseconds: number): string {
  const seconds = Math.floor(milliseconds / HALF_MINUTE) * 30;
  const unit = UNITS.find((one) => seconds >= one.seconds);
  return unit ? `Saved ${Math.floor(seconds / unit.seconds)} ${unit.label} ago` : "Question saved";
}

export function savedLabel(state: BuilderState) {
  const { saving, complaints, error } = state;
  const isSaved = !saving.isRunning && !saving.failure && saving.savedAt !== null;
  const ago = isSaved && complaints.length === 0 && !error ? savedAgo(Date.now() - saving.savedAt!) : "";
  // Screen readers hear of each save, and not how the time goes by.
  const isNews = ago === savedAgo(0);
  return html`<div id="lastEditLabel">
    ${isNews ? nothing : ago}
    <span role="status">${isNews ? ago : saveFailure(state)}</span>
  </div>`;
}

let countedFrom: number | null = null;
let counting: ReturnType<typeof setInterval>;

/** Called with each drawing of the page: the half minutes count from the last save. */
export function countFromSave({ saving: { savedAt } }: BuilderState): void {
  if (savedAt === countedFrom) return;
  countedFrom = savedAt;
  clearInterval(counting);
  if (savedAt !== null) counting = setInterval(() => update({}), HALF_MINUTE);
}

/** The button that calls this is gone while the question is saved. */
async function tryAgain({ currentTarget }: Event): Promise<void> {
  const place = (currentTarget as HTMLElement).parentElement!;
  await saveChanges();
  catchFocus(place.querySelector("button") ?? document.getElementById("addQuestion"));
}

/** Why the last save failed, until the next one begins. After a vain "Submit", that stands beside its button. */
export const saveFailure = ({ saving: { failure, isRunning }, error }: BuilderState) =>
  failure && !isRunning && failure !== error
    ? html`<span class="failure" title=${inert(failure).textContent!}>${authored(failure)}</span>
        <button type="button" class="link-button" @click=${tryAgain}>Try again</button>`
    : nothing;
