import { field } from "../../../components/field";
import { selectField } from "../../../components/select";
import { switchLine } from "../../../components/switch";
import { COACH_TYPES } from "../../../content/coach";
import { html, nothing } from "../../../platform/markup";
import { saveLine, troubleLine } from "../../save-view";
import { chooseType, saveCoach, turnReminders, typeIn } from "./actions";
import { type Coach, shownType } from "./state";

export const coachSettings = (coach: Coach) =>
  coach.isShown
    ? html`<section id="summerChallenge" class="group" aria-labelledby="coach-title">
        <h4 id="coach-title">Zembra Korvella</h4>
        ${switchLine({ id: "reminderEmails", label: "Reminder emails", isOn: coach.emails, turn: turnReminders })}
        ${troubleLine(coach.reminderNews)}
        <form novalidate @submit=${saveCoach}>
          <h4>Your coach</h4>
          ${field({
            id: "coachName",
            label: "Name",
            value: coach.name,
            complaint: coach.wrong.name,
            onInput: typeIn("name"),
            attributes: { placeholder: "Coach's name", dir: "auto" },
          })}
          ${field({
            id: "coachEmail",
            label: "Email",
            type: "email",
            value: coach.email,
            complaint: coach.wrong.email,
            onInput: typeIn("email"),
            attributes: { placeholder: "Coach's email" },
          })}
          ${selectField({
            id: "coachType",
            label: "Your coach is a",
            options: COACH_TYPES,
            chosen: shownType(coach.type),
            choose: chooseType,
          })}
          ${saveLine("saveCoach", { mayPress: true, news: coach.news })}
        </form>
      </section>`
    : nothing;
