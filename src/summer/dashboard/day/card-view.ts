/*
 * Turns one card of the day into a list item: a head with the score ring or the goal badge, and
 * beneath it what can be done next. A `percent` of null marks a card that isn't begun, and that
 * choice runs through the whole item. A coach gets the report link at most, while a member gets a
 * practice button with quiet links, or a loader while the concept is being changed. Nothing is
 * stored here: clicks go to the functions in `actions`, and what they change arrives with the next
 * drawing.
 */
import { scoreRing } from "../../../components/ring";
import { html, nothing } from "../../../platform/markup";
import { practiceLink } from "../../../runtime/address/practice-links";
import { beginPractice, changeConcept, rememberPlace, skip, study } from "./actions";
import { type Card, goal } from "./cards";
import type { DayState } from "./state";
import "../../../subjects/look/look.css";

/** The practice of one subject: its one large button, and quiet links to what else can be done. A coach only looks. */
export function cardView(card: Card, { daysAgo, changing, refused }: DayState, isForCoach: boolean) {
  // `percent` is compared with null and not just tested for truth, because a card that is begun
  // without a right answer has 0 and must still show its ring and report.
  const { branch, subject, title, percent, left, practice } = card;
  return html`<li class="smr-ch-cont card" data-subject=${branch} data-testid=${practice._id} aria-busy=${changing === branch}>
    <div class="about">
      <span class="subject-picture"></span>
      <h2><small>${subject}</small> <span dir="auto">${title}</span></h2>
      ${percent === null ? goalBadge(left) : scoreRing(percent, { classes: "pie-container" })}
    </div>
    ${isForCoach ? (percent === null ? nothing : reportLink(card, "button wide review-cncpt-button")) : ways()}
  </li>`;

  // The loader takes the place of the buttons as long as this branch is changing, so the card
  // offers no second action meanwhile. A refusal is shown only on the card whose branch it names.
  function ways() {
    return changing === branch
      ? html`<p class="change" role="status"><span class="loader"></span><span class="unseen">Loading</span></p>`
      : html`${refused?.branch === branch ? refusal(refused) : nothing}
            ${percent === null ? waysIn(card, daysAgo === 0) : waysOn(card)}`;
  }
}

/**
 * `cardView` passes `left`, which for a card not begun is the full number wanted: with a goal of 7
 * and a practice of 5 questions the badge says 5.
 */
export const goalBadge = (wanted = goal()) =>
  html`<p class="goal"><small>GOAL</small> <b>${wanted}</b> <small>correct</small></p>`;

const refusal = ({ branch, encodedID, reason }: NonNullable<DayState["refused"]>) =>
  html`<div class="message poor" role="alert">
    <span>${reason}</span>
    <button type="button" class="link-button" @click=${() => changeConcept(branch, encodedID)}>Try again</button>
  </div>`;

/** What can be done with a card that the member hasn't begun. */
function waysIn(card: Card, isToday: boolean) {
  // Goes into the skip button as JSON in a data attribute, so it matters only for a card of today.
  // Cards of past days have no such button.
  const skipped = {
    action_type: "link",
    action_name: "skip_concept",
    screen_name: "Korvella/Dashboard/Day/0",
    program: "korvella2015",
  };
  return html`${practiceButton(card, "Start Practicing")}
    <p class="ways">
      ${studyLink(card)}
      ${
        isToday
          ? html`<button
              type="button"
              class="link-button skip-cnpt ovtrack"
              data-ov-eventname="app_action"
              data-ov-payload=${JSON.stringify(skipped)}
              data-ov-input_value=${card.practice.encodedIDs?.[0] ?? nothing}
              @click=${() => skip(card)}
            >
              Skip concept
            </button>`
          : nothing
      }
    </p>`;
}

function waysOn(card: Card) {
  const { left, hasQuestions } = card;
  // Without unseen questions there is nothing to practise, so the report moves up to be the large
  // button. A missing `availableQuestionsCount` counts as none.
  if (!hasQuestions)
    return html`${reportLink(card, "button wide review-cncpt-button")}
      <p class="ways">${studyLink(card)}</p>`;
  // With 4 right answers of 7 the button reads "Get 3 more correct"; at 0 left it turns to praise
  // but still opens the practice.
  return html`${practiceButton(card, left > 0 ? `Get ${left} more correct` : "Great work! Keep going")}
    <p class="ways">${studyLink(card)} ${reportLink(card, "link-button")}</p>`;
}

const studyLink = (card: Card) =>
  html`<button type="button" class="link-button study-cnpt" @click=${() => study(card)}>Study this concept</button>`;

/** The practice's branch and handle, as addresses name them. */
const named = ({ subject, practice }: Card) => ({ branch: subject.toLowerCase(), handle: practice.handle! });

/** Opens the practice in the whole window, even from within a page of the site. */
function practiceButton(card: Card, text: string) {
  const parameters = { referrer: "practice_details", isSC: true };
  // Worked out once, so that the link and `beginPractice` get the same address.
  const address = practiceLink("view", named(card), parameters, location.href);
  return html`<a
    class="button wide smr-ch-practice practice-cnpt"
    target="_top"
    href=${address}
    @click=${() => beginPractice(card, address)}
    >${text}</a
  >`;
}

const reportLink = (card: Card, classes: string) => {
  // Needs a card that is begun. Callers check `percent` first, which `cardOf` leaves null exactly
  // when there are no `pointsAndAwards`; without them this line throws.
  const { testScoreID } = card.practice.pointsAndAwards!;
  const parameters = { testScoreID, mode: "tunnel", screview: true, isSC: true };
  return html`<a
    class="${classes} review-cnpt"
    target="_top"
    href=${practiceLink("detail", named(card), parameters, location.href)}
    @click=${() => rememberPlace()}
    >View practice report</a
  >`;
};
