import { expect, test } from "vitest";
import { placement, type Room } from "./placement";

const top: Room = {
  windowWidth: 1201,
  windowHeight: 800,
  documentHeight: 3000,
  footerHeight: 200,
  scrolled: 0,
  columnLeft: 120,
};

test.each<[string, Partial<Room>, boolean, number]>([
  ["rides beside the column", {}, false, 50],
  ["parks above the footer", { scrolled: 2000 }, true, -70],
  ["parks in a narrow window", { windowWidth: 1200 }, true, 10],
  ["stays in the window where the text takes all of it", { columnLeft: 0 }, false, 10],
  ["rides to the end without a footer", { footerHeight: 0, scrolled: 2199 }, false, 50],
])("the plane %s", (_, change, isParked, right) => {
  expect(placement({ ...top, ...change })).toEqual({ isParked, right });
});
