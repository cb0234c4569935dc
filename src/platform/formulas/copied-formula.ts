const FORMULA = "[data-tex-drawn]";

/**
 * Whoever selects a formula selects its signs. Without what is around them, the copy of ½ would be 12. So its HTML
 * holds the whole formula; the plain text stays as browsers write it.
 */
export function copyWholeFormulas(event: ClipboardEvent): void {
  const selection = getSelection();
  if (event.defaultPrevented || !event.clipboardData || !selection?.rangeCount) return;
  const range = selection.getRangeAt(0).cloneRange();
  const { startContainer, endContainer } = range;
  const [first, last] = [startContainer, endContainer].map((end) =>
    (end instanceof Element ? end : end.parentElement)?.closest(FORMULA),
  );
  // A single number or word needs nothing around it to be understood.
  if ((!first && !last) || startContainer === endContainer) return;
  if (first) range.setStartBefore(first);
  if (last) range.setEndAfter(last);
  const copy = document.createElement("div");
  copy.append(range.cloneContents());
  event.clipboardData.setData("text/html", copy.innerHTML);
  event.clipboardData.setData("text/plain", selection.toString());
  event.preventDefault();
}
