import { html, live } from "../../platform/markup";
import { change, check } from "./actions";
import { coachFields } from "./coach-fields";
import type { Onboarding } from "./state";

const aboutCoaches =
  "Add a Korvella coach and improve your chance of success this summer. A coach can be a teacher, a parent, a friend - anyone willing to help you reach your full potential.";
const aboutYours =
  "A coach can be a teacher, a parent, or anyone interested in your progress and who might help you reach your goal. Your coach will get updates about how you are progressing.";

/** Who may look after the member, and whether the app reminds them. */
export function coachView(onboarding: Onboarding) {
  const { hasCoach, wantsReminders, isSending } = onboarding;
  return html`<div class="coach" ?inert=${isSending}>
    <section>
      <h1 class="title" tabindex="-1">${hasCoach ? "Your Coach:" : "Add a coach"} <small>(optional)</small></h1>
      <p>${hasCoach ? aboutYours : aboutCoaches}</p>
      ${coachFields(onboarding, { change, check })}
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
