import type { BrowseTerm } from "../../content/topics";

/** The topics of a subject in which there is something to practise. */
export function topicsOf({ children = [] }: BrowseTerm): BrowseTerm[] {
  return children.filter(({ descendantZEMBRAModalityCount, modalityCount }) => {
    const below = Object.values(descendantZEMBRAModalityCount?.asmtpractice ?? {});
    return below.some((count) => count > 0) || "asmtpractice" in (modalityCount ?? {});
  });
}
