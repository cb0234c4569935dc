/*
 * Runs the local service and checks over HTTP what it tells about concepts and their practices.
 * The cases follow one answer into the next request, as a page would: a moved id leads to the new
 * concept, its practice and then the practice's test. They rest on the sample data, so changing
 * those ids, handles or resource counts breaks them.
 */
import { expect, test } from "vitest";
import { useLocalService } from "../../tests/setup/visitor.ts";

const local = useLocalService();

test("a concept that has moved names its new id, and its practice is found by the path given for it", async () => {
  // A plain fetch is used because the case needs both the status and the body of a refusal; `ask`
  // gives the bare status number for one, as the later cases show.
  const reply = await fetch(`${local.address()}/vbd/browse/modality/artifact/MAT.ALG.135`);
  const { responseHeader, response } = await reply.json();
  expect(responseHeader.status).toBe(2063);
  const { encodedID } = response.redirectedConcept;
  const visitor = local.visitor();
  const { domain } = await visitor.ask(`/vbd/get/minimal/modalities/${encodedID}?pageSize=1`);
  expect(domain.modalities).toMatchObject([{ creator: "Zembra", artifactType: "asmtpractice" }]);
  // Only the first match is replaced, so the type changes and the handle after it stays whole.
  const perma = domain.modalities[0].perma.replace("asmtpractice", "practice");
  const path = `/assessment/api/get/info/test/${perma}?checkFreeAttempts=True`;
  expect((await visitor.ask(path)).test).toMatchObject({
    handlelc: "linear-equations-practice",
    freeAttempts: true,
  });
});

test("a concept without a practice has resources all the same", async () => {
  const visitor = local.visitor();
  const { results } = await visitor.ask("/vbd/browse/modality/artifact/SCI.ESC.120");
  // The null is part of the check: toMatchObject would not accept a missing key in its place.
  const counts = { asmtpractice: null, lesson: { lesson: 2 }, lecture: { lecture: 1 } };
  expect(results[0].modalityCount).toMatchObject(counts);
  const { domain } = await visitor.ask("/vbd/get/minimal/modalities/SCI.ESC.120");
  expect(domain.modalities[0]).toMatchObject({ artifactType: "lecture" });
  expect(await visitor.ask("get/info/test/practice/encodedid/SCI.ESC.120")).toBe(14006);
});

test("some practices are for members alone", async () => {
  const visitor = local.visitor();
  const practice = "practice/Power-Rule-practice";
  expect((await visitor.ask(`get/info/test/${practice}?checkFreeAttempts=True`)).test.freeAttempts).toBe(
    false,
  );
  // The same start is asked for before and after signing in, so the order shows that membership
  // alone makes the difference.
  expect(await visitor.ask(`start/test/${practice}`, {})).toBe(13029);
  await visitor.signIn();
  expect(await visitor.ask(`start/test/${practice}`, {})).toHaveProperty("testScore");
});
