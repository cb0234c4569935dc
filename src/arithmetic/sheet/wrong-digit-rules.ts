/*
 * Chooses the explanation for a wrong digit. `rules` has a function for each operation; it tests
 * the facts from top to bottom and returns the first rule that fits, so a later test relies on
 * what the earlier ones have ruled out. Multiplication and division share `productRule`, to which
 * each gives its own ids and phrases. Nothing is stored or changed here, and the four texts of a
 * rule are built together, whichever try it is.
 */
import type { Operation } from "../problem";

/** What is known of the square that holds a wrong digit. */
export interface Facts {
  /** The digit expected, or "X" in a placeholder. */
  answer: string;
  /** See `associatedNumbers` and `associatedCarry` of a box. */
  numbers: number[];
  carry: [number, number];
  divisor: string;
  /** A digit of the dividend is to be brought down. */
  isBroughtDown: boolean;
  /** The quotient can't begin here. */
  isWrongStart: boolean;
}

export interface Rule {
  id: string;
  /** One for each try: the first is a nudge, the last gives the answer away. */
  texts: [string, string, string, string];
}

/** Which of the messages fits; none for a digit about which there is nothing to say. */
export const rules: Record<Operation, (facts: Facts) => Rule | undefined> = {
  // Sorts by how many digits the column has and whether a carry comes in. One digit with a carry
  // passes both ADD1 tests and gets ADD2: 4 with a carry of 1 reads "4 + 1 = 5".
  add({ answer, numbers, carry: [carry] }) {
    const sum = numbers.reduce((total, number) => total + number, 0);
    // Only a negative carry means none; a 0 would count as carried.
    const isCarried = carry >= 0;
    if (isCarried && numbers.length === 0)
      return rule("ADD1", [
        "Please try again!",
        "Not quite! There is a carry over missing here.",
        `Try one more time! Add ${carry} from the carry over.`,
        `Sorry the answer should be ${answer}`,
      ]);
    if (!isCarried && numbers.length === 1)
      return rule("ADD1", [
        "Please try again!",
        "Not quite! No carry over here",
        "Try one more time! Simply write the top number.",
        `Sorry the answer should be ${answer}`,
      ]);
    // No digits and no carry: there is no sum to explain.
    if (numbers.length === 0) return undefined;
    // `sum` leaves the carry out, so the last text adds it: 7 and 8 with a carry of 1 give 15 + 1
    // = 16, of which `answer` is the 6.
    if (isCarried)
      return rule("ADD2", [
        "Please try again!",
        "Not quite!  Add the digits directly above. Don't forget to add the carry!",
        `Try one more time! Add ${numbers.join(", ")} and ${carry} from carry over`,
        `Shucks! ${numbers.join(" + ")} + ${carry} = ${sum + carry}. Enter ${answer} in the answer box.`,
      ]);
    return rule("ADD3", [
      "Whoops!  Try again!",
      "Not quite!  Add the digits directly above.",
      `Oops! There is a mistake! Add ${numbers.join(" and ")}`,
      `Incorrect. ${numbers.join(" + ")} = ${sum}. Please enter ${answer} in the answer box.`,
    ]);
  },

  // In 52 - 17 the units have top 2, bottom 7, left -1 and borrowed 1, which leads to SUB4; the
  // tens have top 5, bottom 1, left 4 and no borrowing, which leads to SUB2. A combination that
  // none of the tests covers gives undefined.
  subtract({ answer, numbers: [top, bottom], carry: [left, borrowed] }) {
    if (top === undefined) return undefined;
    const last = `The answer should be ${answer}`;
    // A column with a single digit is settled first, since the comparisons below need both.
    if (bottom === undefined)
      return rule("SUB6", [
        "That's incorrect! Please try again.",
        "That's incorrect! There is nothing to subtract here",
        "That's not right! Simply write the digit at the top as answer",
        last,
      ]);
    // A 1 that has lent is down to 0, so 0 must count as crossed, too.
    const isCrossed = left >= 0;
    const hasBorrowed = borrowed === 1;
    if (top >= bottom && !isCrossed && !hasBorrowed)
      return rule("SUB1", [
        "That's incorrect! Please try again.",
        "That's incorrect! Subtract the bottom digit from the top digit.",
        `Try one more time. Subtract ${bottom} from ${top}`,
        last,
      ]);
    // A top digit that is larger can lend 1 and still suffice: 5 over 4 becomes 4 over 4, so such
    // a column needs no borrowing.
    if (top > bottom && isCrossed && !hasBorrowed)
      return rule("SUB2", [
        "Not quite! Try again.",
        "That's incorrect! Subtract the bottom digit from the top digit. Remember you borrowed from the top digit",
        `Oops! Remember to subtract ${bottom} from ${left}. Since you borrowed the top digit no longer equals ${top}`,
        last,
      ]);
    // Equal digits no longer suffice once the top one has lent: 4 over 4 becomes 3 over 4. The 1
    // is put before the digit as text, which reads "13 minus 4". A 9 left after lending can only
    // come from a 0 that borrowed first, so it gets its own wording.
    if (top === bottom && isCrossed)
      return rule("SUB3", [
        "Whoops! Try again.",
        "Not quite! After borrowing bottom digit is now greater than the top digit. Borrow a number from top left.",
        left === 9
          ? "Try again! As a result of the previous borrow the top digit is 9."
          : `Try again! As a result of the previous borrow ${bottom} is greater than ${left}. You cannot subtract from a smaller number. Borrow 1 from left to make it 1${left} minus ${bottom}`,
        last,
      ]);
    if (top <= bottom && !isCrossed && hasBorrowed)
      return rule("SUB4", [
        "Not quite! Try again.",
        "That's incorrect! Lower number is greater than the upper number, borrow 1 from top left",
        `Try again! Since ${top} is less than ${bottom} you cannot subtract. Borrow 1 from left to make it 1${top} minus ${bottom}`,
        last,
      ]);
    // Equal digits that lent have already returned with SUB3, so the top digit is the smaller one
    // here. For 3 over 7, left is 2 and the text asks for 12 minus 7. For 0 over 2, left is 9,
    // which is already large enough.
    if (top <= bottom && isCrossed && hasBorrowed)
      return rule("SUB5", [
        "Not quite! Try again.",
        left === 9
          ? "That is incorrect! The upper digit no longer equals 0."
          : "That is incorrect! The lower digit is greater than the upper digit.  Borrow 1 from the next place value.",
        left === 9
          ? "Last try! As a result of the previous borrow the top digit is 9."
          : `Last try! Since ${bottom} is greater than ${left} you cannot subtract. Hence borrow 1 from left to make it 1${left} minus ${bottom}`,
        last,
      ]);
  },

  multiply(facts) {
    // A placeholder is caught before `productRule`, whose texts insert the answer as it stands and
    // would show the "X".
    if (facts.answer === "X")
      return rule("MUL4", [
        "Whoops! Try again.",
        "Oops! That's incorrect! Remember you are multiplying by the digit in the tenths place.",
        "Try again! Since you are multiplying by the digit in the tenths place, this box should be 0.",
        "Sorry, that's incorrect! Enter 0 in the answer box.",
      ]);
    return productRule(facts, {
      ids: ["MUL1", "MUL2", "MUL3"],
      digits: "Multiply the bottom and top digit.",
      digitsAndCarry: "Multiply the top and bottom digit.",
      end: ".",
    });
  },

  divide(facts) {
    const product = productRule(facts, {
      ids: ["DIV1", "DIV2", "DIV3"],
      digits: "Multiply the bottom and top digit.",
      digitsAndCarry: "Multiply the bottom and top digit.",
      end: "",
    });
    // A product rule comes first. The two flags are looked at only for a square that has neither
    // two factors nor a carry.
    if (product) return product;
    if (facts.isBroughtDown)
      return rule("DIV0", [
        "Whoops! That's not right.",
        "That's incorrect! Bring down a digit from the Dividend.",
        "Try one more time. Type the digit from above.",
        `Incorrect. Your answer should be ${facts.answer}`,
      ]);
    if (facts.isWrongStart)
      return rule("DIV4", [
        "This is not the correct starting point for dividing. Try another quotient place.",
        "Try placing the quotient where part of the dividend is greater than or equal to the divisor.",
        `Try the furthest left place where part of the dividend is greater than or equal to ${facts.divisor}.`,
        "Incorrect. Please try another quotient place.",
      ]);
  },
};

