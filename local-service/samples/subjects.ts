/*
 * Holds the sample subjects as one nested constant, built once when the module loads. Its fixed
 * parts are written out; the topics of multiples under Arithmetic are made from
 * `topicsOfMultiples`, whose lists of encoded ids become records from id to name with the help of
 * `multiples`. Readers go down from subject to branch, topic and concept, and the encoded id at
 * the bottom is the key by which the standards and the cards of the summer challenge refer to a
 * concept. Nothing here checks those references, so they have to be kept in step by hand.
 */
import { multiples, topicsOfMultiples } from "./multiples.ts";

/**
 * The subject tree: subject, branch, topic, concept. A concept is added by one more entry; its handle, its
 * practice and their ids follow from its id and name.
 */
interface Subject {
  /**
   * Not unique in the tree: "MAT" stands for "Elementary Math" and for "Mathematics". A `find` by
   * this id alone stops at Elementary Math, the first of the two, and a map keyed by it would keep
   * just one of them.
   */
  id: "MAT" | "SCI" | "ELA";
  /**
   * Tells the two subjects under "MAT" apart, which their id can't.
   */
  name: string;
  /**
   * For "MAT" the branches are split over two subjects, the grades in one and fields such as
   * Algebra in the other, so whoever wants them all has to read both lists.
   */
  branches: Branch[];
}

export interface Branch {
  /**
   * Begins with the subject's id, as "MAT.ALG" does with "MAT". The summer samples choose branches
   * by this id, so a change here has to be made there too.
   */
  id: string;
  name: string;
  topics: Topic[];
}

export interface Topic {
  /**
   * In the topics written out below, the branch's id and a number in hundreds. Their concepts take
   * numbers from the same hundred, so "MAT.ALG.210" stands under "MAT.ALG.200". Gaps do no harm:
   * there is no "MAT.ALG.230".
   */
  id: string;
  name: string;
  /** Encoded id to name. */
  concepts: Record<string, string>;
}

/**
 * A concept's name does more than label it, since its handle follows from it: the summer history
 * looks for "Slope of a Line" as "Slope-of-a-Line", so a new name needs the same change there. In
 * the generated topics, a concept for which `multiples` gives 7 is named "Multiples of 7"; each id
 * listed in `topicsOfMultiples` therefore needs its entry in `multiples`, or the name would end in
 * "undefined".
 */
