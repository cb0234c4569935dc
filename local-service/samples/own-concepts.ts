import type { OwnConcept } from "../../src/content/collections.ts";

/** Concepts that members have made for themselves. */
export const ownConcepts: (OwnConcept & { owner: string; handle: string })[] = [
  {
    owner: "ben",
    encodedID: "UGC.BEN.1",
    name: "Fractions",
    handle: "fractions",
    contains: { title: "My Book" },
  },
  { owner: "ben", encodedID: "UGC.BEN.2", name: "Slopes & Ramps", handle: "slopes-ramps" },
  {
    owner: "cleo",
    encodedID: "UGC.CLEO.1",
    name: "Slope in the Mountains",
    handle: "slope-in-the-mountains",
  },
];
