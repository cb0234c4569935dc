import { Plugin } from "prosemirror-state";
import { nodes } from "../stored/schema";

/** The names of the question's variables, and how the renamed ones are called now. */
export class VariableNames {
  readonly #renamed = new Map<string, string>();

  constructor(public known: readonly string[]) {}

  /** Takes the new names, and returns whether they differ. */
  follow(next: readonly string[]): boolean {
    const before = this.known;
    if (next.join() === before.join()) return false;
    this.known = next;
    for (const [at, name] of next.entries()) {
      const old = before[at];
      const isRenamed = next.length === before.length && !before.includes(name) && !next.includes(old!);
      if (isRenamed) this.#renamed.set(old!, name);
      this.#renamed.delete(name);
    }
    return true;
  }

  /** Undoing may bring back a variable's old name, which this replaces by the new one. */
  readonly healing = new Plugin({
    appendTransaction: (transactions, _, { doc, tr }) => {
      if (this.#renamed.size === 0 || !transactions.some(({ docChanged }) => docChanged)) return null;
      doc.descendants((node, at) => {
        if (node.type === nodes.variable) {
          const name = this.#nameNow(node.attrs.name);
          if (name !== node.attrs.name) tr.setNodeAttribute(at, "name", name);
        } else if (node.type === nodes.formula) {
          const tex = node.attrs.tex.replace(
            /\$(\w+)\$/g,
            (_: string, name: string) => `$${this.#nameNow(name)}$`,
          );
          if (tex !== node.attrs.tex) tr.setNodeAttribute(at, "tex", tex);
        }
      });
      return tr.docChanged ? tr : null;
    },
  });

  #nameNow(name: string): string {
    const next = this.#renamed.get(name);
    return next === undefined ? name : this.#nameNow(next);
  }
}
