/** What the sample teacher has put together in the last weeks, newest first, for the pages that list it. */
export const ownTests: OwnTest[] = [
  {
    title: "Monday Warm-Up",
    summary: "Five minutes before the lesson: what is a half of a half?",
    concept: "MAT.EM4.110",
    daysAgo: 1,
    likes: 3,
  },
  {
    title: "Rocks on the Move",
    summary:
      "After our walk through the quarry. Think of the three stones on the window sill, and of what each of them was before.",
    concept: "SCI.ESC.110",
    daysAgo: 3,
    likes: 12,
  },
  { title: "Shadows and Heights", summary: "", concept: "MAT.TRG.110", daysAgo: 4 },
  {
    title: "Step by Step",
    summary: "Each step is checked by itself.",
    concept: "MAT.EM5.110",
    daysAgo: 6,
    likes: 1,
    kind: "interactive practice",
  },
  {
    title: "Who Eats Whom?",
    summary: "From the pond behind the school to the heron.",
    concept: "SCI.LSC.110",
    daysAgo: 8,
    likes: 7,
  },
  {
    title:
      "Everything We Did Before the Autumn Holidays, for Those Who Were Away on the Trip to the Planetarium",
    summary: "Take your time, and write down what you would like to talk about.",
    concept: "MAT.STA.110",
    daysAgo: 10,
  },
  {
    title: "Fair Play",
    summary: "Dice, coins, and the wheel of the summer fair.",
    concept: "MAT.PRB.110",
    daysAgo: 13,
    likes: 4,
    kind: "practice",
  },
  {
    title: "One Mouse, Two Mice",
    summary: "The words from the wall.",
    concept: "ELA.SPL.110",
    daysAgo: 15,
    likes: 2,
  },
  {
    title: "The Sprinter's Start",
    summary: "With the times from sports day.",
    concept: "SCI.PHY.110",
    daysAgo: 17,
  },
  {
    title: "Brackets First",
    summary: "Until nobody asks any more.",
    concept: "MAT.ARI.110",
    daysAgo: 20,
    likes: 9,
    kind: "practice",
  },
  {
    title: "Ice, Water, Steam",
    summary: "What we saw in the kitchen, and what the particles did meanwhile.",
    concept: "SCI.PSC.110",
    daysAgo: 24,
    likes: 5,
  },
  {
    title: "How Far to School?",
    summary: "Steps, metres, kilometres.",
    concept: "MAT.MEA.110",
    daysAgo: 27,
  },
];

/**
 * Only the type of the list above, which can use it before this line because types don't exist at
 * run time. It isn't exported: other modules get it through ownTests.
 */
interface OwnTest {
  /**
   * Lengths differ widely, from "Fair Play" to a title of about a hundred characters, so a page
   * that lists them has to cope with both.
   */
  title: string;
  /**
   * Always there, but it may be empty, as for "Shadows and Heights".
   */
  summary: string;
  /** Encoded id. */
  concept: string;
  /**
   * Counted back from today, so the list doesn't age. Nothing sorts the entries here: a new one
   * has to be put where its number fits, from 1 at the top to 27 at the end.
   */
  daysAgo: number;
  /**
   * Left out where there are none to show; no entry has a 0.
   */
  likes?: number;
  /** Without it, the test is a quiz. */
  kind?: "practice" | "interactive practice";
}
