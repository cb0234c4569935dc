/*
 * Checks the question builder's calls against a local service: saving and rereading a question,
 * who may change it, rules that can't be worked out, the sample questions, and the handles of
 * renamed quizzes. The tests sign in as members and post forms, and look into the service's own
 * stores where a reply wouldn't show the effect. A refused call comes back from ask as its error
 * code, which is why some results are compared with a number.
 */
import { expect, test } from "vitest";
import type { AuthoredQuestion } from "../../src/assessment/authored/index.ts";
import { encode, useLocalService } from "../../tests/setup/visitor.ts";
import { verdictOn } from "../attempts/attempt.ts";
import { wrongInputOf } from "../questions/mistake.ts";
import { sampleQuestions } from "../samples/questions.ts";

const { visitor, service } = useLocalService();

const signedIn = async (login: string) => {
  const member = visitor();
  await member.signIn(login);
  return member;
};

test("what the question builder saves comes back as it reads it, and goes out with numbers of its own", async () => {
  const ben = await signedIn("ben");
  // The formula holds its variable twice, URL-encoded in the attribute and plain in the text, and
  // both places have to be filled in.
  const formula = `<span class="x-zembra-mathEditor" data-tex="${encodeURIComponent("$x$^2")}">@$$x$^2@$</span>`;
  // In the text, $x$ is a variable, while "$5" is a price and $y$ has no definition; those two
  // must come through unchanged.
  const form = {
    questionTypeName: "fill-in-the-blanks",
    questionData: encode({
      stem: { displayText: `<p>You buy $x$ pens at $5 each. ${formula} @@ANS_SEQ@@ $y$</p>` },
      responseObjects: [{ displayText: "$x$<5", isCorrect: "T", ansSeq: 1 }],
      solution: "<p>$x$</p>",
    }),
    generative: "true",
    questionVariables: encode([{ name: "x", type: "number", ruleType: "const", rules: "3" }]),
    hints: encode(["Take $x$."]),
    level: "hard",
    credits: "author:Ben Hollis:2026-3-5 9:7:3-08:00;source:A: book",
    encodedIDs: "MAT.ALG.130,UGC.1",
    searchTerms: "pens; money",
    submit: "false",
  };
  const { question } = await ben.ask<{ question: AuthoredQuestion }>("create/question", form);
  // The time 9:7:3 at -08:00 is 17:07:03 in UTC. A source's name keeps its own colon, and a search
  // term keeps the blank after the semicolon.
  expect(question).toMatchObject({
    draft: true,
    questionType: { name: "fill-in-the-blanks" },
    hints: ["Take $x$."],
    encodedIDs: ["MAT.ALG.130", "UGC.1"],
    owner: { firstName: "Ben" },
    tags: {
      level: "hard",
      searchTerms: ["pens", " money"],
      credits: [
        { role: "author", name: "Ben Hollis", at: "2026-03-05T17:07:03.000Z" },
        { role: "source", name: "A: book" },
      ],
    },
  });
  const { question: changed } = await ben.ask(`update/question/${question._id}`, {
    level: "easy",
    submit: "true",
  });
  // The second form sends no hints, so this shows that fields left out keep their values.
  expect(changed).toMatchObject({ draft: false, hints: question.hints, tags: { level: "easy" } });

  const shown = await ben.ask("render/questionInstance", { qID: question._id });
  const squared = formula.replace(encodeURIComponent("$x$"), "3").replace("$x$^2", "3^2");
  expect(shown.stem.displayText).toBe(`<p>You buy 3 pens at $5 each. ${squared} @@ANS_SEQ@@ $y$</p>`);
  expect(shown.hints).toEqual(["Take 3."]);
  expect(verdictOn(service().questions.find(shown._id)!, '["3<5"]')?.correct).toBe(true);
});

test("a question belongs to its author and to administrators", async () => {
  const { record } = sampleQuestions[0]!;
  const [ada, ben, cleo] = await Promise.all(["ada", "ben", "cleo"].map(signedIn));
  const change = { hints: encode(["Changed."]) };
  for (const path of ["update", "delete"])
    expect(await ada!.ask(`${path}/question/${record._id}`, change)).toBe(11001);
  // A refusal must also leave the stored record untouched, which the error code alone wouldn't
  // prove.
  expect(service().authored.find(record._id)).toEqual(record);
  expect(await ben!.ask("create/question", { ...change, impersonateMemberID: "1003" })).toBe(11001);

  const { question } = await cleo!.ask("create/question", { ...change, impersonateMemberID: "1002" });
  expect(question.owner.firstName).toBe("Ben");
  // Any signed-in member may copy, and the copy belongs to whoever made it: ada may change it now,
  // and the original's owner may not.
  const { question: copy } = await ada!.ask(`copy/question/${question._id}`, {});
  expect(await ada!.ask(`update/question/${copy._id}`, change)).toHaveProperty("question");
  expect(await ben!.ask(`update/question/${copy._id}`, change)).toBe(11001);
});

test("a rule that fails for some learners is refused, and the question stays as it was", async () => {
  const ben = await signedIn("ben");
  // x can be drawn as 0, and then 1/x has no value, although it works for 1 or 2. One such case is
  // enough for a refusal.
  const variables = [
    { name: "x", ruleType: "random_range", rules: "random(range(0,3,1),[])" },
    { name: "y", ruleType: "rule", rules: "1/x" },
  ];
  const { record } = sampleQuestions[0]!;
  const form = { generative: "true", questionVariables: encode(variables) };
  expect(await ben.ask(`update/question/${record._id}`, form)).toBe(16006);
  expect(service().authored.find(record._id)).toEqual(record);
});

test.each(sampleQuestions.map(({ name, record }) => [name, record._id]))(
  "%s: a sample that can be answered",
  (_, id) => {
    // Numbers can differ from one served question to the next, so a single round could miss a bad
    // draw.
    for (let number = 0; number < 20; number++) {
      const served = service().questions.serve(service().authored.question(id)!);
      expect(JSON.stringify(served.prepared.shown)).not.toMatch(/\$[a-z]+\$/);
      expect(verdictOn(served, served.prepared.rightInput)?.correct).toBe(true);
      // Comparing with false also fails on a missing verdict: the wrong input has to be readable,
      // yet wrong.
      if (served.question.type !== "discussion")
        expect(verdictOn(served, wrongInputOf(served))?.correct).toBe(false);
    }
  },
);

test("a renamed quiz is found by its old names, until another one of its owner's has them", async () => {
  const ben = await signedIn("ben");
  const items = JSON.stringify([{ type: "questionset", encodedID: "MAT.ALG.210", count: 2 }]);
  const { test: first } = await ben.ask("create/test", { title: "Lines", items });
  const called = async (handle: string) =>
    (await ben.ask(`get/detail/test/quiz/${handle}/user:ben`)).test?._id;
  for (const title of ["Slopes", "Planes"]) await ben.ask(`update/test/${first._id}`, { title });
  // The lower-case "slopes" shows that case doesn't matter when a handle is looked up.
  expect(await Promise.all(["Lines", "slopes", "Planes"].map(called))).toEqual(Array(3).fill(first._id));

  const { test: second } = await ben.ask("create/test", { title: "Lines", items });
  expect(second.handle).toBe("Lines");
  // The new quiz takes over just the name it uses; "Slopes" still leads to the first one.
  expect(await Promise.all(["Lines", "Slopes"].map(called))).toEqual([second._id, first._id]);
});
