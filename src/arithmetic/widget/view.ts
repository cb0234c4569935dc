/*
 * Builds the widget's whole markup from its state, the measured sizes and the actions. `widget`
 * lays out header, message, sheet, buttons and keyboard, and hands the squares to `grid`. Nothing
 * is kept between calls: a click runs an action, and what it changes shows at the next draw. The
 * ids matter beyond styling, since drawing, focus and scrolling look elements up by them.
 */
import "./widget.css";
import { classMap, html, nothing } from "../../platform/markup";
import { capitalizeFirstLetter, horizontalQuestion } from "../problem";
import type { Sheet } from "../sheet/sheet";
import { grid } from "./grid-view";
import { restartIcon, turnIcon, widgetIcon } from "./icons";
import { isFinished, type Sizes, shownMessage, type Widget } from "./state";

/** What the learner can do. */
export interface Actions {
  /**
   * Gets the position of whichever square was tapped, inactive ones and margins included.
   */
  setFocus(row: number, col: number): void;
  /**
   * The on-screen keys send 48 to 57 for the digits 0 to 9, and 67 for crossing out.
   */
  keyFunction(code: number): void;
  restartQuestion(): void;
  arithmeticInteractiveCheckIt(): void;
  arithmeticInteractiveResponse(): void;
  arithmeticInteractiveTryAnother(): void;
  arithmeticInteractiveResume(): void;
  hideCentralTip(): void;
}

/**
 * Sizes are null until the drawer has measured a sheet, and the grid waits for both. The status
 * paragraph stays empty here because `tellNews` writes its text straight into the element.
 */
export function widget(state: Widget, sizes: Sizes | null, act: Actions) {
  const { phone, hasHeader, sheet } = state;
  const { text, colour } = shownMessage(state);
  // While the card shows, message, sheet and keyboard stay in the markup and just get this class.
  // The keyboard also gets it in landscape.
  const away = state.showsCard ? "away" : "";
  return html`<div class=${classMap({ arithmetic: true, phone, desktop: !phone, scrolled: state.isScrolled })}>
    ${
      hasHeader
        ? html`<div id="interactiveheader">${widgetIcon}<span id="interactiveheadertext">INTERACTIVE</span></div>`
        : nothing
    }
    <p class="unseen" role="status"></p>
    ${state.showsCard && sheet ? card(sheet, act) : nothing}
    <div id="messageContainer" class=${away}>
      <div id="messageBar" class=${text.length > 90 ? "long" : ""} style="background-color:${colour}">${text}</div>
    </div>
    <div id="mobileScrollArea" class=${away}>
      <div id="sumContainer">
        <div id="sum" style=${sizes ? lengths(sizes) : ""}>
          ${sheet && sizes ? grid(sheet, sizes, act.setFocus, horizontalQuestion(sheet.problem, "?")) : nothing}
          ${state.isMissing ? "Data not found." : nothing}
        </div>
        ${
          state.pausedState
            ? html`<div id="pause1Overlay">
                <button type="button" id="resume" class="greenbutton" @click=${act.arithmeticInteractiveResume}>
                  RESUME
                </button>
              </div>`
            : nothing
        }
      </div>
      <div id="bottomContainer">${sheet || state.isMissing ? bottomControls(state, act) : nothing}</div>
    </div>
    <div id="keyboardcontainer" class=${state.isLandscape ? "away" : away}>
      ${sheet && phone ? keyboard(state, sheet, act) : nothing}
    </div>
    ${state.isLandscape ? landscapeNotice : nothing}
  </div>`;
}

/**
 * Passes the sizes on as custom properties, so that the style sheet can work with the same numbers
 * as the drawings in the squares.
 */
const lengths = ({ boxWidth, boxHeight, mainFontSize, widthClip }: Sizes) =>
  `--box-width:${boxWidth}px;--box-height:${boxHeight}px;--digit:${mainFontSize}px;--width-clip:${widthClip}`;

/** A tap anywhere begins. */
function card({ problem }: Sheet, act: Actions) {
  // TRY IT has no handler of its own: its click bubbles up to the container. A second handler on
  // the button would run the action twice.
  return html`<div id="overlay">
    <div id="overlayContainer" @click=${act.hideCentralTip}>
      <div id="centraltip">
        <div id="centraltiptext">
          <p>${capitalizeFirstLetter(problem.operation)} the following numbers.</p>
          <p class="problem">${horizontalQuestion(problem, "?")}</p>
          <button type="button" id="tryit" class="greenbutton">TRY IT</button>
        </div>
      </div>
    </div>
  </div>`;
}

