/** Sample replies of the taxonomy service, for pages that are shown without one. */
const WRITTEN = { created: "2012-06-08 22:38:20", description: null, updated: "2013-02-04 21:46:19" };

/**
 * Branches are built with this too, so a change here alters both replies. It takes the pair as one
 * argument, which lets `map` pass it rows directly.
 */
const subjectOf = ([name, shortname]: readonly [string, string]) => ({
  ...WRITTEN,
  name,
  shortname,
  previewImageUrl: null,
});

/**
 * Kept apart from the list because each branch nests it as its subject.
 */
const MATHEMATICS = ["Mathematics", "MAT"] as const;
const SUBJECTS = [
  MATHEMATICS,
  ["Science", "SCI"],
  ["English", "ELA"],
  ["Social Science", "SOC"],
  ["Technology", "TEC"],
] as const;

/** Name, short name and BISAC code. */
const BRANCHES = [
  ["Arithmetic", "ARI", "MAT004000"],
  ["Measurement", "MEA", "MAT020000"],
  ["Algebra", "ALG", "MAT002000"],
  ["Geometry", "GEO", "MAT012000"],
  ["Probability", "PRB", "MAT029000"],
  ["Statistics", "STA", "MAT029000"],
  ["Trigonometry", "TRG", "MAT032000"],
  ["Analysis", "ALY", "MAT034000"],
  ["Calculus", "CAL", "MAT005000"],
] as const;

/**
 * The reply comes as JSON text that the caller has to parse. It reads as one complete page: five
 * subjects give limit 5, offset 0 and total 5.
 */
function sampleReply(name: string, list: object[]): string {
  console.log(`taxonomy: the sample ${name}`);
  const response = { [name]: list, limit: list.length, offset: 0, total: list.length };
  return JSON.stringify({ responseHeader: { QTime: 1, status: 0 }, response });
}

export const subject = {
  getInfo: (): string => sampleReply("subjects", SUBJECTS.map(subjectOf)),
};

export const branch = {
  // `subjectID` is written out by hand and has to match the short name in `MATHEMATICS`.
  getInfo: (): string =>
    sampleReply(
      "branches",
      BRANCHES.map(([name, shortname, bisac]) => ({
        ...subjectOf([name, shortname]),
        bisac,
        subject: subjectOf(MATHEMATICS),
        subjectID: "MAT",
      })),
    ),
};
