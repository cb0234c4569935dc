/*
 * Builds the sample assignments of two learners, with due dates counted from the day of the call.
 * Small builders such as practice() and resource() make parts, while withPage(), inCollection()
 * and turnedIn() take a finished part and return a changed copy, so that they can be nested.
 * given() puts parts under a heading, at first for one learner; the last block hands its
 * assignments over to the other. The lookups of concepts, own concepts and collection places
 * expect a hit, so an id that the sample data lacks makes the whole call throw.
 */
import type { AssignedConcept } from "../../src/content/assignments.ts";
import type { TypeCounts } from "../../src/content/concepts.ts";
import { conceptHandle } from "../../src/runtime/address/concept-handle.ts";
import { Collections } from "../content/collections.ts";
import { collections } from "./collections.ts";
import { branchHandle, findConcept, handleOf } from "./concepts.ts";
import { ownConcepts } from "./own-concepts.ts";

/** What a learner handed in. */
export interface TurnedIn {
  /** Percent; missing where nobody scores. */
  score?: number;
  testScoreID?: string;
  /** On the learner's clock: YYYY-MM-DDTHH:MM:SS */
  at: string;
}

/** A practice, a quiz, or anything else to learn from. */
export interface AssignedPart extends Omit<AssignedConcept, "status" | "score"> {
  /**
   * Takes the place of the omitted status and score. A part that did not go through turnedIn() has
   * none.
   */
  turnedIn?: TurnedIn;
}

/** What a teacher gave to a learner. */
export interface Assignment {
  id: number;
  name: string;
  group: string;
  /** The learner's login. */
  learner: string;
  /** YYYY-MM-DD */
  due?: string;
  parts: AssignedPart[];
  /**
   * The assignment stays in the list with this flag instead of being dropped.
   */
  isTakenBack?: boolean;
}

/**
 * given() writes this login into each assignment; those from 601 on get "dora" only afterwards, in
 * the map() that closes the list.
 */
const learner = "ada";
const teacher = "ben";
/**
 * This name and the two below are spelled as in groups.ts. "Writing club" is written out where it
 * is used.
 */
const maths = "Year 9 maths";
const science = "Year 9 science";
const club = "Maths club";

/** About as many as a learner gets in a term, with every kind of resource. */
export const sampleAssignments = (): Assignment[] => [
  given(501, "Lines, step by step", maths, 2, [
    practice("MAT.ALG.130"),
    practice("MAT.ALG.210"),
    quiz("Lines-and-Slopes", "Lines and Slopes"),
    practice("MAT.ALG.220"),
  ]),
  given(502, "before we build: right triangles", maths, -9, [
    turnedIn(practice("MAT.GEO.110"), 92),
    resource("MAT.GEO.120", "lesson", "Why the Squares Add Up"),
    practice("MAT.GEO.120"),
  ]),
  given(503, "What Plants Live On", science, -1, [
    resource("SCI.BIO.120", "lecture", "A Leaf, Close Up"),
    practice("SCI.BIO.120"),
  ]),
  given(504, "Ice, water, steam", science, 0, [
    turnedIn(resource("SCI.PSC.110", "lesson", "Three States of One Thing")),
    withPage(resource("SCI.PSC.110", "simulationint", "Heat a Block of Ice"), "simulations"),
    practice("SCI.PSC.110"),
  ]),
  given(505, "Choose your own way into atoms", science, 1, [study("SCI.CHE.110"), practice("SCI.CHE.110")]),
  given(506, "Mean &amp; median in the news", maths, 5, [
    practice("MAT.STA.110"),
    resource("MAT.STA.110", "rwa", "How Averages Mislead"),
    withPage(resource("MAT.STA.110", "vimbo", "Move the Mean"), "interactive"),
  ]),
  given(518, "Ramps in the schoolyard", maths, 6, [
    ownResource("UGC.BEN.2", "lesson", "How Steep May a Ramp Be?"),
  ]),
  given(507, "Reading for the rock hunt", science, 8, [
    withPage(resource("SCI.ESC.110", "book", "Stones Underfoot"), "books"),
    resource("SCI.ESC.110", "section", "Stones Underfoot, Chapter 2"),
    study("SCI.ESC.110"),
  ]),
  given(508, "Order of operations", maths, 12, [inCollection(practice("MAT.ARI.110"))]),
  given(509, "Prime factors", maths, 15, [inCollection(practice("MAT.ARI.120"))]),
  given(510, "Who eats whom?", science, 19, [study("SCI.LSC.110", { book: 1 }), practice("SCI.LSC.110")]),
  given(511, "Speed and more speed", science, 26, [
    resource("SCI.PHY.110", "enrichment", "From Standstill to Sprint"),
    practice("SCI.PHY.110"),
  ]),
  given(512, "Chances", maths, 33, [practice("MAT.PRB.110")]),
  given(513, "Spelling, for whoever likes", "Writing club", undefined, [practice("ELA.SPL.110")]),
  given(514, "First equations", maths, -30, [
    turnedIn(practice("MAT.ALG.110"), 92),
    turnedIn(practice("MAT.ALG.120"), 92),
  ]),
  given(515, "Inside a cell", science, -21, [
    turnedIn(resource("SCI.BIO.110", "lesson", "Who Does What in a Cell")),
    turnedIn(practice("SCI.BIO.110"), 92),
  ]),
  given(516, "Measuring with metres", maths, -14, [turnedIn(practice("MAT.MEA.110"), 92)]),
  // Taken back, to try out links that still lead to it.
  { ...given(517, "Given to the wrong class", maths, 4, [practice("MAT.CAL.110")]), isTakenBack: true },
  ...[
    given(601, "Right triangles", maths, 3, [practice("MAT.GEO.120")]),
    given(602, "Right triangles, for the club", club, -2, [practice("MAT.GEO.120")]),
    given(603, "How steep is it?", maths, 5, [
      practice("MAT.ALG.210"),
      quiz("Lines-and-Slopes", "Lines and Slopes"),
    ]),
    given(604, "Slopes on the map", club, 5, [turnedIn(practice("MAT.ALG.210"), 60)]),
    given(605, "Ice and steam", maths, -1, [turnedIn(practice("SCI.PSC.110"), 90)]),
  ].map((assignment) => ({ ...assignment, learner: "dora" })),
];

