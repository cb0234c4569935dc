/** The element's place in the document, built upwards to the nearest element whose id no other has. */
export function xpath(element: Element): string | null {
  let steps = "";
  let node: Node | null = element;
  while (node instanceof Element) {
    const [step, isUnique] = pathStep(node);
    steps = steps ? `${step}/${steps}` : step;
    if (isUnique) return steps;
    node = node.parentNode;
  }
  // A climb that reaches the document yields a path from the root, with a leading slash. For a
  // detached element it ends at null, and there is no path.
  return node && steps ? `/${steps}` : null;
}

function pathStep(element: Element): [step: string, isUnique: boolean] {
  const tag = element.tagName.toLowerCase();
  const id = element.getAttribute("id");
  // An id that occurs twice becomes a mere condition on the tag, and the climb goes on.
  if (id !== null) return hasUniqueId(element) ? [`id("${id}")`, true] : [`${tag}[@id="${id}"]`, false];
  const classes = element.getAttribute("class");
  if (classes !== null) return [`${tag}[@class="${classes}"]`, false];
  return [`${tag}[${placeAmongItsKind(element)}]`, false];
}

/** A CSS selector that matches only this element, made of ids, classes and places, as short as it can be. */
export function uniqueSelector(element: Element): string {
  let selector = "";
  for (let node: Element | null = element; node; node = node.parentElement) {
    const step = selectorStep(node);
    selector = selector ? `${step} > ${selector}` : step;
    // Each round puts one ancestor in front, as in `#menu > a.x`, and stops once a single element
    // matches.
    if (document.querySelectorAll(selector).length === 1) break;
  }
  return selector;
}

function selectorStep(element: Element): string {
  if (element.id && hasUniqueId(element)) return `#${CSS.escape(element.id)}`;
  const tag = CSS.escape(element.localName);
  const classes = Array.from(element.classList, (name) => `.${CSS.escape(name)}`).join("");
  const siblings = Array.from(element.parentElement?.children ?? []);
  // A sibling with further classes matches too, so it also makes the place necessary.
  const isAlone = siblings.every((other) => other === element || !other.matches(tag + classes));
  // `:nth-of-type` counts by tag and ignores classes, as the helper does: after a plain `p` and a
  // `p.a`, the next `p.a` is number 3.
  return isAlone ? tag + classes : `${tag}${classes}:nth-of-type(${placeAmongItsKind(element)})`;
}

function hasUniqueId(element: Element): boolean {
  // Counts by attribute, since a lookup by id would return one element even when several share it.
  return document.querySelectorAll(`[id="${CSS.escape(element.id)}"]`).length === 1;
}

function placeAmongItsKind(element: Element): number {
  // Places start at 1, as XPath and CSS both count.
  let place = 1;
  for (let other = element.previousElementSibling; other; other = other.previousElementSibling) {
    if (other.tagName === element.tagName) place++;
  }
  return place;
}
