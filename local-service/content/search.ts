/*
 * Answers searches over the sample concepts and the quizzes in the request's stores. What was
 * typed goes through `matches`, which compares it with a name word by word. The main search turns
 * a matching concept into a domain hit, a practice hit or both, adds quizzes, cuts one page out of
 * the list and, where nothing was found, offers a similar word. Hints and a member's own concepts
 * use the same matching, but return one short list without paging.
 */
import { Hono } from "hono";
import type { TypeCounts } from "../../src/content/concepts.ts";
import type { Hint, SearchHit, SearchResult } from "../../src/content/search.ts";
import type { ServiceContext } from "../context.ts";
import { signedIn } from "../members/session.ts";
import { pageOf } from "../paging.ts";
import { success } from "../replies.ts";
import { branchHandle, type Concept, concepts } from "../samples/concepts.ts";
import { ownConcepts } from "../samples/own-concepts.ts";
import type { Collections } from "./collections.ts";
import { domainOf } from "./domain.ts";

/** Finds concepts by their names, and quizzes by their titles. */
export const search = new Hono<ServiceContext>()
  .get("/search/direct/modality/minimal/:types/:text", (context) => {
    const text = context.req.param("text");
    const types = context.req.param("types").split(",");
    const { tests, collections } = context.var.service;
    const hits: SearchHit[] = [];
    const isWanted = wanted(collections, context.req.query("filters"));
    for (const concept of concepts.filter((one) => matches(one.name, text) && isWanted(one))) {
      const practice = tests.ofConcept(concept.encodedID);
      const hit = { domain: searchDomain(concept), collections: collections.placesOf(concept.encodedID) };
      if (types.includes("domain")) hits.push({ artifactType: "domain", handle: concept.handle, ...hit });
      // Asking for practices isn't enough: a concept for which `tests` has none adds no such hit.
      if (types.includes("asmtpractice") && practice) {
        hits.push({ artifactType: "asmtpractice", handle: practice.handle, title: practice.title, ...hit });
      }
    }
    // Quizzes are matched by title alone. `filters` doesn't narrow them, and their hits carry no
    // collections.
    if (types.includes("asmtquiz") && context.req.query("zembraonly") !== "true") {
      const quizzes = tests.all().filter(({ type, title }) => type === "quiz" && matches(title, text));
      for (const { handle, title } of quizzes) {
        hits.push({ artifactType: "asmtquiz", handle, title, collections: [] });
      }
    }
    const { items, total } = pageOf(context, hits, 10);
    // Looks at all hits, not at the page cut from them, so a page past the end brings no
    // suggestion.
    const other = hits.length === 0 ? nearestWord(text) : undefined;
    return success(context, {
      Artifacts: {
        total,
        result: items,
        ...(other && { suggestions: { [text.trim().toLowerCase()]: [other] } }),
      },
    } satisfies SearchResult);
  })
  .get("/search/hints/:type/title/:text", (context) => {
    const found = concepts.filter(({ name }) => matches(name, context.req.param("text")));
    const hits: Hint[] = found.slice(0, 10).map(({ encodedID, name }) => {
      const places = context.var.service.collections.placesOf(encodedID);
      const titles = places.map(({ conceptCollectionTitle }) => conceptCollectionTitle);
      return { encodedID, title: name, cctitles: titles.length > 0 ? titles : undefined };
    });
    return success(context, { hits });
  })
  .get("/search/my/pseudodomain/:text", (context) => {
    const login = signedIn(context)?.login;
    // Signed-out visitors aren't refused: `login` is then undefined and is compared with the
    // owners as it is.
    const found = ownConcepts.filter(
      ({ owner, name }) => owner === login && matches(name, context.req.param("text")),
    );
    // A missing, zero or unreadable `pageSize` means 10.
    return success(context, { result: found.slice(0, Number(context.req.query("pageSize")) || 10) });
  });

/**
 * Reads filters such as "chandles,c|algebra|3;chandles,c|biology|3". A subject's own collection holds all its concepts.
 */
function wanted(collections: Collections, filters = ""): (concept: Concept) => boolean {
  // Only the second part of a filter counts: the example above gives ["algebra", "biology"]. One
  // such handle is enough for a concept to pass.
  const handles = filters.split(";").map((filter) => filter.split("|")[1]);
  return ({ encodedID, branch }) =>
    !filters ||
    handles.includes(branchHandle(branch).toLowerCase()) ||
    collections.placesOf(encodedID).some(({ collectionHandle }) => handles.includes(collectionHandle));
}

function searchDomain(concept: Concept) {
  const modalityCount: TypeCounts = concept.hasPractice ? { asmtpractice: 1 } : {};
  return { ...domainOf(concept), modalityCount };
}

/**
 * "Ratios & Rates (3D)" becomes ["ratios", "rates", "3d"]. Without any letter or digit `match`
 * gives null, hence the empty list.
 */
const wordsOf = (text: string) => text.toLowerCase().match(/[\p{L}\p{N}]+/gu) ?? [];

/** Each word that was typed begins one of the name's. */
export function matches(name: string, text: string): boolean {
  const typed = wordsOf(text);
  // "theo pyth" finds "Pythagorean Theorem", as order doesn't matter, but "agorean" doesn't. The
  // length check is needed because `every` is true of an empty list: blank text would match all
  // names.
  return typed.length > 0 && typed.every((part) => wordsOf(name).some((word) => word.startsWith(part)));
}

/** Guesses what a misspelt word should be: the word of a concept's name that shares most pairs of letters with it. */
function nearestWord(text: string): string | undefined {
  const pairs = pairsOf(text.toLowerCase());
  // Dividing by the word's length keeps long words from winning just by having more pairs. For
  // "algbra", the word "algebra" shares al, lg, br and ra: 4 / 7 is about 0.57, above the 0.4
  // needed below.
  const shared = (word: string) => pairsOf(word).filter((pair) => pairs.includes(pair)).length / word.length;
  const words = concepts.flatMap(({ name }) => wordsOf(name)).filter((word) => word.length > 3);
  // The sort is stable, so of equally near words the one that comes first among the concepts wins.
  const [nearest] = words.toSorted((one, other) => shared(other) - shared(one));
  return nearest && shared(nearest) >= 0.4 ? nearest : undefined;
}

/**
 * "area" gives ar, re and ea; a single letter gives no pairs.
 */
const pairsOf = (word: string) =>
  Array.from({ length: word.length - 1 }, (_, place) => word.slice(place, place + 2));
