import { REQUIRED } from "../kinds/complaint";
import type { VariableDraft } from "./rules";

export interface Complaint {
  field: keyof VariableDraft;
  message: string;
}

const NAME =
  "Incorrect format. Variable name should begin with alphabet and can contain alphabets and numbers only.";
const WHOLE = "Only integers are allowed";
const MIXED = "Incorrect format. List contains mixed data types";
const RANGE = "Range values are incorrect";

/** What is wrong with a variable, as far as its author's words show it. The rule itself is the service's to judge. */
export function complaintsAbout(draft: VariableDraft): Complaint[] {
  const asked = {
    const: ["constant"],
    random_list: ["list"],
    random_range: ["from", "to", "interval"],
    rule: ["rule"],
  } as const;
  const fields = ["name", ...asked[draft.ruleType]] as const;
  const range = ["from", "to", "interval"] as const;
  return [
    ...fields.filter((field) => !draft[field].trim()).map((field) => ({ field, message: REQUIRED })),
    ...(/^[a-z][a-z0-9]*$/i.test(draft.name) ? [] : [{ field: "name" as const, message: NAME }]),
    ...(draft.ruleType === "random_list" && !isOfOneKind(draft.list.split(","))
      ? [{ field: "list" as const, message: MIXED }]
      : []),
    ...(draft.ruleType === "random_range"
      ? [
          ...range
            .filter((field) => !Number.isInteger(Number.parseFloat(draft[field])))
            .map((field) => ({ field, message: WHOLE })),
          ...(isRange(draft) ? [] : range.map((field) => ({ field, message: RANGE }))),
        ]
      : []),
  ];
}

/** Whether all items are numbers, or none is. */
function isOfOneKind(items: string[]): boolean {
  const isNumber = (text: string) =>
    Number.isFinite(Number.parseFloat(text)) && Number.isFinite(Number(text));
  return items.every((item) => item.trim() && isNumber(item) === isNumber(items[0]!));
}

function isRange(draft: VariableDraft): boolean {
  const [from, to, interval] = [draft.from, draft.to, draft.interval].map(Number.parseFloat) as [
    number,
    number,
    number,
  ];
  const distance = to - from;
  return interval !== 0 && distance * interval >= 0 && Math.abs(interval) <= Math.abs(distance);
}

const ROUNDED = "Warning! Floating point values with precision > 6 will be rounded to 6 decimal points.!";

/** A warning about the values, which can be saved all the same. */
export function warningAbout({ ruleType, constant, list }: VariableDraft): string {
  const values = { const: [constant], random_list: list.split(",") }[ruleType as string] ?? [];
  return values.some((value) => /\d\.\d{7}/.test(value)) ? ROUNDED : "";
}
