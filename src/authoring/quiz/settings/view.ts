import { field } from "../../../components/field";
import { selectField } from "../../../components/select";
import { switchLine } from "../../../components/switch";
import { whenReleased } from "../../../platform/gestures/release";
import { html, nothing } from "../../../platform/markup";
import type { BuilderState } from "../state";
import { update } from "../store";
import { chooseUnit, leaveTitle, set } from "./actions";
import { adviceFor, type Complaint } from "./rules";
import { ATTEMPTS, type Settings } from "./state";

export function quizProperties({ settings, showsSettings, feedback }: BuilderState) {
  // The message above the form says what is wrong.
  const isWrong = (id: Complaint["id"]) => feedback.complaints.some((complaint) => complaint.id === id);
  return html`<section class="card quiz-properties" aria-labelledby="quiz-properties">
    <h2 id="quiz-properties">Quiz Properties</h2>
    ${field({
      id: "testTitle",
      label: html`Title <span class="tag">Required</span>`,
      value: settings.title,
      complaint: isWrong("testTitle") && adviceFor(settings.title),
      attributes: { maxlength: 100, placeholder: "New Quiz", dir: "auto", autocomplete: "off" },
      onInput: (title) => set({ title }),
      // A long title takes more lines in the heading above this page, and pushes what is pressed next away.
      onLeave: () => whenReleased(leaveTitle),
    })}
    <button
      type="button"
      class="link-button"
      aria-expanded="${showsSettings}"
      aria-controls="moreSettings"
      @click=${() => update({ showsSettings: !showsSettings })}
    >
      ${showsSettings ? "Fewer settings" : "More settings"}
    </button>
    <div id="moreSettings" class=${showsSettings ? "" : "closed"}>${moreSettings(settings, isWrong)}</div>
  </section>`;
}

function moreSettings(settings: Settings, isWrong: (id: Complaint["id"]) => boolean) {
  const isTimed = settings.timeLimitUnit === "minute";
  return html`${field({
    id: "testDescription",
    label: "Description",
    value: settings.description,
    rows: 3,
    complaint: isWrong("testDescription") && adviceFor(settings.description),
    attributes: { placeholder: "Say something about this quiz...", spellcheck: "false", dir: "auto" },
    onInput: (description) => set({ description }),
  })}
    ${selectField({
      id: "noAttempts",
      label: "Number of Attempts",
      options: attemptsOf(settings),
      chosen: `${settings.noAttempts}`,
      choose: (number) => set({ noAttempts: Number(number) }),
    })}
    <div class="time-limit">
      ${selectField({
        id: "timeLimitUnit",
        label: "Time Limit",
        options: UNITS,
        chosen: settings.timeLimitUnit,
        choose: chooseUnit,
      })}
      ${
        isTimed
          ? field({
              id: "timeLimit",
              label: "Minutes",
              value: settings.timeLimit,
              complaint: isWrong("timeLimit"),
              attributes: { maxlength: 15, inputmode: "numeric", autocomplete: "off" },
              onInput: (text) => set({ timeLimit: text.replace(/\D/g, "") }),
            })
          : nothing
      }
    </div>
    ${switchLine({ id: "hintSwitchEdit", label: "Show Hints", isOn: settings.show_hints, turn: (show_hints) => set({ show_hints }) })}
    ${switchLine({
      id: "solutionSwitchEdit",
      label: html`Show Solution <small class="soft">${SOLUTION}</small>`,
      isOn: settings.solution,
      isDisabled: isTimed,
      turn: (solution) => set({ solution }),
    })}
    ${switchLine({ id: "shuffleSwitchEdit", label: "Shuffle Questions", isOn: settings.shuffle, turn: (shuffle) => set({ shuffle }) })}`;
}

const SOLUTION =
  "Students will have the option to view solution after they answer each question. This option is not available for timed quizzes.";

const UNITS = { minute: "min", unlimited: "unlimited" };

/** The usual numbers of attempts, and this quiz's own where it has another one. */
function attemptsOf({ noAttempts }: Settings): Record<string, string> {
  const numbers = [...new Set([...ATTEMPTS, noAttempts])].sort((one, other) => one - other);
  return Object.fromEntries(numbers.map((number) => [number, number ? `${number}` : "unlimited"]));
}
