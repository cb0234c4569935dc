import type { pictures } from "../../components/pictures";

export interface WalkthroughOptions {
  /** The element to draw the walkthrough into. */
  container: HTMLElement | null;
  /** "testView" shows the walkthrough again, to learners who ask for it. */
  view?: string;
  isUserSignedin?: boolean;
  /** The practice begins: after the walkthrough, or at once. */
  success(): void;
  /** The learner turns back. */
  exit?(): void;
}

export interface Slide {
  heading: string;
  description: string;
  picture: keyof typeof pictures;
}

export const slides: readonly Slide[] = [
  {
    heading: "START BY GETTING 10 RIGHT",
    description: "Continue practicing as many questions as you need.",
    picture: "tenRight",
  },
  {
    heading: "ADAPTIVE QUESTIONS",
    description: "Questions will get harder or easier based on your progress.",
    picture: "steps",
  },
  {
    heading: "HELP WHEN YOU NEED IT",
    description: "Stuck? Use a hint or the scratchpad to help you solve the problem.",
    picture: "idea",
  },
];

export interface WalkthroughState {
  isOpen: boolean;
  /** The number of the slide on show, from 1. */
  slide: number;
  /** The learner has moved: what is recorded of the controls then names the slide. */
  hasMoved: boolean;
  /** The learner has opened it again, and returns to the page from which they did. */
  isReview: boolean;
}
