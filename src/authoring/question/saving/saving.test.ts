import { beforeEach, expect, test, vi } from "vitest";
import { fail, reply, sent } from "../../../../tests/setup/held-requests";
import { change, state } from "../store";
import { begin, fill, isUnsaved, publish, save } from "./actions";

beforeEach(() => begin());

/** What a request says, without the fields that a new question always has. */
async function request(number: number) {
  await vi.waitFor(() => expect(sent.length).toBeGreaterThanOrEqual(number));
  const fields = new URLSearchParams(String(sent[number - 1]!.data));
  return { path: sent[number - 1]!.url.split("/api/")[1], fields: Object.fromEntries(fields) };
}
const answered = (number: number, more = {}) =>
  reply(sent[number - 1], 0, { question: { _id: "q", ...more } });

test("while a first save is under way, changes gather for one update", async () => {
  fill({ credits: [{ role: "author", name: "Tess" }] });
  expect(isUnsaved()).toBe(false);
  expect(await save()).toBe("nothing");

  change({ stem: "<p>Why?</p>" });
  const first = save();
  change({ solution: "So." });
  const second = save();
  change({ questionLevel: "hard" });
  expect(save()).toBe(second);
  expect((await request(1)).path).toBe("create/question");
  answered(1, { draft: true });
  await first;
  expect(isUnsaved()).toBe(true);

  const { path, fields } = await request(2);
  expect(path).toBe("update/question/q");
  expect(Object.keys(fields).sort()).toEqual(
    ["level", "questionData", "questionId", "questionTypeName", "submit"].sort(),
  );
  answered(2);
  expect(await second).toBe("saved");
  expect(isUnsaved()).toBe(false);
  expect(state().saving).toMatchObject({ isRunning: false, failure: "" });
  expect(sent).toHaveLength(2);
});

test("what a failed save should have brought goes with the next, and so does the wish for a new revision", async () => {
  change({ stem: "<p>Why?</p>" });
  const published = publish();
  await request(1);
  answered(1, { draft: false });
  await published;

  change({ stem: "<p>Why not?</p>" });
  const failed = save();
  change({ questionLevel: "hard" });
  const next = save();
  expect((await request(2)).fields.newRev).toBe("true");
  fail(sent[1], 500);
  expect(await failed).toBeInstanceOf(Error);
  expect(state().saving.failure).not.toBe("");

  expect((await request(3)).fields).toMatchObject({
    newRev: "true",
    level: "hard",
    questionData: expect.anything(),
  });
  answered(3);
  await next;
  change({ questionLevel: "easy" });
  const last = save();
  expect((await request(4)).fields).not.toHaveProperty("newRev");
  answered(4);
  await last;
});

test("what was taken away is missing in a whole question", async () => {
  begin({ stem: "<p>Why?</p>", grades: ["8"], standards: ["502", "503"] });
  change({ solution: "So." });
  const first = save();
  await request(1);
  answered(1);
  await first;
  change({ grades: [] });
  const next = save();
  expect((await request(2)).fields).toMatchObject({ grades: "", standards: "502,503", level: "medium" });
  answered(2);
  await next;
});

test("a save that ends when another question is open tells nothing about that one", async () => {
  change({ stem: "<p>Why?</p>" });
  const late = save();
  await request(1);
  begin();
  answered(1);
  await late;
  expect(state().question.questionId).toBe("");
});

test("a change whose reply was lost is taken back on the service, too", async () => {
  change({ stem: "<p>Why?</p>" });
  const first = save();
  await request(1);
  answered(1);
  await first;

  change({ stem: "<p>Why not?</p>" });
  const lost = save();
  await request(2);
  fail(sent[1], "dropped");
  await lost;
  change({ stem: "<p>Why?</p>" });
  expect(isUnsaved()).toBe(true);
  save();
  expect((await request(3)).fields).toHaveProperty("questionData");
});
