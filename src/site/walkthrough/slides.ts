/** A number on a picture, which opens a short explanation. */
export interface Marker {
  /** Percent of the picture. */
  left: number;
  /**
   * Measured from the upper edge, as `left` is from the left one; the view turns both into CSS
   * percentages.
   */
  top: number;
  /**
   * Shown only while this marker is the open one, in a paragraph beside its button.
   */
  message: string;
  opensAbove?: boolean;
}

/**
 * Without a heading or description, the view draws just the picture and its markers, as for the
 * platform's slides.
 */
export interface Slide {
  /**
   * A file name alone: the view puts the folder before it and gives the picture equal width and
   * height.
   */
  picture: string;
  heading?: string;
  /** Lines of text, one below the other. */
  description?: string[];
  /**
   * The order counts, since the view numbers the markers from 1 by their place in this list. The
   * open marker is recognised by identity, so each entry must be an object of its own.
   */
  markers: Marker[];
}

/**
 * Used when the walkthrough is started without a platform's context. The slides show in this
 * order, and a test expects exactly four of them.
 */
export const practiceSlides: Slide[] = [
  {
    picture: "student2-and-teacher1.png",
    heading: "ADAPTIVE QUESTIONS",
    description: ["Question difficulties adapt to meet students where they are."],
    markers: [],
  },
  {
    picture: "student1-and-teacher2.png",
    heading: "INITIAL PRACTICE GOAL",
    description: ["Students need to answer 10 questions correctly to complete each concept."],
    markers: [],
  },
  {
    picture: "teacher3.png",
    heading: "ENCOURAGEMENT AND MOTIVATION",
    description: ["Student achivements are front and center."],
    markers: [],
  },
  {
    picture: "teacher4.png",
    heading: "PERCENTAGE-BASED REPORTING",
    description: [
      "Progress is measured one question at a time.",
      "For example 70% means 7 questions were answered correctly.",
    ],
    markers: [],
  },
];

/** Slides for teachers who come from a learning platform. */
export const platformSlides: Slide[] = [
  {
    picture: "edmodo1.png",
    markers: [
      {
        left: 9,
        top: 9,
        message: "Students need to answer 10 questions correctly to complete the concept.",
      },
      { left: 77, top: 37, message: "Question difficulties adapt to meet students where they are." },
    ],
  },
  {
    picture: "edmodo_2.png",
    markers: [
      { left: 10, top: 9, message: "Student achievements are front and center." },
      {
        left: 11,
        top: 44,
        message:
          "Progress is measured one correct question at a time. For example, 70% means 7 questions were answered correctly. ",
      },
      {
        left: 89,
        top: 79,
        message: "Track performance across all questions and see a break down of each type.",
        opensAbove: true,
      },
    ],
  },
  {
    picture: "edmodo_3.png",
    markers: [
      { left: 11, top: 34, message: "Quizzes you create in Zembra are now available on Edmodo." },
      { left: 17, top: 48, message: "Create a custom quiz in seconds." },
      { left: 83, top: 48, message: "Select, reorder, add your own questions and more." },
    ],
  },
];
