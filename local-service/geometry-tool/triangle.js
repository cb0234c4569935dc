/** Where the corners of a new triangle stand, in a field of 500 × 500. */
export const firstCorners = [
  [250, 90],
  [90, 400],
  [410, 400],
];

const KEYS = { ArrowLeft: [-10, 0], ArrowRight: [10, 0], ArrowUp: [0, -10], ArrowDown: [0, 10] };

/** Draws a triangle whose corners follow mouse, finger and arrow keys. `moved` hears of each new place. */
export function showTriangle({ corners, hasCircle }, moved = () => {}) {
  const field = document.querySelector("svg");
  const sum = document.querySelector("output");
  const shape = element("polygon");
  const circle = element("circle", { class: "around" });
  const handles = corners.map((_, index) => {
    const handle = element("circle", { r: 22, tabindex: 0, role: "button" });
    handle.setAttribute("aria-label", `Corner ${"ABC"[index]}`);
    handle.addEventListener("pointerdown", (event) => handle.setPointerCapture(event.pointerId));
    handle.addEventListener("pointermove", (event) => {
      if (!handle.hasPointerCapture(event.pointerId)) return;
      const { x, y } = new DOMPoint(event.clientX, event.clientY).matrixTransform(
        field.getScreenCTM().inverse(),
      );
      put(index, x, y);
    });
    handle.addEventListener("keydown", (event) => {
      const step = KEYS[event.key];
      if (!step) return;
      event.preventDefault();
      put(index, corners[index][0] + step[0], corners[index][1] + step[1]);
    });
    return handle;
  });
  field.replaceChildren(...(hasCircle ? [circle] : []), shape, ...handles);
  draw();

  function put(index, ...place) {
    const inField = place.map((value) => Math.round(Math.min(476, Math.max(24, value))));
    corners = corners.map((corner, at) => (at === index ? inField : corner));
    draw();
    moved(corners);
  }

  function draw() {
    shape.setAttribute("points", corners.join(" "));
    for (const [index, value] of circleAround(corners).entries())
      circle.setAttribute(["cx", "cy", "r"][index], value);
    for (const [index, [x, y]] of corners.entries()) {
      handles[index].setAttribute("cx", x);
      handles[index].setAttribute("cy", y);
    }
    sum.textContent = `${anglesOf(corners).join("° + ")}° = 180°`;
  }
}

/** The circle through all three corners: its middle and its radius. Corners in a line have none. */
export function circleAround([[ax, ay], [bx, by], [cx, cy]]) {
  const double = 2 * (ax * (by - cy) + bx * (cy - ay) + cx * (ay - by));
  if (double === 0) return [0, 0, 0];
  const [a, b, c] = [ax * ax + ay * ay, bx * bx + by * by, cx * cx + cy * cy];
  const x = (a * (by - cy) + b * (cy - ay) + c * (ay - by)) / double;
  const y = (a * (cx - bx) + b * (ax - cx) + c * (bx - ax)) / double;
  return [x, y, Math.hypot(ax - x, ay - y)].map(Math.round);
}

/** The angles in whole degrees. The last one takes up the rounding, so that the sum is 180. */
function anglesOf(corners) {
  const [a, b] = [0, 1].map((index) => {
    const [corner, next, last] = [0, 1, 2].map((step) => corners[(index + step) % 3]);
    const turn =
      Math.atan2(next[1] - corner[1], next[0] - corner[0]) -
      Math.atan2(last[1] - corner[1], last[0] - corner[0]);
    const degrees = Math.abs((turn * 180) / Math.PI);
    return Math.round(Math.min(degrees, 360 - degrees));
  });
  return [a, b, 180 - a - b];
}

function element(name, attributes = {}) {
  const made = document.createElementNS("http://www.w3.org/2000/svg", name);
  for (const [attribute, value] of Object.entries(attributes)) made.setAttribute(attribute, value);
  return made;
}

/** What the service replies at the address that this page was opened with. */
export async function given() {
  const address = new URLSearchParams(location.search).get("url");
  return address ? (await (await fetch(address)).json()).response : null;
}
