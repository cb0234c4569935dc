/*
 * Serves the children of one term in the subject tree: the topics of a branch, or the branches of
 * a subject. The asked term is tried as a branch first and as a subject only afterwards. Both
 * kinds of child carry a count of the practices below them, taken from the sample concepts at each
 * request.
 */
import { Hono } from "hono";
import type { BrowseTerm } from "../../src/content/topics.ts";
import type { ServiceContext } from "../context.ts";
import { errors, refuse, success } from "../replies.ts";
import { branchHandle, concepts, handleOf } from "../samples/concepts.ts";
import { type Branch, subjects, type Topic } from "../samples/subjects.ts";

/** The subject tree, one step at a time. */
export const catalogue = new Hono<ServiceContext>().get(
  "/get/info/browseTerm/descendants/:term/1",
  (context) => {
    // Ids are compared with the upper-cased term as they stand, so they must be in upper case in
    // the samples; handles are raised on both sides.
    const asked = context.req.param("term").toUpperCase();
    const branches = subjects.flatMap((subject) => subject.branches);
    const branch = branches.find(
      (known) => known.id === asked || branchHandle(known).toUpperCase() === asked,
    );
    if (branch) {
      const children = branch.topics.map(topicTerm);
      return success(context, { term: { ...branchTerm(branch), children } satisfies BrowseTerm });
    }
    // The dot keeps to whole id segments: MAT finds MAT.ALG, but would not find an id such as
    // MATH.ALG.
    const children = branches.filter(({ id }) => id.startsWith(`${asked}.`)).map(branchTerm);
    const subject = subjects.find(({ id }) => id === asked);
    if (!subject) return refuse(context, errors.notFound);
    return success(context, {
      term: { encodedID: asked, name: subject.name, children } satisfies BrowseTerm,
    });
  },
);

function branchTerm(branch: Branch): BrowseTerm {
  const { id, name, topics } = branch;
  const handle = branchHandle(branch);
  return { encodedID: id, name, handle, branchInfo: { handle }, ...practicesBelow(topics) };
}

function topicTerm(topic: Topic): BrowseTerm {
  const { id, name } = topic;
  return { encodedID: id, name, handle: handleOf(name), modalityCount: {}, ...practicesBelow([topic]) };
}

function practicesBelow(topics: Topic[]) {
  // Topics are matched as objects, not by id, so a concept must refer to the very topic in the
  // tree; a copy would count as nothing.
  const count = concepts.filter(({ topic, hasPractice }) => hasPractice && topics.includes(topic)).length;
  return { descendantZEMBRAModalityCount: { asmtpractice: { zembra: count } } };
}
