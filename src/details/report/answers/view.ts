import { isTeacher } from "../../../assessment/member/roles";
import { type Slides, slideArrow, slideDots, slideRow } from "../../../components/slides";
import { tabs } from "../../../components/tabs";
import { draw, filledBy, html, keyed, nothing } from "../../../platform/markup";
import { tellWhenNear } from "../../../platform/view/near-screen";
import { type Answered, isRight } from "../../../questions/again/answered";
import { asAnswered } from "../../../questions/again/as-answered";
import { drawFormulas } from "../../../questions/formulas";
import { levelFilters } from "../levels/view";
import type { ReportState } from "../state";
import { filterAnswers, openAnswers, turnTo } from "./actions";
import { answersOf, filtered, levelOf } from "./state";
import "./answers.css";

const title = "Review your answers";

/** Every answer of the attempt on screen, with what would have been right, and why. */
export function answersView(report: ReportState): unknown {
  const { testScore, isAdaptive, isNarrow, shown } = report;
  const answers = answersOf(testScore);
  if (answers.length === 0) return nothing;
  if (isNarrow && !isAdaptive && shown !== "answers") {
    return html`<button type="button" id="reviewAnswer" class="button morvelle wide" @click=${openAnswers}>
      Review your Answers
    </button>`;
  }
  return html`<section class="answers" id="reviewAnswerContainer">
    ${shown === "answers" ? html`<h1 tabindex="-1">${title}</h1>` : html`<h2>${title}</h2>`}
    ${isAdaptive ? [levelFilters(report, answers), list(report, answers)] : byVerdict(report, answers)}
  </section>`;
}

function byVerdict(report: ReportState, answers: Answered[]) {
  const right = answers.filter(isRight).length;
  return tabs(
    {
      name: "Which answers",
      tabs: [
        { id: "wrong", label: html`Wrong <b>${answers.length - right}</b>` },
        { id: "correct", label: html`Right <b>${right}</b>` },
        { id: "all", label: "All" },
      ],
      selected: report.answers.filter,
      select: filterAnswers,
    },
    report.isNarrow ? oneByOne(report, answers) : list(report, answers),
  );
}

function list(report: ReportState, answers: Answered[]) {
  const shown = filtered(answers, report.answers.filter);
  if (shown.length === 0) return noQuestions;
  // There may be hundreds: each is drawn when it comes near the screen.
  return html`<ol class="list">
    ${shown.map((answer, place) =>
      keyed(
        answer,
        html`<li
          @near=${(event: Event) => show(report, answer, event.currentTarget as HTMLElement)}
          ${filledBy((element) => announce(answer.sequence ?? place + 1, element), answer)}
        ></li>`,
      ),
    )}
  </ol>`;
}

/** Until it is drawn, an answer has a name for those who jump through the list by ear. */
function announce(sequence: number, place: HTMLElement): void {
  draw(html`<span class="unseen">Answer ${sequence}</span>`, place);
  tellWhenNear(place);
}

/** Draws all answers for printing, where none is scrolled into sight. */
export function drawAllAnswers(): void {
  for (const place of document.querySelectorAll(".answers .list > :not(:has(article))"))
    place.dispatchEvent(new Event("near"));
}

const noQuestions = html`<p class="none" id="noQuestionMessage">No questions to show</p>`;

/** With more answers than this, there is a count instead of dots. */
const MOST_DOTS = 10;

function oneByOne(report: ReportState, answers: Answered[]) {
  const shown = filtered(answers, report.answers.filter);
  if (shown.length === 0) return noQuestions;
  const slides: Slides = { name: "answer", count: shown.length, shown: report.answers.shown, goTo: turnTo };
  const isBeside = (place: number) => Math.abs(place + 1 - slides.shown) <= 1;
  const contents = shown.map((answer, place) =>
    isBeside(place)
      ? keyed(answer, html`<div ${filledBy((element) => show(report, answer, element), answer)}></div>`)
      : nothing,
  );
  const dots =
    slides.count > MOST_DOTS
      ? html`<span role="status">${slides.shown} of ${slides.count}</span>`
      : slideDots(slides, (slide) => ({ classes: isRight(shown[slide - 1]!) ? "correct" : "wrong" }));
  // Above the answers, whose height differs: so the arrows stay under the finger.
  return [
    slides.count > 1
      ? html`<nav>${slideArrow(slides, "previous")} ${dots} ${slideArrow(slides, "next")}</nav>`
      : nothing,
    slideRow(slides, contents),
  ];
}

function heading({ isAdaptive, member }: ReportState, answer: Answered) {
  const right = isRight(answer);
  return html`<header>
    <span class="verdict ${right ? "right" : ""}">
      <span class="icon ${right ? "icon-checkmark" : "icon-close"}"></span>
      <span class="unseen">${right ? "Right:" : "Wrong:"}</span>
    </span>
    <h3>${isAdaptive ? levelOf(answer) : `${answer.sequence}.`}</h3>
    ${
      answer.keyQuestion && isTeacher(member)
        ? html`<span class="key-question"><span class="icon icon-star"></span>Key question on this concept</span>`
        : nothing
    }
  </header>`;
}

function show(report: ReportState, answer: Answered, place: HTMLElement): void {
  const { stem, response } = asAnswered(answer);
  draw(
    html`<article>
      ${heading(report, answer)}
      <div data-stem>${stem}</div>
      <ul data-response>${response}</ul>
    </article>`,
    place,
  );
  void drawFormulas(place);
}
