/** What a problem asks for. */
export type Operation = "add" | "subtract" | "multiply" | "divide";

/**
 * What is being worked right now: "multiplyAdd" is the sum of the partial products of a multiplication,
 * "divideSubtract" one subtraction within a long division.
 */
export type QuestionType = Operation | "multiplyAdd" | "divideSubtract";

export interface Problem {
  operation: Operation;
  /** Decimal digits with at most one point. */
  num1: string;
  num2: string;
}

export const signs: Record<Operation, string> = { add: "+", subtract: "-", multiply: "×", divide: "÷" };

export function processQuestionType(type: QuestionType): Operation {
  if (type === "multiplyAdd") return "add";
  return type === "divideSubtract" ? "subtract" : type;
}

interface Variable {
  name: string;
  value: string | number;
}

/** Reads the problem out of a question's variables; null when it holds none that can be worked here. */
export function readProblem(variables: Variable[] = []): Problem | null {
  const { operand1, operand2, operator } = Object.fromEntries(
    variables.map(({ name, value }) => [name, String(value).trim()]),
  );
  const operation = (operator || "add") as Operation;
  if (!operand1 || !operand2 || !Object.hasOwn(signs, operation)) return null;
  const problem = { operation, ...alignPoints(operation, operand1, operand2) };
  return canBeWorked(problem) ? problem : null;
}

/** Numbers are written under each other by their last digits: 7 - 4.5 is worked as 7.0 - 4.5. */
function alignPoints(operation: Operation, a: string, b: string) {
  const places = Math.max(decimalPlaces(a), decimalPlaces(b));
  if (places === 0 || operation === "multiply" || operation === "divide") return { num1: a, num2: b };
  const pad = (text: string) => {
    const missing = places - decimalPlaces(text);
    return (hasDecimal(text) || missing === 0 ? text : `${text}.`) + "0".repeat(missing);
  };
  return { num1: pad(a), num2: pad(b) };
}

/** Any other problem would ask for digits that the squares have no place for. */
function canBeWorked({ operation, num1, num2 }: Problem): boolean {
  if (![num1, num2].every((text) => /^\d+(\.\d+)?$/.test(text))) return false;
  if (operation === "add") return true;
  if (operation === "subtract") return Number(num1) >= Number(num2);
  if (hasDecimal(num1) || hasDecimal(num2)) return false;
  return operation === "multiply" ? num2.length <= 2 : Number(num2) > 0;
}

const hasDecimal = (number: string) => number.includes(".");
const decimalPlaces = (number: string) => (hasDecimal(number) ? number.split(".")[1]!.length : 0);
export const withoutDecimal = (number: string) => number.replace(".", "");

/** Puts the point before the last places, with zeros in front where digits are missing. */
function addDecimal(digits: string, places: number): string {
  const padded = digits.padStart(places + 1, "0");
  return `${padded.slice(0, -places)}.${padded.slice(-places)}`;
}

/** The answer as it is written; of a division without its remainder. */
export function getAnswer({ operation, num1, num2 }: Problem): string {
  // Whole numbers of any length.
  const [a, b] = [BigInt(withoutDecimal(num1)), BigInt(withoutDecimal(num2))];
  const results = { add: () => a + b, subtract: () => a - b, multiply: () => a * b, divide: () => a / b };
  const digits = String(results[operation]());
  return hasDecimal(num1) ? addDecimal(digits, decimalPlaces(num1)) : digits;
}

export function remainder({ num1, num2 }: Problem): string {
  return String(BigInt(num1) % BigInt(num2));
}

/** Such as "12 + 34 = 46"; with "?" in place of the answer it is the question. */
export function horizontalQuestion(problem: Problem, answer = getAnswer(problem)): string {
  return `${problem.num1} ${signs[problem.operation]} ${problem.num2} = ${answer}`;
}

/** Such as "Divide", for "Divide the following numbers." */
export const capitalizeFirstLetter = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);