export const subjects: Subject[] = [
  {
    id: "MAT",
    name: "Elementary Math",
    branches: [
      {
        id: "MAT.EM1",
        name: "Grade 1",
        topics: [
          { id: "MAT.EM1.100", name: "Addition", concepts: { "MAT.EM1.110": "Adding Numbers up to 20" } },
        ],
      },
      {
        id: "MAT.EM2",
        name: "Grade 2",
        topics: [{ id: "MAT.EM2.100", name: "Place Value", concepts: { "MAT.EM2.110": "Tens and Ones" } }],
      },
      {
        id: "MAT.EM3",
        name: "Grade 3",
        topics: [
          {
            id: "MAT.EM3.100",
            name: "Multiplication",
            concepts: { "MAT.EM3.110": "Multiplication as Equal Groups" },
          },
        ],
      },
      {
        id: "MAT.EM4",
        name: "Grade 4",
        topics: [
          { id: "MAT.EM4.100", name: "Fractions", concepts: { "MAT.EM4.110": "Equivalent Fractions" } },
        ],
      },
      {
        id: "MAT.EM5",
        name: "Grade 5",
        topics: [
          {
            id: "MAT.EM5.100",
            name: "Decimals",
            concepts: { "MAT.EM5.110": "Adding and Subtracting Decimals" },
          },
        ],
      },
    ],
  },
  {
    id: "MAT",
    name: "Mathematics",
    branches: [
      {
        id: "MAT.ARI",
        name: "Arithmetic",
        topics: [
          {
            id: "MAT.ARI.100",
            name: "Whole Numbers",
            concepts: { "MAT.ARI.110": "Order of Operations", "MAT.ARI.120": "Prime Factorization" },
          },
          ...topicsOfMultiples.map(({ id, name, concepts }) => ({
            id,
            name,
            concepts: Object.fromEntries(
              concepts.map((encodedID) => [encodedID, `Multiples of ${multiples.get(encodedID)}`]),
            ),
          })),
        ],
      },
      {
        id: "MAT.MEA",
        name: "Measurement",
        topics: [
          { id: "MAT.MEA.100", name: "Units", concepts: { "MAT.MEA.110": "Conversion of Metric Units" } },
        ],
      },
      {
        id: "MAT.ALG",
        name: "Algebra",
        topics: [
          {
            id: "MAT.ALG.100",
            name: "Equations and Inequalities",
            concepts: {
              "MAT.ALG.110": "One-Step Equations",
              "MAT.ALG.120": "Two-Step Equations",
              "MAT.ALG.130": "Linear Equations",
              "MAT.ALG.140": "Linear Inequalities",
            },
          },
          {
            id: "MAT.ALG.200",
            name: "Lines and Functions",
            concepts: {
              "MAT.ALG.210": "Slope of a Line",
              "MAT.ALG.220": "Slope-Intercept Form",
              "MAT.ALG.240": "Quadratic Functions",
            },
          },
        ],
      },
      {
        id: "MAT.GEO",
        name: "Geometry",
        topics: [
          {
            id: "MAT.GEO.100",
            name: "Triangles",
            concepts: {
              "MAT.GEO.110": "Area of Triangles",
              "MAT.GEO.120": "Pythagorean Theorem",
            },
          },
        ],
      },
      {
        id: "MAT.PRB",
        name: "Probability",
        topics: [
          { id: "MAT.PRB.100", name: "Chance", concepts: { "MAT.PRB.110": "Probability of Simple Events" } },
        ],
      },
      {
        id: "MAT.STA",
        name: "Statistics",
        topics: [
          {
            id: "MAT.STA.100",
            name: "Describing Data",
            concepts: { "MAT.STA.110": "Mean, Median and Mode" },
          },
        ],
      },
      {
        id: "MAT.TRG",
        name: "Trigonometry",
        topics: [
          {
            id: "MAT.TRG.100",
            name: "Right Triangles",
            concepts: { "MAT.TRG.110": "Sine, Cosine and Tangent" },
          },
        ],
      },
      {
        id: "MAT.ALY",
        name: "Analysis",
        topics: [
          {
            id: "MAT.ALY.100",
            name: "Functions",
            concepts: { "MAT.ALY.110": "Domain and Range of a Function" },
          },
        ],
      },
      {
        id: "MAT.CAL",
        name: "Calculus",
        topics: [{ id: "MAT.CAL.100", name: "Derivatives", concepts: { "MAT.CAL.110": "Power Rule" } }],
      },
    ],
  },
  {
    id: "SCI",
    name: "Science",
    branches: [
      {
        id: "SCI.ESC",
        name: "Earth Science",
        topics: [
          {
            id: "SCI.ESC.100",
            name: "Rocks",
            concepts: { "SCI.ESC.110": "Rock Cycle", "SCI.ESC.120": "Geological Maps" },
          },
        ],
      },
      {
        id: "SCI.LSC",
        name: "Life Science",
        topics: [{ id: "SCI.LSC.100", name: "Ecosystems", concepts: { "SCI.LSC.110": "Food Webs" } }],
      },
      {
        id: "SCI.PSC",
        name: "Physical Science",
        topics: [{ id: "SCI.PSC.100", name: "Matter", concepts: { "SCI.PSC.110": "States of Matter" } }],
      },
      {
        id: "SCI.BIO",
        name: "Biology",
        topics: [
          {
            id: "SCI.BIO.100",
            name: "Cells",
            concepts: { "SCI.BIO.110": "Cell Organelles", "SCI.BIO.120": "Photosynthesis" },
          },
        ],
      },
      {
        id: "SCI.CHE",
        name: "Chemistry",
        topics: [{ id: "SCI.CHE.100", name: "Atoms", concepts: { "SCI.CHE.110": "Isotopes" } }],
      },
      {
        id: "SCI.PHY",
        name: "Physics",
        topics: [
          { id: "SCI.PHY.100", name: "Motion", concepts: { "SCI.PHY.110": "Velocity and Acceleration" } },
        ],
      },
    ],
  },
  {
    id: "ELA",
    name: "English",
    branches: [
      {
        id: "ELA.SPL",
        name: "Spelling",
        topics: [{ id: "ELA.SPL.100", name: "Word Endings", concepts: { "ELA.SPL.110": "Plural Nouns" } }],
      },
    ],
  },
];
