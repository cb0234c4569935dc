import { readEvalData } from "../../assessment/grading/eval-data";
import { typedText } from "../../assessment/grading/typed-text";
import { getOSVersion, getSmartPhoneOS } from "../../runtime/device";

const LONGEST = 20;

/** Room for the longest text that each blank accepts, and one character more. */
export function fieldSizes(evalData: string): number[] {
  return acceptedTexts(evalData).map((texts) => {
    const longest = Math.max(0, ...texts.map((text) => typedText(String(text)).length));
    return Math.min(longest + 1, LONGEST);
  });
}

/** The accepted texts of each blank; none where the question came without its answers. */
function acceptedTexts(evalData: string): unknown[][] {
  const answer = readEvalData(evalData)?.instance?.answer;
  return Array.isArray(answer) ? answer.map((accepted) => [accepted].flat()) : [];
}

/** The width of a field. The verdict on it has the same, so that the text around doesn't move. */
export function widthOf({ size, isNumber }: { size?: number; isNumber: boolean }): string | undefined {
  if (!size) return undefined;
  return isNumber ? `${size * 12 + 38}px` : `calc(${size}ch + 24px)`;
}

/** Fields of the first phones with Android 4 lose what is typed into a number field. */
export function offersNumberFields(): boolean {
  const system = getSmartPhoneOS();
  return system === "iOS" || (system === "Android" && !/^4.[0-3]/.test(getOSVersion()));
}
