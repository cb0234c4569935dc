import { dialog } from "../../components/dialog";
import { tabs as tabList } from "../../components/tabs";
import { branchEncodedID, type SubjectBranch } from "../../content/catalogue";
import { html, keyed, live, nothing } from "../../platform/markup";
import { whyLost } from "../../runtime/requests/fetch-reply";
import { friends } from "../pictures";
import type { SummerState } from "../state";
import { change, choose, completeSetUp, goOn, saveSubjects, showSubjects, showTab, skip } from "./actions";
import { coachView } from "./coach-view";
import { type Onboarding, subjectsOf, tabs } from "./state";
import "../../subjects/look/look.css";
import "./onboarding.css";

/** The member picks subjects, and may name a coach. */
export function onboardingView({ onboarding, isWide }: SummerState) {
  return html`<section class="onboarding ${isWide ? "is-wide" : ""}">
    ${isWide ? allOfIt(onboarding) : oneStep(onboarding)}
    ${dialog(
      "simpleModal",
      onboarding.message ? "simpleModal" : null,
      html`<h2>${onboarding.message}</h2>
        <button type="button" class="button" data-way-back @click=${() => change({ message: "" })}>OK</button>`,
    )}
  </section>`;
}

function oneStep(onboarding: Onboarding) {
  if (onboarding.step === "start") return startView;
  if (onboarding.step === "coach")
    return [coachView(onboarding), foot(onboarding, "Complete Set Up", completeSetUp)];
  const { tab, isEditing } = onboarding;
  const shown = tabs.find(({ id }) => id === tab)!;
  const isLast = isEditing && shown === tabs.at(-1);
  return html`<h1 class="unseen" tabindex="-1">Pick your subject(s)</h1>
    ${tabList(
      { name: "Pick your subject(s)", tabs, selected: tab, select: showTab },
      subjectList(subjectsOf(shown.groups), onboarding),
    )}
    ${foot(onboarding, isLast ? "Done" : "Next", goOn)}`;
}

const startView = html`<div class="start">
  ${friends}
  <h1 tabindex="-1">It's time to<br />Korvella!</h1>
  <p>Ready, Set, Korvella! Zembra's summer challenge begins TODAY!</p>
  <p>It's time to pick your subjects and set up your account so you can start practicing!</p>
  <button type="button" class="button wide" @click=${showSubjects}>Start Zembra Korvella</button>
  <button type="button" class="link-button" @click=${skip}>Skip for now</button>
</div>`;

function allOfIt(onboarding: Onboarding) {
  const { isEditing } = onboarding;
  return html`${
    isEditing
      ? nothing
      : html`<div class="head">
          <div>
            <h1 tabindex="-1">It's time to Korvella!</h1>
            <p>Let's set up your account so you can start practicing.</p>
          </div>
          ${friends}
        </div>`
  }
    <h2>PICK YOUR SUBJECT(S).</h2>
    <div class="columns">
      ${tabs.map(
        ({ id, label, groups }) =>
          html`<section class=${id} aria-label=${label}>
            <h3>${label}</h3>
            ${subjectList(subjectsOf(groups), onboarding)}
          </section>`,
      )}
    </div>
    ${isEditing ? nothing : coachView(onboarding)}
    ${isEditing ? foot(onboarding, "Save changes", saveSubjects) : foot(onboarding, "Complete Set Up", completeSetUp)}`;
}

const subjectList = (branches: SubjectBranch[], { chosen, isSending }: Onboarding) =>
  html`<div class="subjects" ?inert=${isSending}>
    ${branches.map((branch) => {
      const encodedID = branchEncodedID(branch);
      const isChosen = chosen.includes(encodedID);
      return html`<label class="subject ${isChosen ? "is-chosen" : ""}" data-subject=${encodedID}>
        <span class="subject-picture"></span>
        <span>${branch.name}</span>
        <input
          type="checkbox"
          .checked=${live(isChosen)}
          @change=${({ target }: Event) => choose(encodedID, (target as HTMLInputElement).checked)}
        />
      </label>`;
    })}
  </div>`;

/**
 * The button that leads on, with the reason when it can't. It is drawn anew for each step, so that a double tap takes
 * one step only.
 */
const foot = ({ step, tab, isSending, isLost }: Onboarding, label: string, act: () => void) =>
  keyed(
    step + tab,
    html`<div class="foot">
    <p role="status" ?hidden=${!isLost}>${isLost ? whyLost() : ""}</p>
    <button type="button" class="button wide ${isSending ? "disabled" : ""}" aria-busy=${isSending} @click=${act}>
      ${isLost ? "Try again" : label}
    </button>
  </div>`,
  );
