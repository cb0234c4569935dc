import { expect, test } from "vitest";
import { answerNext, received } from "../../tests/setup/service";
import { useResponseCache } from "../runtime/cache/cache-hooks";
import { getConceptsWithPoints, getDescendants } from "./catalogue";
import { getModalityDetails, getPracticeByEID } from "./concepts";
import { searchLms } from "./search";

test("the service hears once that the phone app asks, whatever else is asked", async () => {
  const collection = { handle: "ready-for-algebra", creatorId: 3, conceptHandle: "x" };
  await getModalityDetails("MAT.ALG.120", collection);
  await getPracticeByEID({ encodedID: "MAT.ALG.120", collectionHandle: false });
  const [details] = await received("/vbd/get/minimal/modalities/MAT.ALG.120");
  const [practice] = await received("/assessment/api/get/info/test/practice/encodedid/MAT.ALG.120");
  expect(details!.url.split("content=zembraapp")).toHaveLength(2);
  expect(details!.query).toMatchObject({ collectionhandle: "ready-for-algebra", ownedBy: "zembra" });
  expect(practice!.query).toMatchObject({ content: "zembraapp", minimal: "True" });
  expect(practice!.query).not.toHaveProperty("collectionHandle");
});

test("a search text stays one part of the address", async () => {
  const { Artifacts } = await searchLms({
    value: "slope / line?",
    artifactType: "asmtpractice",
    zembraonly: true,
  });
  expect(Artifacts.result.map(({ domain }) => domain?.encodedID)).toEqual(["MAT.ALG.210"]);
});

test("the subject tree is kept on the device, but no refusal", async () => {
  useResponseCache();
  await answerNext("/assessment/api/get/tests/unit/MAT.CAL.100", { status: 11001, times: 2 });
  await expect(getConceptsWithPoints("MAT.CAL.100")).rejects.toMatchObject({ reason: "refused" });
  await expect(getConceptsWithPoints("MAT.CAL.100")).rejects.toMatchObject({ reason: "refused" });
  for (const time of [1, 2]) {
    const { term } = await getDescendants("MAT.ALG");
    expect(term.children, `time ${time}`).toHaveLength(2);
  }
  expect(await received("/vbd/get/info/browseTerm/descendants/MAT.ALG/1")).toHaveLength(1);
});