/**
 * The type of `texts` makes the compiler insist on four of them. The functions above read this
 * constant only when they are called, so it may stand below them.
 */
const rule = (id: string, texts: Rule["texts"]): Rule => ({ id, texts });

interface Wording {
  /**
   * In this order: a product without a carry, one with a carry, and a carry that stands alone.
   */
  ids: [string, string, string];
  digits: string;
  digitsAndCarry: string;
  /**
   * Closes the third text of the rule without a carry, and no other.
   */
  end: string;
}

/** A product is written in a multiplication and in a division; the words differ by a little. */
function productRule({ answer, numbers, carry: [carry] }: Facts, wording: Wording): Rule | undefined {
  const [plain, withCarry, carryAlone] = wording.ids;
  const [first, second] = numbers;
  const isCarried = carry >= 0;
  // With fewer than two factors nothing is multiplied, so the square can only take a carry that is
  // left over.
  if (first === undefined || second === undefined) {
    // Undefined lets `divide` go on to its own rules; for `multiply` it means that there is no
    // message.
    if (!isCarried) return undefined;
    return rule(carryAlone, [
      "Please try again!",
      "Not quite! Add the number you carried over.",
      `Try again! You do not multiply here, but add the ${carry} from the number carried over.`,
      `Your answer should be ${answer}.`,
    ]);
  }
  // Kept without the carry, which the last text adds: 7 and 8 with a carry of 2 give 56 + 2 = 58.
  const product = first * second;
  if (!isCarried)
    return rule(plain, [
      "Not quite! Try again.",
      `That's incorrect! ${wording.digits}`,
      `Try one more time. Multiply ${second} and ${first}${wording.end}`,
      `Incorrect. ${first} × ${second} = ${product}. Enter ${answer} in the answer box.`,
    ]);
  return rule(withCarry, [
    "Whoops! Try again.",
    `Not quite! ${wording.digitsAndCarry} Don't forget to add the number you carried over.`,
    `Try one more time! Multiply ${first}, ${second} and add ${carry} from the number carried over.`,
    `Shucks! ${first} × ${second} + ${carry} = ${product + carry}. Enter ${answer} in the answer box.`,
  ]);
}
