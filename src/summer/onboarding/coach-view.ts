import { field } from "../../components/field";
import { html, live } from "../../platform/markup";
import { change, check } from "./actions";
import { coachTypes, type Onboarding } from "./state";

const aboutCoaches =
  "Add a Korvella coach and improve your chance of success this summer. A coach can be a teacher, a parent, a friend - anyone willing to help you reach your full potential.";
const aboutYours =
  "A coach can be a teacher, a parent, or anyone interested in your progress and who might help you reach your goal. Your coach will get updates about how you are progressing.";

/** Who may look after the member, and whether the app reminds them. */
export function coachView({ hasCoach, name, email, type, wrong, wantsReminders }: Onboarding) {
  return html`<div class="coach">
    <section>
      <h1 class="title" tabindex="-1">${hasCoach ? "Your Coach:" : "Add a coach"} <small>(optional)</small></h1>
      <p>${hasCoach ? aboutYours : aboutCoaches}</p>
      ${field({
        id: "coachName",
        label: "Coach's name",
        value: name,
        complaint: wrong.name,
        onInput: (name) => change({ name }),
        onLeave: () => check("name"),
        attributes: { dir: "auto", autocomplete: "off" },
      })}
      ${field({
        id: "coachEmail",
        label: "Coach's email",
        type: "email",
        value: email,
        complaint: wrong.email,
        onInput: (email) => change({ email }),
        onLeave: () => check("email"),
        attributes: { autocomplete: "off" },
      })}
      <div class="field">
        <label for="coachType">Your coach is a</label>
        <select
          id="coachType"
          @change=${({ target }: Event) => change({ type: (target as HTMLSelectElement).value as keyof typeof coachTypes })}
        >
          ${Object.entries(coachTypes).map(
            ([key, label]) => html`<option value=${key} .selected=${key === type}>${label}</option>`,
          )}
        </select>
      </div>
    </section>
    <section>
      <h2 class="title">Enable daily notifications</h2>
      <label class="choice">
        <input
          type="checkbox"
          id="helpMeTrack"
          .checked=${live(wantsReminders)}
          @change=${({ target }: Event) => change({ wantsReminders: (target as HTMLInputElement).checked })}
        />
        Help me stay on track
      </label>
    </section>
  </div>`;
}
