import { render } from "lit-html";
import { Directive, directive } from "lit-html/directive.js";
import { unsafeHTML } from "lit-html/directives/unsafe-html.js";
import { cleanHtml, inert } from ".";

/** An element of the author's, and what stands in its place. */
interface Part {
  element: HTMLElement;
  /** Its place among all that meet the selector in the author's text. */
  index: number;
  /** The element's own content, to put into the markup that replaces it. */
  content: unknown;
  end: Comment;
}

type PartView = (part: Pick<Part, "element" | "content">, index: number) => unknown;

/**
 * Puts HTML of authors into a template, cleaned, in which the page draws the elements that meet the selector: the
 * blanks of a text, its words. What lies around them is drawn once and then left alone.
 */
export const authoredWith = directive(
  class extends Directive {
    private text?: string;
    private parts: Part[] = [];
    private content?: DocumentFragment;

    render(text: string, selector: string, view: PartView): unknown {
      if (text !== this.text) this.read(text, selector);
      for (const part of this.parts) {
        render(view(part, part.index), part.end.parentNode as HTMLElement, { renderBefore: part.end });
      }
      return this.content;
    }

    private read(text: string, selector: string): void {
      // Numbered before the cleaning: that may take some out, and the others must keep their numbers.
      const given = inert(text);
      given.querySelectorAll(selector).forEach((element, index) => {
        element.setAttribute("data-part", String(index));
      });
      const template = document.createElement("template");
      template.innerHTML = cleanHtml(given.innerHTML);
      this.text = text;
      this.content = template.content;
      this.parts = [...template.content.querySelectorAll<HTMLElement>(selector)].map((element) => {
        const end = document.createComment("");
        element.replaceWith(end);
        return { element, index: Number(element.dataset.part), content: unsafeHTML(element.innerHTML), end };
      });
    }
  },
);
