/*
 * Runs the form for a credit: opening, writing, keeping, closing and removing. The form's draft
 * lives in the builder's state beside the question, whose credits change just when a draft is
 * accepted or a credit removed.
 */
import type { Credit } from "../../../assessment/authored";
import { change, state, update } from "../store";
import { withChangedCredit, withCredit } from "./list";
import { type CreditForm, complaintAbout, newCredit } from "./state";

const focus = (id: string) => document.getElementById(id)?.focus();

function open(creditForm: CreditForm): void {
  update({ creditForm });
  focus("creditName");
}

export const openNewCredit = (): void => open(newCredit);
/**
 * The original goes along as before, by which keepCredit finds the entry to replace.
 */
export const editCredit = (credit: Credit): void => open({ ...newCredit, ...credit, before: credit });

export const write = (fields: Partial<CreditForm>): void =>
  update({ creditForm: { ...state().creditForm!, ...fields, complaint: "" } });

export function closeCredit(): void {
  update({ creditForm: null });
  focus("addCredit");
}

export function keepCredit(event: Event): void {
  event.preventDefault();
  const form = state().creditForm!;
  const { before, role } = form;
  const { credits } = state().question;
  const credit = { role, name: form.name.trim() };
  const refused = complaintAbout(form);
  // Null means refused, either by the form's own check or because the list holds the same credit
  // already.
  const changed = refused
    ? null
    : before
      ? withChangedCredit(credits, before, credit)
      : withCredit(credits, credit);
  if (changed) {
    closeCredit();
    change({ credits: changed });
    return;
  }
  const twice = before ? "This Attribution already exists!!!" : "This Attribution is already added!!!";
  open({ ...form, complaint: refused || twice });
}

export function removeCredit(credit: Credit): void {
  // Compares by identity, so the credit must be the very object from the list; a copy would remove
  // nothing.
  change({ credits: state().question.credits.filter((one) => one !== credit) });
  focus("addCredit");
}
