import type { Problem } from "./problem";
import { setFocus } from "./sheet/division";
import { isForSheet, pressKey } from "./sheet/entry";
import { checkIt as judgeAll } from "./sheet/judgement";
import { layOut } from "./sheet/layout";
import type { Sheet } from "./sheet/sheet";
import { hideTip as removeTip } from "./sheet/tips";
import type { Hints } from "./sheet/tips-catalogue";

/** How the learner works: with help or alone, with a finger or with a keyboard. */
export interface Manner {
  assisted: boolean;
  phone: boolean;
  /** The tips, with those that the learner has seen. */
  hints: Hints;
}

/** The problem on a sheet of its own, ready for the first digit. */
export function begin(problem: Problem, { assisted, phone, hints }: Manner): Sheet {
  const sheet: Sheet = {
    problem,
    questionType: problem.operation,
    assisted,
    phone,
    gridRows: 0,
    gridCols: 0,
    box: {},
    focusRow: 0,
    focusCol: 0,
    prevFocus: null,
    involvesRowChange: false,
    getNextFocus: true,
    carry: false,
    cross: false,
    carryRow: 1,
    sidewaysKeysEnabled: true,
    addSubtractAnswerRow: 0,
    addSubtractRightCol: 0,
    division: {
      divideRow: 3,
      divideLeftCol: 0,
      divideRightCol: 0,
      divideStartCol: 0,
      quotientGrayoutMode: true,
      quotientEditMode: false,
      quotientIntermediateMode: false,
      bringDigitDownMode: false,
    },
    message: { text: "", colour: "#C7E4EA" },
    initialMessage: "",
    messageLayer: 0,
    hints: structuredClone(hints),
    hintModal: false,
    hintModalFocus: { row: 0, col: 0 },
    tip: null,
    arrow: null,
    events: [],
  };
  layOut(sheet);
  return sheet;
}

/** Makes of a function that writes on a sheet one that leaves the old sheet as it was and gives a new one. */
function step<Rest extends unknown[]>(change: (sheet: Sheet, ...rest: Rest) => void) {
  return (sheet: Sheet, ...rest: Rest): Sheet => {
    const next = structuredClone(sheet);
    next.events = [];
    // These are replaced as a whole, so that one can tell a new one from the last.
    next.message = sheet.message;
    next.tip = sheet.tip;
    change(next, ...rest);
    return next;
  };
}

export { isForSheet };

/** The learner pressed a key, on a keyboard or on the screen. */
export const press = step(pressKey);
/** The learner tapped a square. */
export const tap = step(setFocus);
/** Judges the whole sheet of a learner who works alone. */
export const checkIt = step(judgeAll);
export const hideTip = step(removeTip);
