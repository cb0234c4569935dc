import { expect, test } from "vitest";
import { gradeOf } from "./score-band";

test.each([
  [(28 / 33) * 100, "good"], // reads 85 %
  [84.4, "fair"],
  [64.5, "fair"],
  [64.4, "poor"],
])("%d percent is %s", (percent, grade) => expect(gradeOf(percent)).toBe(grade));
