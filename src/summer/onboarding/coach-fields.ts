import { field } from "../../components/field";
import { selectField } from "../../components/select";
import { COACH_TYPES } from "../../content/coach";
import { html } from "../../platform/markup";
import type { Onboarding } from "./state";

type Coach = Pick<Onboarding, "name" | "email" | "type" | "wrong">;

interface Actions {
  change(part: Partial<Coach>): void;
  /** Runs when a field loses the focus. */
  check(field: "name" | "email"): void;
}

/** Who is to look after the member. */
export function coachFields({ name, email, type, wrong }: Coach, { change, check }: Actions) {
  return html`${field({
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
    ${selectField({
      id: "coachType",
      label: "Your coach is a",
      options: COACH_TYPES,
      chosen: type,
      choose: (type) => change({ type }),
    })}`;
}
