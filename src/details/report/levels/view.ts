import { scoreRing } from "../../../components/ring";
import { html } from "../../../platform/markup";
import type { Answered } from "../../../questions/again/answered";
import { filterByLevel } from "../answers/actions";
import type { ReportState } from "../state";
import { levelCounts } from "./state";
import "./levels.css";

const levels = [
  { level: "all", name: "All Questions", color: "#b8d543" },
  { level: "easy", name: "Easy", color: "#fed544" },
  { level: "medium", name: "Medium", color: "#ff6b3a" },
  { level: "hard", name: "Hard", color: "#d84b27" },
] as const;

/** How the answers of each level went; whoever chooses a level sees its answers alone. */
export function levelFilters({ answers: { filter } }: ReportState, answers: Answered[]) {
  const counts = levelCounts(answers);
  return html`<div class="levels" role="group" aria-label="Which answers">
    ${levels.map(({ level, name, color }) => {
      const { right, total } = counts[level];
      const label = total > 0 ? html`<b>${right}</b>/${total}` : html`<b>0</b>`;
      return html`<button
        type="button"
        aria-pressed=${level === filter}
        ?disabled=${total === 0}
        @click=${() => filterByLevel(level)}
      >
        ${scoreRing((100 * right) / (total || 1), { label, color })}
        <span>${name}</span>
      </button>`;
    })}
  </div>`;
}