function given(
  id: number,
  name: string,
  group: string,
  dueInDays: number | undefined,
  parts: AssignedPart[],
): Assignment {
  // Compared with undefined, since 0 is a real value here: due today. Without a number, the key is
  // left out altogether, as spreading false adds nothing.
  return { id, name, group, learner, parts, ...(dueInDays !== undefined && { due: dayFromNow(dueInDays) }) };
}

/** By the calendar of this machine. */
function dayFromNow(days: number): string {
  const now = new Date();
  // The local year, month and day go into a UTC date, so that toISOString() gives back the same
  // calendar day in any time zone. Date.UTC also carries over the ends of months: day 30 of a
  // 30-day month plus 5 is day 35, which becomes day 5 of the next.
  const date = new Date(Date.UTC(now.getFullYear(), now.getMonth(), now.getDate() + days));
  return date.toISOString().slice(0, 10);
}

function conceptPart(encodedID: string): Omit<AssignedPart, "type"> {
  const { name, handle, branch } = findConcept(encodedID)!;
  // The first three letters of a branch id are its subject: "MAT.GEO" gives "MAT".
  const branchInfo = { handle: branchHandle(branch), subject: branch.id.slice(0, 3) };
  return { encodedID, name, handle, domains: [{ handle, branchInfo }] };
}

function practice(encodedID: string): AssignedPart {
  // The type is the same as in study(); only the counts tell the two apart.
  return { ...conceptPart(encodedID), type: "domain", zembraModalityCount: { asmtpractice: 1 } };
}

function quiz(handle: string, name: string): AssignedPart {
  return { encodedID: "", name, handle, type: "asmtquiz", login: teacher };
}

/** Something to read, to watch or to try. */
function resource(encodedID: string, type: string, name: string): AssignedPart {
  const concept = conceptPart(encodedID);
  const handle = handleOf(name);
  const contextUrl = `/${type}/${handle}`;
  // The concept is spread first, so that the resource's own name and handle replace the concept's.
  // Those of the concept live on in conceptCollectionTitle and in domains.
  return { ...concept, conceptCollectionTitle: concept.name, name, handle, type, login: teacher, contextUrl };
}

/** The same resource with a page of its own. */
function withPage(part: AssignedPart, folder: string): AssignedPart {
  // The folder need not be the type: a "simulationint" gets "/simulations/Heat-a-Block-of-Ice/".
  return { ...part, contextUrl: `/${folder}/${part.handle}/` };
}

/** A whole concept, which the learner may study in any way. */
function study(encodedID: string, more: TypeCounts = {}): AssignedPart {
  return {
    ...conceptPart(encodedID),
    type: "domain",
    zembraModalityCount: { lesson: 2, lecture: 3, enrichment: 1, rwa: 1, simulationint: 1, ...more },
  };
}

/** Something that the teacher has made, for a concept of their own. */
function ownResource(encodedID: string, type: string, name: string): AssignedPart {
  // Own concepts have a list of their own, which findConcept() doesn't search. The id must match
  // exactly, capitals included.
  const { handle: context, name: conceptName } = ownConcepts.find(
    (concept) => concept.encodedID === encodedID,
  )!;
  const handle = handleOf(name);
  return {
    encodedID,
    name,
    handle,
    type,
    login: teacher,
    contextUrl: `/${type}/${handle}`,
    conceptCollectionTitle: conceptName,
    domains: [{ handle: context, branchInfo: { handle: "own", subject: "UGC" } }],
  };
}

function inCollection(part: AssignedPart): AssignedPart {
  // Where a concept stands in several places, the last one counts. For a concept in none of these
  // collections there is no place, and reading its handle throws.
  const place = new Collections(collections).placesOf(part.encodedID).at(-1)!;
  return {
    ...part,
    collectionHandle: place.collectionHandle,
    collectionCreatorID: place.collectionCreatorID,
    conceptCollectionHandle: conceptHandle(place.collectionHandle, place.conceptCollectionAbsoluteHandle),
    conceptCollectionTitle: place.conceptCollectionTitle,
  };
}

function turnedIn(part: AssignedPart, score?: number): AssignedPart {
  // Three days ago, whatever the due date: what was due nine days ago is six days late, and what
  // was due yesterday is in time.
  return { ...part, turnedIn: { score, at: `${dayFromNow(-3)}T16:30:00` } };
}
