/*
 * Turns short descriptions of questions into full authored records, all by one teacher and with
 * one time of writing. Each sample gives what sets it apart, with right(), wrong() and inOrder()
 * for its answers and range() and rule() for its variables. recordOf() then adds what the records
 * share and fills in what a sample leaves out. The result pairs each name with its record and is
 * built once, when the module loads.
 */
import type { AuthoredQuestion, QuestionVariable } from "../../src/assessment/authored/index.ts";
import type { AuthoredOption } from "../../src/assessment/records.ts";
import { objectId } from "../ids.ts";
import { nodesOf } from "../questions/authored-form.ts";
import { columns } from "../questions/figures.ts";
import { formula } from "../questions/markup.ts";
import { sampleMembers } from "./members.ts";
import { muddle } from "./muddled-text.ts";

/**
 * Picked by position: a member put in before the second one would change the author of all
 * questions.
 */
const { id: uID, firstName, lastName } = sampleMembers[1]!;
const written = "2026-09-01T08:30:00.000Z";

interface Sample {
  /**
   * The record's _id is made from it, so two samples must not share a name.
   */
  name: string;
  /**
   * Taken from the record's own type, so that a question type unknown there doesn't compile.
   */
  type: NonNullable<AuthoredQuestion["questionType"]>["name"];
  concept: string;
  stem: string;
  /**
   * The discussion has no right one: both of its options are marked "F".
   */
  answers: AuthoredOption[];
  solution: string;
  hints?: string[];
  variables?: QuestionVariable[];
  isShuffled?: boolean;
}

/**
 * The mark is the text "T" or "F", not a boolean. Both are truthy, so code that reads it has to
 * compare the letter.
 */
const right = (displayText: string, more: AuthoredOption = {}): AuthoredOption => ({
  displayText,
  isCorrect: "T",
  ...more,
});
const wrong = (displayText: string, more: AuthoredOption = {}): AuthoredOption => ({
  displayText,
  isCorrect: "F",
  ...more,
});
/**
 * Numbers copies of the options from 1, in the order in which they are written. The drag-and-drop
 * sample sets displayOrder by hand instead, because its answers are listed by category: "dog" is
 * written first but has place 3.
 */
const inOrder = (options: AuthoredOption[]) =>
  options.map((option, index) => ({ ...option, displayOrder: index + 1 }));

/**
 * range("x", 3, 12) gives the rule "random(range(3,12,1),[])".
 */
const range = (name: string, from: number, to: number): QuestionVariable => ({
  name,
  ruleType: "random_range",
  rules: `random(range(${from},${to},1),[])`,
});
/**
 * Inside a rule the variable is a bare x, not $x$. With x at 3, square is 9, double is 6 and next
 * is 10. The range of that sample starts at 3, which keeps its four options apart: at 2, square
 * and double would both be 4.
 */
const rule = (name: string, rules: string): QuestionVariable => ({ name, ruleType: "rule", rules });

