/*
 * Plays replies of the service to `getPracticeHomeUrl` and checks the path built from them, or the
 * failure passed on.
 */
import { expect, test } from "vitest";
import { answerNext } from "../../../tests/setup/service";
import { getPracticeHomeUrl } from "./practice-home";

test("the site's path of a concept's practice stays on the site", async () => {
  const path = "/vbd/get/minimal/modalities/MAT.ALG.130";
  // The quiz comes first, so a path made from the first entry would be wrong.
  const modalities = [
    { artifactType: "asmtquiz", perma: "/quiz/x" },
    { artifactType: "asmtpractice", perma: "/practice/lines-practice/" },
  ];
  // Without a branch the path must still start with a single "/".
  const domains = [
    { handle: "lines", branchInfo: { handle: "Algebra" }, modalities },
    { handle: "lines", modalities },
  ];
  const find = () =>
    new Promise((success, error) => getPracticeHomeUrl({ encodedID: "MAT.ALG.130", success, error }));

  for (const domain of domains) await answerNext(path, { response: { domain } });
  expect(await find()).toBe("/algebra/lines/practice/lines-practice/");
  expect(await find()).toBe("/lines/practice/lines-practice/");
  // Any status but 0 hands the whole reply to `error`.
  await answerNext(path, { status: 11009 });
  await expect(find()).rejects.toMatchObject({ responseHeader: { status: 11009 } });
});
