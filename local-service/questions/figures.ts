// Pictures inside questions. They have colours of their own, since a picture can't use those of the page.

const ink = "#16302f";
const soft = "#b9cac7";
const accent = "#0a7570";
const tint = "#cfe8e5";

/** Below the words of a question. */
const picture = (...parts: Parameters<typeof image>) => `<br>${image(...parts)}`;

/**
 * The description is put into the alt attribute as it stands, so it must not contain a double
 * quote.
 */
function image(width: number, height: number, says: string, content: string): string {
  // Text inherits the middle anchor, so every x given for a label is its centre.
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}" ` +
    `font-family="system-ui, sans-serif" font-size="14" fill="${ink}" text-anchor="middle">${content}</svg>`;
  // Base64 keeps the quotes and "#" signs of the SVG from breaking the attribute or the address.
  const source = Buffer.from(svg).toString("base64");
  return `<img src="data:image/svg+xml;base64,${source}" width="${width}" height="${height}" alt="${says}">`;
}

/** A bar cut into equal parts, some of them shaded. */
export function bar(parts: number, shaded: number): string {
  // 264 is the picture's 280 less a margin of 8 on both sides. Four parts are 66 wide each and
  // start at 8, 74, 140 and 206.
  const width = 264 / parts;
  const cells = Array.from({ length: parts }, (_, index) => {
    const fill = index < shaded ? accent : "#ffffff";
    return `<rect x="${8 + index * width}" y="8" width="${width}" height="48" fill="${fill}" stroke="${ink}" stroke-width="2"/>`;
  });
  return picture(280, 64, `A bar of ${parts} equal parts, ${shaded} of them shaded`, cells.join(""));
}

/** A column for each name, as high as its number. */
export function columns(title: string, values: Record<string, number>): string {
  // Names that are whole numbers come first in ascending order, whatever order the caller wrote
  // them in.
  const drawn = Object.entries(values).map(([name, value], index) => {
    // Columns stand on the line at 104 and grow upwards by 16 per unit. A value of 5 reaches up to
    // 24, with its number at 18; the picture's height is fixed, so much larger values don't fit.
    const [x, height] = [24 + index * 80, value * 16];
    return (
      `<rect x="${x}" y="${104 - height}" width="56" height="${height}" fill="${accent}"/>` +
      `<text x="${x + 28}" y="${98 - height}">${value}</text><text x="${x + 28}" y="122">${name}</text>`
    );
  });
  const width = 24 + 80 * drawn.length;
  const says = `${title}: ${Object.entries(values)
    .map((entry) => entry.join(" "))
    .join(", ")}`;
  return image(
    width,
    128,
    says,
    `${drawn.join("")}<path d="M8 104 H${width - 8}" stroke="${ink}" stroke-width="2"/>`,
  );
}

/** A right triangle with a text at each side; the right angle is at the lower left. */
export function rightTriangle(base: string, height: string, longest: string): string {
  const says = `A right triangle. The legs are ${base} and ${height}, the longest side is ${longest}`;
  // The shape is the same for any texts, so it isn't drawn to scale.
  const shape =
    `<path d="M48 152 L232 152 L48 24 Z" fill="${tint}" stroke="${accent}" stroke-width="3" stroke-linejoin="round"/>` +
    `<path d="M48 136 H64 V152" fill="none" stroke="${ink}" stroke-width="2"/>`;
  const labels =
    `<text x="140" y="174">${base}</text><text x="24" y="94">${height}</text>` +
    `<text x="160" y="76">${longest}</text>`;
  return picture(280, 184, says, shape + labels);
}

/** A straight line on a grid from -5 to 5, with two of its points marked. */
export function lineOnGrid(points: [[x: number, y: number], [x: number, y: number]]): string {
  const at = (value: number) => 140 + value * 24;
  // SVG counts y downwards, hence the minus: 5 lies at 20 and -5 at 260.
  const up = (value: number) => 140 - value * 24;
  const grid = Array.from({ length: 11 }, (_, index) => index - 5).map((value) => {
    const colour = value === 0 ? ink : soft;
    // Only even numbers are written, and 0 is left out, as both axes would label it at the
    // crossing.
    const number =
      value !== 0 && value % 2 === 0
        ? `<text x="${at(value)}" y="${up(0) + 16}" font-size="11">${value}</text>` +
          `<text x="${at(0) - 12}" y="${up(value) + 4}" font-size="11">${value}</text>`
        : "";
    return (
      `<path d="M${at(value)} 16 V264 M16 ${up(value)} H264" stroke="${colour}" stroke-width="${value === 0 ? 2 : 1}"/>` +
      number
    );
  });
  const [[x1, y1], [x2, y2]] = points;
  // The two points need different x values, or this divides by zero.
  const slope = (y2 - y1) / (x2 - x1);
  // The line is drawn slightly past the grid, to 15.2 and 264.8, and clipped at 16 and 264, so it
  // reaches the edge. Clipping also cuts steep lines at top and bottom.
  const ends = [-5.2, 5.2].map((x) => `${at(x)} ${up(y1 + slope * (x - x1))}`);
  const line = `<path d="M${ends.join(" L")}" stroke="${accent}" stroke-width="3" clip-path="url(#grid)"/>`;
  const dots = points.map(([x, y]) => `<circle cx="${at(x)}" cy="${up(y)}" r="5" fill="${accent}"/>`);
  const clip = `<clipPath id="grid"><rect x="16" y="16" width="248" height="248"/></clipPath>`;
  const says = `A straight line through the points (${x1}, ${y1}) and (${x2}, ${y2})`;
  // Later parts cover earlier ones: the line lies over the grid, and the dots over the line.
  return picture(280, 280, says, clip + grid.join("") + line + dots.join(""));
}