/** What the teacher has written: one question of each type that needs no tool of its own, and some to try out more. */
const samples: Sample[] = [
  {
    name: "Multiple choice, with variables",
    type: "multiple-choice",
    concept: "MAT.ALG.240",
    stem: `<p>What is ${formula("$x$^2")}?</p>`,
    answers: inOrder([
      right("<p>$square$</p>", { feedback: "<p>Yes: $x$ times $x$.</p>" }),
      wrong("<p>$double$</p>", { feedback: "<p>That is 2 times $x$.</p>" }),
      wrong("<p>$next$</p>"),
      wrong("<p>$x$</p>"),
    ]),
    solution: `<p>${formula("$x$^2=$x$\\cdot $x$")}, which is $square$.</p>`,
    hints: ["<p>Multiply $x$ by itself.</p>"],
    variables: [range("x", 3, 12), rule("square", "x^2"), rule("double", "2*x"), rule("next", "x^2+1")],
    isShuffled: true,
  },
  {
    name: "Short answer, with variables",
    type: "short-answer",
    concept: "MAT.EM3.110",
    stem: "<p>You buy $x$ pens at $5 each. How many dollars do you pay?</p>",
    answers: [
      right("$total$", {
        variations: ["$$total$", "$total$ dollars"],
        feedback: "<p>Well counted.</p>",
        feedbackWrong: "<p>Each of the $x$ pens costs $5.</p>",
      }),
    ],
    solution: "<p>$x$ times 5 is $total$.</p>",
    hints: ["<p>What would two pens cost?</p>"],
    variables: [range("x", 3, 9), rule("total", "x*5")],
  },
  {
    name: "Select all that apply",
    type: "select-all-that-apply",
    concept: "MAT.EM4.110",
    stem: "<p>Which fractions are worth one half?</p>",
    answers: inOrder([
      right(`<p>${formula("\\frac{2}{4}")}</p>`),
      wrong(`<p>${formula("\\frac{2}{3}")}</p>`),
      right(`<p>${formula("\\frac{5}{10}")}</p>`),
      wrong(`<p>${formula("\\frac{3}{5}")}</p>`),
    ]),
    solution: "<p>The lower number is twice the upper one.</p>",
  },
  {
    name: "True or false",
    type: "true-false",
    concept: "SCI.PSC.110",
    stem: "<p>Ice floats on water.</p>",
    answers: [right("TRUE", { feedback: "<p>Water grows when it freezes.</p>" }), wrong("FALSE")],
    solution:
      "<p>The same amount of water takes more room as ice, so that it is lighter than what it pushes away.</p>",
  },
  {
    name: "Discussion",
    type: "discussion",
    concept: "SCI.LSC.110",
    stem: "<p>Should wolves come back to a forest near you?</p>",
    answers: [
      wrong("<p>Yes</p>", { feedback: "<p>What would the deer do then, and what the young trees?</p>" }),
      wrong("<p>No</p>", { feedback: "<p>Who else could keep the number of deer in hand?</p>" }),
    ],
    solution: "<p>There are good reasons on both sides.</p>",
  },
  {
    name: "Fill in the blanks",
    type: "fill-in-the-blanks",
    concept: "SCI.PSC.110",
    stem: "<p>The cat sat on the @@ANS_SEQ@@. When a is less than b, one writes @@ANS_SEQ@@.</p>",
    answers: [
      right("mat", { ansSeq: 1, variations: ["rug"], feedbackWrong: "<p>It rhymes.</p>" }),
      right("a<b", { ansSeq: 2 }),
    ],
    solution: "<p>The open side of the sign is turned to the greater number.</p>",
  },
  {
    name: "Highlight the words",
    type: "highlight-the-words",
    concept: "SCI.CHE.110",
    stem: "<p>Find what plants take in.</p><p>Leaves use @@ANS_SEQ@@ and @@ANS_SEQ@@ to make sugar and oxygen.</p>",
    answers: [
      right("H<sub>2</sub>O", { ansSeq: 1, wordsTolerance: 0, feedback: "<p>Through the roots.</p>" }),
      right("CO<sub>2</sub>", { ansSeq: 2, wordsTolerance: 0, feedback: "<p>Out of the air.</p>" }),
    ],
    solution: "<p>Water comes from the ground, carbon dioxide from the air.</p>",
  },
  {
    name: "Drag and drop",
    type: "drag-and-drop",
    concept: "SCI.LSC.110",
    stem: `<p>Sort the animals: ${Array(5).fill("@@ANS_SEQ@@").join(" ")}</p>`,
    answers: [
      right("dog", { category: "Mammals", ansSeq: 3, displayOrder: 3, feedback: "<p>They feed milk.</p>" }),
      right("cat", { category: "Mammals", ansSeq: 5, displayOrder: 5 }),
      right("owl", { category: "Birds", ansSeq: 2, displayOrder: 2 }),
      right("eagle", { category: "Birds", ansSeq: 4, displayOrder: 4 }),
      wrong("rock", { category: "", ansSeq: 1, displayOrder: 1 }),
    ],
    solution: "<p>A rock is no animal.</p>",
  },
  {
    name: "Options with table, list and picture",
    type: "select-all-that-apply",
    concept: "MAT.STA.110",
    stem: "<p>Where was it warmer on Sunday than on Saturday?</p>",
    answers: inOrder([
      right("<table><tr><th>Saturday</th><th>Sunday</th></tr><tr><td>18°</td><td>21°</td></tr></table>"),
      wrong("<p>By the lake:</p><ul><li>Saturday 23°</li><li>Sunday 20°</li></ul>"),
      right(`<p>${columns("In the hills", { Saturday: 3, Sunday: 5 })}</p>`),
    ]),
    solution: "<p>In the town and in the hills. By the lake, it was 3° colder.</p>",
  },
  {
    name: "Long, muddled and right to left",
    type: "multiple-choice",
    concept: "MAT.ALG.130",
    stem: muddle,
    answers: inOrder([
      right("3/4 of <em>all</em>"),
      wrong('<p dir="rtl">ثلاثة أرباع</p>'),
      wrong(`<ul><li>one</li><li>${formula("\\sqrt{2}")}</li></ul>`),
    ]),
    solution: muddle,
  },
];

/**
 * The name is taken out of the sample and kept beside the record, which has no field for it.
 */
export const sampleQuestions = samples.map(({ name, ...sample }) => ({
  name,
  record: recordOf(sample, name),
}));

function recordOf(sample: Omit<Sample, "name">, name: string): AuthoredQuestion {
  // The defaults let a sample leave these out, while the record still has a list of hints, a list
  // of variables and a plain true or false for shuffling.
  const { type, concept, stem, answers, solution, hints = [], variables = [], isShuffled = false } = sample;
  // The stem is wrapped in an object with displayText, but the solution stays a bare string. The
  // one concept fills both encodedIDs and conceptNodes, which therefore agree.
  return {
    _id: objectId(`question/${name}`),
    owner: { uID, firstName, lastName },
    draft: false,
    questionType: { name: type },
    questionData: { stem: { displayText: stem }, responseObjects: answers, solution },
    questionVariables: variables,
    hints,
    tags: {
      level: "medium",
      credits: [{ role: "author", name: `${firstName} ${lastName}`, at: written }],
      license: "CC BY-NC",
      grades: ["8"],
    },
    encodedIDs: [concept],
    conceptNodes: nodesOf([concept]),
    language: "en",
    policies: [{ name: "shuffle_options", value: isShuffled }],
    created: written,
    updated: written,
  };
}
