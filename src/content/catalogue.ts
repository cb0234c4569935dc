/** What a subject and a branch both have. */
interface Written {
  name: string;
  shortname: string;
  description: string | null;
  previewImageUrl: string | null;
  /** "2012-06-08 22:38:20" */
  created: string;
  updated: string;
}

export interface SubjectBranch extends Written {
  /** Not unique: see `branchEncodedID`. */
  id: number;
  subjectID: "MAT" | "SCI" | "ELA";
  /** The code by which the book trade sorts subjects. */
  bisac: string | null;
  subject: Written;
  handle?: string;
}

/** `webroot_url` is missing on pages that load this list alone. */
const picture = (file: string) =>
  file ? new URL(`/preview/${file}`, new URL(globalThis.webroot_url ?? "/", location.href)).href : "";
/**
 * Defaults for the branches and for the subjects that spread them in. A row's extras come after
 * them, so a row lists only the dates in which it differs.
 */
const written = { description: null, created: "2012-06-08 22:38:20", updated: "2013-02-04 21:46:19" };

/**
 * Functions rather than plain objects, because `picture` reads `webroot_url` and the page's
 * address: that happens when the branches are built, not when the module loads.
 */
const subjects = {
  // Shares the shortname "MAT" with mathematics, so the id of Grade 1 is "MAT.EM1".
  grades: () => ({ ...written, name: "Elementary Math", shortname: "MAT", previewImageUrl: "" }),
  maths: () => ({
    ...written,
    name: "Mathematics",
    shortname: "MAT",
    previewImageUrl: picture("translations-rotations-and-reflections.jpg"),
  }),
  science: () => ({
    ...written,
    name: "Science",
    shortname: "SCI",
    previewImageUrl: picture("introduction-to-animals.jpg"),
  }),
  english: () => ({
    name: "English",
    shortname: "ELA",
    description: "English Language Arts",
    previewImageUrl: null,
    created: "2015-04-14 13:07:25.499290",
    updated: "2015-04-14 13:07:25.499310",
  }),
};

type Row = [
  id: number,
  name: string,
  shortname: string,
  subject: keyof typeof subjects,
  bisac: string | null,
  picture: string | null,
  more?: Partial<SubjectBranch>,
];

/**
 * `getAllBranches` keeps this order. The five grades and Arithmetic share the id 16, so a new row
 * needs a shortname that no other row with the same subject code has; otherwise `findBranch` gives
 * the first of the two.
 */
const rows: Row[] = [
  [16, "Grade 1", "EM1", "grades", "MAT004000", ""],
  [16, "Grade 2", "EM2", "grades", "MAT004000", ""],
  [16, "Grade 3", "EM3", "grades", "MAT004000", ""],
  [16, "Grade 4", "EM4", "grades", "MAT004000", ""],
  [16, "Grade 5", "EM5", "grades", "MAT004000", ""],
  [16, "Arithmetic", "ARI", "maths", "MAT004000", "arithmetic.jpg"],
  [17, "Measurement", "MEA", "maths", "MAT020000", "measurement.jpg"],
  [12, "Algebra", "ALG", "maths", "MAT002000", "algebra.jpg"],
  [13, "Geometry", "GEO", "maths", "MAT012000", "geometry.jpg"],
  [19, "Probability", "PRB", "maths", "MAT029000", "probability.jpg"],
  [18, "Statistics", "STA", "maths", "MAT029000", "statistics.jpg"],
  [15, "Trigonometry", "TRG", "maths", "MAT032000", "trigonometry.jpg"],
  [20, "Analysis", "ALY", "maths", "MAT034000", "analyzing-function.jpg", { created: "2012-08-10 19:09:15" }],
  [14, "Calculus", "CAL", "maths", "MAT005000", "calculus.png"],
  [10, "Earth Science", "ESC", "science", "SCI019000", "earthscience.jpg"],
  [11, "Life Science", "LSC", "science", "SCI086000", "lifescience.jpg", { updated: "2013-02-27 19:58:36" }],
  [
    21,
    "Physical Science",
    "PSC",
    "science",
    "SCI013050",
    "physical-science.jpg",
    { created: "2012-12-26 13:36:39", updated: "2013-02-28 15:44:14" },
  ],
  [6, "Biology", "BIO", "science", "SCI008000", "biology.jpg"],
  [7, "Chemistry", "CHE", "science", "SCI013000", "chemistry.jpg", { updated: "2013-02-20 19:40:43" }],
  [9, "Physics", "PHY", "science", "SCI055000", "physics.jpg"],
  [
    85028,
    "Spelling",
    "SPL",
    "english",
    null,
    null,
    { created: "2015-12-21 11:59:13.682424", updated: "2015-12-21 11:59:13.682437", handle: "Spelling" },
  ],
];

function branchOf([id, name, shortname, subjectName, bisac, file, more]: Row): SubjectBranch {
  const subject = subjects[subjectName]();
  // `shortname` is a plain string to the compiler, which can't check this cast: a new subject
  // needs its code added to the union by hand.
  const subjectID = subject.shortname as SubjectBranch["subjectID"];
  const previewImageUrl = file === null ? null : picture(file);
  // Later spreads win: Analysis replaces `created` with its own date and keeps the default
  // `updated`. `subject` comes last, so a row's extras can't replace it.
  return { id, name, shortname, subjectID, bisac, previewImageUrl, ...written, ...more, subject };
}

let branches: SubjectBranch[] | undefined;

/** The branches of all subjects, in the order in which every screen shows them. */
export function getAllBranches(): SubjectBranch[] {
  // Built at the first call and kept, so a `webroot_url` set later no longer changes the pictures.
  // Callers share this one array, and a change that one makes to it reaches the others.
  branches ??= rows.map(branchOf);
  return branches;
}

/** "MAT.ALG": the id that the services take, and with which the ids of a branch's concepts begin. */
export function branchEncodedID({ subjectID, shortname }: SubjectBranch): string {
  return `${subjectID}.${shortname}`;
}

/**
 * Compares the whole id, case included: "MAT.ALG" finds Algebra, while a longer concept id that
 * begins with it gives undefined.
 */
export const findBranch = (encodedID: string): SubjectBranch | undefined =>
  getAllBranches().find((branch) => branchEncodedID(branch) === encodedID);
