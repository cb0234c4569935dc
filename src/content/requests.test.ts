/*
 * Checks the addresses that the content requests build and which replies the device keeps.
 * `received` gives the requests that reached a path, and `answerNext` sets the reply to the next
 * one there. The last test depends on its order: each prepared answer must be used up by the call
 * right after it.
 */
import { expect, test } from "vitest";
import { answerNext, received } from "../../tests/setup/service";
import { useResponseCache } from "../runtime/cache/cache-hooks";
import { getModalityDetails, getPracticeByEID } from "./concepts";
import { searchLms } from "./search";
import { browseStandards } from "./standards";
import { getConceptsWithPoints, getDescendants } from "./topics";

test("the service hears once that the phone app asks, whatever else is asked", async () => {
  const collection = { handle: "ready-for-algebra", creatorId: 3, conceptHandle: "x" };
  await getModalityDetails("MAT.ALG.120", collection);
  await getPracticeByEID({ encodedID: "MAT.ALG.120", collectionHandle: false });
  const [details] = await received("/vbd/get/minimal/modalities/MAT.ALG.120");
  const [practice] = await received("/assessment/api/get/info/test/practice/encodedid/MAT.ALG.120");
  // Splitting gives two parts only if the marker occurs exactly once: none would give one part, a
  // repeat three.
  expect(details!.url.split("content=zembraapp")).toHaveLength(2);
  expect(details!.query).toMatchObject({ collectionhandle: "ready-for-algebra", ownedBy: "zembra" });
  expect(practice!.query).toMatchObject({ content: "zembraapp", minimal: "True" });
  expect(practice!.query).not.toHaveProperty("collectionHandle");
});

test("a search text stays one part of the address", async () => {
  // Unencoded, the slash would add a path segment and the question mark would begin the query.
  const { Artifacts } = await searchLms({
    value: "slope / line?",
    artifactType: "asmtpractice",
    zembraonly: true,
  });
  expect(Artifacts.result.map(({ domain }) => domain?.encodedID)).toEqual(["MAT.ALG.210"]);
});

test("the subject tree and found standards are kept on the device, but no refusal", async () => {
  useResponseCache();
  // The refused topic lies in region "MAT.CAL", so it can't disturb "MAT.ALG", which must be empty
  // below.
  const [topics, topic] = ["/vbd/get/info/browseTerm/descendants/MAT.ALG/1", "MAT.CAL.100"];
  await answerNext(`/assessment/api/get/tests/unit/${topic}`, { status: 11001 });
  await expect(getConceptsWithPoints(topic).reply).rejects.toMatchObject({ reason: "refused" });
  expect(await getConceptsWithPoints(topic).kept).toBeNull();
  const standards = () => browseStandards({ title: "equa" }, { isKept: true });
  await answerNext("/vbd/browse/standards", { status: 11001 });
  await expect(standards()).rejects.toMatchObject({ reason: "refused" });
  // Same search as the refused one: a kept refusal would come back here instead of standards.
  expect((await standards()).standards).not.toEqual([]);

  const first = getDescendants("MAT.ALG");
  expect(await first.kept).toBeNull();
  const { term } = await first.reply;
  expect(term.children).toHaveLength(2);
  // An answer without children tells the fresh reply from the kept one, which still has two.
  await answerNext(topics, { response: { term: { ...term, children: [] } } });
  const second = getDescendants("MAT.ALG");
  expect(await second.kept).toEqual({ term });
  expect((await second.reply).term.children).toEqual([]);
});
