/*
 * Drives a real pad as a learner would, with swipes and clicks on the tools, and judges the result
 * by reading pixels from the canvas. One place serves all tests and is emptied before each, when a
 * new pad is made in it. Coordinates count from the corner of that place.
 */
import { beforeEach, expect, test } from "vitest";
import { swipe } from "../../tests/setup/finger";
import { Scratchpad } from "./scratchpad";

const place = document.createElement("div");
// The pad is `fixed` on a phone; the transform keeps it inside this element.
place.style.cssText =
  "position: absolute; left: 20px; top: 150px; width: 360px; height: 240px; transform: translate(0)";
document.body.append(place);
let pad: Scratchpad;

beforeEach(() => {
  place.replaceChildren();
  pad = new Scratchpad({ target: [place], handleResize: true });
});

const pick = (title: string) => place.querySelector<HTMLElement>(`[title="${title}"]`)!.click();

/** A finger's way over the pad, from its own corner. */
const draw = (...path: [x: number, y: number][]) => {
  const { left, top } = place.getBoundingClientRect();
  return swipe(...path.map(([x, y]): [number, number] => [left + x, top + y]));
};

/** Red, green, blue and how much of it covers the paper, there. */
function ink(x: number, y: number): number[] {
  // The image is in canvas pixels, four bytes each, row by row. At density 2 and a canvas 360 wide
  // on the page, the point (100, 100) lies at 4 * (200 * 720 + 200) = 576800.
  const { data, width } = pad.getImgData();
  const density = width / pad.getCanvasRef().offsetWidth;
  const at = 4 * (Math.round(y * density) * width + Math.round(x * density));
  return [...data.slice(at, at + 4)];
}

const NONE = [0, 0, 0, 0];
const BLACK = [0, 0, 0, 255];
const RED = [255, 0, 0, 255];

test("a line is under the finger, in the width and colour picked, and the eraser bares the paper", async () => {
  // A touch that doesn't move leaves no ink; a move of a single pixel does.
  await draw([100, 100]);
  expect(ink(100, 100)).toEqual(NONE);
  await draw([60, 80], [61, 80]);
  expect(ink(60, 80)).not.toEqual(NONE);

  pick("thick pen");
  pick("color");
  pick("red");
  await draw([40, 100], [300, 100]);
  // Four pixels off the middle is still inside the thick line, ten is outside.
  expect([ink(200, 96), ink(200, 104), ink(200, 110)]).toEqual([RED, RED, NONE]);

  pick("eraser");
  await draw([200, 75], [200, 200]);
  expect([ink(200, 100), ink(240, 100)]).toEqual([NONE, RED]);

  // Leaving the eraser for a pen brings the red back without another pick.
  pick("medium pen");
  await draw([40, 180], [300, 180]);
  expect([ink(100, 180), ink(100, 184)]).toEqual([RED, NONE]);
});

test("the drawing outlives each turn of the phone, open or closed, and the next pen is thin and still red", async () => {
  pick("color");
  pick("red");
  await draw([340, 100], [340, 230]);
  const turn = async (width: number, height: number) => {
    Object.assign(place.style, { width: `${width}px`, height: `${height}px` });
    // The pad learns its new size from a ResizeObserver, some time after the style changes, so
    // this has to wait.
    await expect.poll(() => pad.get("size")).toEqual([width, height]);
  };
  // At a width of 240 the line at 340 is out of sight, but the paper doesn't shrink and so keeps
  // it.
  await turn(240, 200);
  await turn(360, 240);
  expect(ink(340, 200)).toEqual(RED);

  pick("thick pen");
  pick("eraser");
  pad.close();
  // A hidden place measures zero, which the pad must not take for a new size.
  place.style.display = "none";
  await new Promise(requestAnimationFrame);
  place.style.display = "";
  pad.open();
  expect(ink(340, 200)).toEqual(RED);
  await draw([40, 150], [300, 150]);
  // Bare paper three pixels off the middle shows the thin pen, though thick and eraser were picked
  // before closing.
  expect([ink(100, 150), ink(100, 153)]).toEqual([RED, NONE]);
});

test("a host puts back a drawing that it kept", async () => {
  await draw([40, 100], [300, 100]);
  const kept = pad.getImgData();
  pad.clear();
  expect(ink(100, 100)).toEqual(NONE);
  pad.putImageData(kept, 0, 0, 0, 0, 200, 200);
  // Only the left 200 by 200 was put back, so the line returns at 100 and is missing at 250.
  expect([ink(100, 100), ink(250, 100)]).toEqual([BLACK, NONE]);
});

test("a pad without a place, and a tool that there isn't, are refused by name", () => {
  // Returns a function, so that expect can call it and catch the error.
  const made = (target: string) => () => new Scratchpad({ target });
  expect(made("")).toThrow("missing target");
  expect(made("#nowhere")).toThrow("Must specify the target container element.");
  expect(() => pad.setActiveTool("Brush")).toThrow("brush is not a valid tool name");
  expect(() => pad.setStrokeWidth("wide")).toThrow("Can not parse stroke width");
});