function bottomControls(state: Widget, act: Actions) {
  const { phone, assisted, isMissing } = state;
  // Also false when there is no sheet, which is why a missing problem is dealt with first.
  const finished = isFinished(state);
  // A question that can't be worked must not hold the learner, so there is only NEXT.
  if (isMissing) return assisted ? nothing : nextButton(state, act);
  const tryAnother = html`<button
    type="button"
    id="tryanother"
    class="greenbutton"
    @click=${act.arithmeticInteractiveTryAnother}
  >
    TRY\u00a0ANOTHER
  </button>`;
  // With a sheet on a phone, CHECK IT, NEXT and RESTART are keys of the keyboard. Drawing them
  // here too would put the same id on the page twice.
  if (phone) return assisted && finished ? tryAnother : nothing;
  // Once an unassisted sheet is finished, NEXT takes the place of both RESTART and CHECK IT.
  if (!assisted && finished) return nextButton(state, act);
  return html`
    <button type="button" id="restart" aria-label="Restart" @click=${act.restartQuestion}>${restartIcon}</button>
    ${assisted ? (finished ? tryAnother : nothing) : checkButton("greenbutton", act)}
  `;
}

const checkButton = (classes: string, act: Actions) =>
  html`<button type="button" id="checkit" class=${classes} @click=${act.arithmeticInteractiveCheckIt}>CHECK IT</button>`;

/**
 * Disabled once the answer is handed in, so a second click can't hand it in again. `release` in
 * the widget's interface enables it after a failure.
 */
const nextButton = ({ isHandedIn }: Widget, act: Actions, classes = "greenbutton") =>
  html`<button
    type="button"
    id="next"
    class=${classes}
    ?disabled=${isHandedIn}
    @click=${act.arithmeticInteractiveResponse}
  >
    NEXT
  </button>`;

/** A key that types acts as the finger comes down: of two thumbs, the second is there before the first is gone. */
function typingKey(
  code: number,
  { keyFunction }: Actions,
  look: { classes: string; label: string; content: unknown },
) {
  // A tap fires pointerdown and then a click whose detail is 1, which is ignored, so one tap types
  // one digit. A click from Enter has detail 0 and types here.
  const type = () => keyFunction(code);
  // Enter, or a screen reader, clicks without a finger.
  const click = ({ detail }: MouseEvent) => detail === 0 && type();
  return html`<li>
    <button type="button" class=${look.classes} aria-label=${look.label} @pointerdown=${type} @click=${click}>
      ${look.content}
    </button>
  </li>`;
}

function keyboard(state: Widget, sheet: Sheet, act: Actions) {
  // Half of the digits, in order: `digits(5)` at step 2 gives digit 7 and code 55.
  const digits = (from: number) =>
    [0, 1, 2, 3, 4].map((step) => {
      const digit = from + step;
      const content = html`<span class="off">${digit}</span>`;
      return typingKey(48 + digit, act, { classes: "symbol", label: String(digit), content });
    });
  const { operation } = sheet.problem;
  // The other operations get an inert key in the same place, so the keys after it don't move up.
  const crosses = operation === "subtract" || operation === "divide";
  return html`<ul id="keyboard" aria-label="Keyboard">
    ${digits(0)}
    ${
      state.assisted
        ? html`<li id="disabledButton" class="very-long lastkey disabled"></li>`
        : html`<li class="long">
            ${
              isFinished(state)
                ? nextButton(state, act, "nextkey lastkey")
                : checkButton("checkitkey lastkey", act)
            }
          </li>
          <li class="lastkey disabled"></li>`
    }
    ${digits(5)}
    ${
      crosses
        ? typingKey(67, act, { classes: "crosskey lastkey", label: "Cross out", content: "/" })
        : html`<li class="lastkey disabled"></li>`
    }
    <li class="long">
      <button type="button" class="restartkey lastkey" @click=${act.restartQuestion}>
        ${restartIcon}<span>RESTART</span>
      </button>
    </li>
  </ul>`;
}

/**
 * Depends on no state, so one template serves all draws. `newsFor` is silent in landscape, and the
 * alert role lets a screen reader announce the notice instead.
 */
const landscapeNotice = html`<div id="pauseOverlay" role="alert">
  ${turnIcon}
  <p>Oops! The problem can't display this way. Please switch to portrait orientation.</p>
</div>`;
