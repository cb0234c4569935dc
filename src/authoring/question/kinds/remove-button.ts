import { html, nothing } from "../../../platform/markup";
import { isFocusLost } from "../../../platform/windows/catch-focus";

/**
 * Beside what it takes away. Screen readers hear which one that is from `label`, or from what stands in the element with
 * the id `of`.
 */
export function removeButton(label: string, title: string, remove: () => unknown, of?: string) {
  const act = async ({ currentTarget, detail: taps }: MouseEvent) => {
    const above = textAbove(currentTarget as Element);
    await remove();
    // A finger would only open the phone's keyboard.
    if (taps === 0 && isFocusLost()) above?.focus();
  };
  return html`<button
    type="button"
    class="icon-button"
    id=${of ? `remove-${of}` : nothing}
    aria-label=${label}
    aria-labelledby=${of ? `remove-${of} ${of}` : nothing}
    @click=${act}
  >
    <span class="icon icon-cross" title=${title}></span>
  </button>`;
}

/** The last text before what the button takes away. */
function textAbove(button: Element): HTMLElement | undefined {
  const row = button.closest(".alternate, li, .category")!;
  return [...document.querySelectorAll<HTMLElement>("#addQuestionContent [contenteditable='true']")]
    .filter((text) => text.compareDocumentPosition(row) & Node.DOCUMENT_POSITION_FOLLOWING)
    .at(-1);
}
