import type { Standard } from "../../content/standards";
import { authored, html, nothing } from "../../platform/markup";
import "./standards.css";

/** A curriculum's standards, and how people call it. */
export interface StandardSet {
  code: string;
  title: string;
  subject: string;
}

/** Which curriculum a concept belongs to. */
export const standardSetOf = (encodedID: string): StandardSet =>
  encodedID.startsWith("MAT")
    ? { code: "CCSS", title: "Common Core Math", subject: "Math" }
    : { code: "NGSS", title: "Next Generation Science", subject: "Science" };

export function standardsPanel({ title }: StandardSet, standards: Standard[], openDetails: () => void) {
  return html`<section class="standards">
    <h2>Standard Correlations</h2>
    <button
      type="button"
      class="link-button standard-title ovtrack"
      data-ov-eventname="VDQ_ACTION"
      data-ov-action_type="link"
      data-ov-action_name="show_standards"
      data-ov-screen_name="practice_coversheet"
      @click=${openDetails}
    >
      ${title}
    </button>
    <ul class="standard-list">
      ${standards.map(({ label }) => html`<li class="standard-text tag">${label}</li>`)}
    </ul>
  </section>`;
}

/** The dialog that tells what each standard asks for. */
export function standardDetails({ code, subject }: StandardSet, standards: Standard[], concept: string) {
  return html`<button type="button" class="close-reveal-modal" aria-label="Close">+</button>
    <h2>Standards Correlations</h2>
    <p class="soft"><b class="standard-concept-name" dir="auto">${concept}</b> · ${code}</p>
    ${standards.map(
      ({ label, grades, description }) => html`<section class="standard-description-wrapper">
        <h3 class="standard-heading-text">
          ${subject} <span class="standard-name">${label}</span> ${grades?.length ? `Grades (${gradeRange(grades)})` : nothing}
        </h3>
        <div class="standard-desc">${authored(description)}</div>
      </section>`,
    )}`;
}

const gradeRange = (grades: string[]) => (grades.length > 1 ? `${grades[0]}-${grades.at(-1)}` : grades[0]);
