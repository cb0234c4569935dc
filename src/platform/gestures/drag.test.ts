import { beforeEach, expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { swipe } from "../../../tests/setup/finger";
import { type DragSettings, draggable } from "./drag";
import { droppable } from "./drop";

const page = document.createElement("main");
document.body.append(page);
const find = (selector: string) => page.querySelector<HTMLElement>(selector)!;
let drops: string[];

beforeEach(() => {
  drops = [];
  page.innerHTML = `
    <style>
      main { position: absolute; inset: 0 }
      main > * { position: absolute; width: 60px; height: 30px; left: 10px; background: silver }
      #a { top: 100px } #b { top: 200px } #other { top: 300px }
    </style>
    <span id="item">x <i>y</i><input style="width: 10px"></span>
    <div id="a"></div><div id="b"></div><div id="other"></div>`;
  for (const id of ["a", "b", "other"])
    droppable(find(`#${id}`), {
      scope: id === "other" ? "elsewhere" : "words",
      drop: (item, target) => drops.push(`${item.id} on ${target.id}`),
    });
});

const point = (type: string, clientX: number, clientY: number, target: Element = find("#item")) =>
  target.dispatchEvent(
    new PointerEvent(type, { clientX, clientY, pointerId: 1, isPrimary: true, bubbles: true }),
  );

/** Presses the item, moves to the place and says what stood there before the release. */
function drag(x: number, y: number, settings: DragSettings, grip?: Element): DOMRect | null {
  find("#item").setPointerCapture = () => {}; // there is no real pointer to capture
  draggable(find("#item"), { scope: "words", ...settings });
  point("pointerdown", 20, 10, grip);
  point("pointermove", x, y);
  const copy = find("[aria-hidden]");
  const place = copy?.getBoundingClientRect() ?? null;
  if (copy) expect(getComputedStyle(copy).zIndex).toBe("999");
  point("pointerup", x, y);
  expect(find("[aria-hidden]")).toBeNull();
  return place;
}

test("a real mouse drags, and its release is no click", async () => {
  let clicks = 0;
  find("#item").addEventListener("click", () => clicks++);
  draggable(find("#item"), { scope: "words" });
  await userEvent.dragAndDrop(find("#item"), find("#b"));
  expect(drops).toEqual(["item on b"]);
  expect(clicks).toBe(0);
});

test("a finger drags a word of a text, on a page that could scroll", async () => {
  page.innerHTML = `<p style="height: 3000px; width: 300px">drag <span id="item">me</span> down
    <span id="a" style="position: absolute; left: 0; top: 200px; width: 200px; height: 60px"></span></p>`;
  droppable(find("#a"), { scope: "words", drop: (item) => drops.push(item.id) });
  draggable(find("#item"), { scope: "words" });
  const { left, top } = find("#item").getBoundingClientRect();
  await swipe([left + 5, top + 5], [60, 230]);
  expect(drops).toEqual(["item"]);
  expect(scrollY).toBe(0);
});

test("a copy moves, and the target under it takes the item", () => {
  const seen: string[] = [];
  const settings = { start: () => seen.push("start"), stop: () => seen.push("stop") };
  expect(drag(30, 110, settings)).toMatchObject({ left: 20, top: 100, width: 60 });
  expect(find("#item").getBoundingClientRect().top).toBe(0);
  expect(drops).toEqual(["item on a"]);
  expect(seen).toEqual(["start", "stop"]);
});

test.each<[string, number, number, DragSettings, string[]]>([
  ["of another scope", 30, 310, {}, []],
  ["under a tap that strays a little", 23, 12, {}, []],
  ["beyond one axis", 200, 110, { axis: "y" }, ["item on a"]],
  ["past the edge of the area", 30, 390, { containment: "main" }, []],
])("a target %s", (_, x, y, settings, expected) => {
  drag(x, y, settings);
  expect(drops).toEqual(expected);
});

test("the copy stays inside its area; excluded parts and disabled items start nothing", () => {
  expect(drag(-500, -500, { containment: "main" })).toMatchObject({ left: 0, top: 0 });
  expect(drag(30, 110, { cancel: "i" }, find("#item i"))).toBeNull();
  expect(drag(30, 110, { handle: "i" })).toBeNull();
  expect(drag(30, 110, {}, find("#item input"))).not.toBeNull();
  find("#item i").setAttribute("aria-disabled", "true");
  expect(drag(30, 110, { handle: "i" }, find("#item i"))).toBeNull();
  find("#item").setAttribute("aria-disabled", "true");
  expect(drag(30, 110, {})).toBeNull();
});

test("the keyboard carries an item from target to target", async () => {
  draggable(find("#item"), { scope: "words" });
  find("#item").focus();
  await userEvent.keyboard("{Enter}{ArrowDown}");
  expect(document.activeElement?.id).toBe("b");
  await userEvent.keyboard("{Enter}");
  expect(drops).toEqual(["item on b"]);
  expect(document.activeElement?.id).toBe("item");
  await userEvent.keyboard("{Enter}{Escape}");
  expect(drops.length).toBe(1);
});
