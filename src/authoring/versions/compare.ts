/** What an author writes, in the fields in which the service gets it. */
export type Form = Record<string, unknown>;

export interface Versions {
  /** The form as the service gave it last, and as it gives it now. */
  given: Form;
  now: Form;
  /** The form on this page, with and without the author's changes. */
  here: Form;
  untouched: Form;
  /** What this page has sent without hearing whether it arrived. */
  unheard: Form[];
}

/** Fields that only make sense together. */
export interface Part {
  /** What its author calls it, as "hints". */
  what: string;
  fields: string[];
}

/**
 * What has been stored from another page or device since this one heard of it last. Parts that the author hasn't
 * changed here are taken over; on the others, the two disagree.
 */
export function changedElsewhere<P extends Part>(
  parts: P[],
  { given, now, here, untouched, unheard }: Versions,
): { taken: P[]; disputed: P[] } {
  const changed = parts.filter(({ fields }) =>
    fields.some(
      (name) =>
        now[name] !== given[name] &&
        now[name] !== here[name] &&
        !unheard.some((form) => form[name] === now[name]),
    ),
  );
  const isUntouched = ({ fields }: P) => fields.every((name) => here[name] === untouched[name]);
  return {
    taken: changed.filter(isUntouched),
    disputed: changed.filter((part) => !isUntouched(part)),
  };
}
