/**
 * Word processors put their formulas into comments, and beside them pictures that only their own machine has. Without
 * the comments, what stands in them can be read.
 */
export const withOfficeFormulas = (html: string): string =>
  html
    .replace(/<!\[if !msEquation\]>.*?<!\[endif\]>/gs, "")
    .replace(/<!--\[if gte msEquation \d+\]>(.*?)<!\[endif\]-->/gs, (_, formula: string) =>
      formula.replace(/<(m:\w+)([^>]*)\/>/g, "<$1$2></$1>"),
    );

/** What the parts of such a formula are in MathML, where they have the same parts in the same order. */
const NAMES: Record<string, string> = {
  "m:f": "mfrac",
  "m:ssup": "msup",
  "m:ssub": "msub",
  "m:ssubsup": "msubsup",
  "m:limupp": "mover",
  "m:limlow": "munder",
  "m:m": "mtable",
  "m:eqarr": "mtable",
  "m:mr": "mtr",
};

const isSettings = ({ localName }: Element) => /^m:\w*pr$/.test(localName);

/** The same formula in MathML. */
export function mathFromOffice(part: Element): Element {
  const make = (name: string, ...content: (Element | string)[]) => {
    const element = part.ownerDocument.createElement(name);
    element.append(...content);
    return element;
  };
  const children = [...part.children];
  const settings = children.find(isSettings);
  const sign = (name: string, usual: string) =>
    settings?.getElementsByTagName(name)[0]?.getAttribute("m:val") ?? usual;
  if (part.localName === "m:r") {
    settings?.remove();
    const text = part.textContent!.trim();
    return make(/^[\p{L}\d]/u.test(text) ? "mtext" : "mo", text);
  }
  const parts = children.filter((child) => !isSettings(child)).map(mathFromOffice);
  const [first, second, ...others] = parts;
  if (part.localName === "m:rad" && first && second)
    return first.textContent ? make("mroot", second, first) : make("msqrt", second);
  if (part.localName === "m:nary" && first && second)
    return make("mrow", make("munderover", make("mo", sign("m:chr", "∫")), first, second), ...others);
  if (part.localName === "m:d") {
    const fenced = make("mfenced", ...parts);
    fenced.setAttribute("open", sign("m:begchr", "("));
    fenced.setAttribute("close", sign("m:endchr", ")"));
    return fenced;
  }
  return make(NAMES[part.localName] ?? "mrow", ...parts);
}
