/*
 * Checks `sizesOf` by rebuilding the sheet's outer width and height from the sizes it returns and
 * comparing them with the room given.
 */
import { expect, test } from "vitest";
import { sizesOf } from "./state";

test.each([
  ["a sum on a tall phone fills its width", 5, 5, 500, { width: 374 }],
  ["a sum on a short phone is seen whole", 5, 5, 300, { height: 300 }],
  ["a long division scrolls sooner than it gets too small for a finger", 10, 8, 300, { square: 44 }],
])("%s", (_, gridRows, gridCols, room, expected) => {
  const sizes = sizesOf({ phone: true, gridRows, gridCols }, { width: 374, height: room });
  const { boxWidth: square, boxHeight, widthClip } = sizes;
  // The two margin columns count `widthClip` each, and 10 is the frame on both sides: 5 columns
  // make 4.8 squares, so 364 / 4.8 gives about 75.8.
  const width = (gridCols - 2 + 2 * widthClip) * square + 10;
  const height = (gridRows - 0.6) * boxHeight + 10;
  for (const [name, value] of Object.entries(expected))
    expect({ square, width, height }[name]).toBeCloseTo(value);
});

test("a long sum in a narrow window is as wide as that, and a short one as usual", () => {
  const widthOf = (columns: number) => {
    const room = { width: 374, height: 800 };
    const { boxWidth, widthClip } = sizesOf({ phone: false, gridRows: 5, gridCols: columns + 2 }, room);
    return [(columns + 2 * widthClip) * boxWidth + 10, boxWidth];
  };
  // 364 / 13.6 is about 26.8, below the usual 50.68, so the squares shrink.
  expect(widthOf(13)[0]).toBeCloseTo(374);
  expect(widthOf(3)[1]).toBeCloseTo(50.68);
});
