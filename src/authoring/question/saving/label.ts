import { html, nothing } from "../../../platform/markup";
import type { BuilderState } from "../state";
import { saveChanges } from "./autosave";

const UNITS = [
  { label: "day(s)", seconds: 86_400 },
  { label: "hour(s)", seconds: 3600 },
  { label: "min(s)", seconds: 60 },
  { label: "second(s)", seconds: 1 },
];

/** How long ago the question was saved, which is told every half minute. */
export function savedAgo(milliseconds: number): string {
  const seconds = Math.floor(milliseconds / 30_000) * 30;
  const unit = UNITS.find((one) => seconds >= one.seconds);
  return unit ? `Saved ${Math.floor(seconds / unit.seconds)} ${unit.label} ago` : "Question saved";
}

export function savedLabel({ saving, complaints, error }: BuilderState) {
  const { failure, savedAt, isRunning } = saving;
  return html`<div id="lastEditLabel" role="status">
    ${
      failure && !isRunning
        ? html`<span class="failure" title=${failure}>${failure}</span>
            <button type="button" class="link-button" @click=${saveChanges}>Try again</button>`
        : isRunning || complaints.length > 0 || error || savedAt === null
          ? nothing
          : savedAgo(Date.now() - savedAt)
    }
  </div>`;
}
