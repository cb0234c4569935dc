/*
 * Checks the progress ring and the size watcher against the browser's real layout and transitions.
 */
import { expect, test } from "vitest";
import { until } from "../../tests/setup/until";
import { onElementHeightChange, renderProgress } from "./elements";

// The rows give the percent, the share left empty and the colour. Values are clamped, so 120
// counts as 100 and -5 as 0; a text is read as a number.
test.each([
  [120, 0, "rgb(184, 213, 67)"],
  [84.4, 15.6, "gold"],
  ["65", 35, "gold"],
  [-5, 100, "rgb(255, 102, 51)"],
])("a ring of %s percent fills slowly to its place", async (percent, empty, color) => {
  document.body.innerHTML = `<style>.bar { display: none; transition: stroke-dashoffset 200ms }</style>
    <svg viewBox="0 0 100 100"><circle r="45"/><circle class="bar" r="45"/></svg>`;
  const bar = document.querySelector<SVGElement>(".bar")!;
  // As the document toolkit wraps it.
  renderProgress([document.body], percent);
  await until(() => expect(bar.style.stroke).toBe(color));
  const circumference = 2 * Math.PI * 45;
  // For 84.4 percent, 15.6 percent of a circumference of about 282.74 stays empty: an offset of
  // about 44.11.
  expect(Number(bar.style.strokeDashoffset)).toBeCloseTo((empty / 100) * circumference, 2);
  // At 0 percent the offset starts and ends at the full circumference, so no transition begins.
  expect(bar.getAnimations()).toHaveLength(percent === -5 ? 0 : 1);
});

test("each change of an element's size is told, its first size is not", async () => {
  const element = document.createElement("div");
  element.style.height = "10px";
  document.body.append(element);
  const heights: number[] = [];
  onElementHeightChange([element], () => heights.push(element.offsetHeight));
  // Gives the observer time for its first report, which must not add a 10 to the list.
  await frame();
  element.style.height = "20px";
  await frame();
  // Padding enlarges the border box but not the content box, so this change is noticed only
  // because the border box is observed.
  element.style.paddingTop = "5px";
  await until(() => expect(heights).toEqual([20, 25]));
});

/**
 * Resize observers report after the frame's callbacks; the timeout lets them finish first.
 */
const frame = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
