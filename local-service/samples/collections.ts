import { branchHandle } from "./concepts.ts";
import { topicsOfMultiples } from "./multiples.ts";
import { subjects } from "./subjects.ts";

/** Concepts in an order of somebody's own, published for all. The search finds what is in one of them. */
export interface Collection {
  handle: string;
  title: string;
  creatorID: number;
  /** The branch that it stands for. */
  canonicalID?: string;
  /** It holds what the branch itself does, so that what learners did there counts in it, too. */
  isWholeBranch?: true;
  topics: CollectionTopic[];
  /** Names of its own for concepts, by their encoded ids. */
  titles?: Record<string, string>;
}

export interface CollectionTopic {
  title: string;
  /** Smaller topics, and the encoded ids of concepts. */
  contains: (CollectionTopic | string)[];
}

/** The member id of the maker, under which the service's own collections stand. */
const makerID = 3;

export const collections: Collection[] = [
  {
    handle: "geometry-in-order",
    title: "Geometry in Order",
    creatorID: makerID,
    canonicalID: "MAT.GEO",
    topics: [
      {
        title: "Triangles",
        contains: ["MAT.GEO.110", { title: "Right Triangles", contains: ["MAT.GEO.120", "MAT.TRG.110"] }],
      },
      { title: "Measuring", contains: ["MAT.MEA.110"] },
    ],
    titles: { "MAT.GEO.120": "Sides of a Right Triangle" },
  },
  {
    handle: "ready-for-algebra",
    title: "Ready for Algebra",
    creatorID: makerID,
    topics: [
      {
        title: "Numbers First",
        contains: [
          { title: "Whole Numbers", contains: ["MAT.ARI.110", "MAT.ARI.120"] },
          { title: "Parts of a Whole", contains: ["MAT.EM4.110", "MAT.EM5.110"] },
        ],
      },
      {
        title: "Equations",
        contains: [
          "MAT.ALG.110",
          "MAT.ALG.120",
          { title: "Lines", contains: ["MAT.ALG.130", "MAT.ALG.210", "MAT.ALG.220"] },
        ],
      },
    ],
    titles: { "MAT.ARI.120": "Numbers Taken Apart", "MAT.ALG.120": "Equations in Two Steps" },
  },
  {
    handle: "more-to-count-on",
    title: "More to Count On",
    creatorID: makerID,
    topics: [
      { title: "First Steps", contains: ["MAT.EM1.110", "MAT.EM2.110", "MAT.EM3.110"] },
      ...topicsOfMultiples.map(({ name, concepts }) => ({ title: name, contains: concepts })),
      { title: "Data and Chance", contains: ["MAT.STA.110", "MAT.PRB.110"] },
      { title: "Functions", contains: ["MAT.ALG.140", "MAT.ALG.240", "MAT.ALY.110", "MAT.CAL.110"] },
    ],
  },
  {
    handle: "the-world-around-us",
    title: "The World Around Us",
    creatorID: makerID,
    topics: [
      { title: "Living Things", contains: ["SCI.BIO.110", "SCI.BIO.120", "SCI.LSC.110"] },
      { title: "Matter and Motion", contains: ["SCI.PSC.110", "SCI.CHE.110", "SCI.PHY.110", "SCI.ESC.110"] },
    ],
  },
  {
    handle: "words-well-written",
    title: "Words Well Written",
    creatorID: makerID,
    topics: [{ title: "Endings", contains: ["ELA.SPL.110"] }],
  },
];

/** The same, and one for each branch that has none among them. */
export const collectionsOfAllBranches: Collection[] = [
  ...subjects
    .flatMap(({ branches }) => branches)
    .filter(({ id }) => !collections.some(({ canonicalID }) => canonicalID === id))
    .map((branch) => ({
      handle: branchHandle(branch).toLowerCase(),
      title: branch.name,
      creatorID: makerID,
      canonicalID: branch.id,
      isWholeBranch: true as const,
      topics: branch.topics.map(({ name, concepts }) => ({ title: name, contains: Object.keys(concepts) })),
    })),
  ...collections,
];
