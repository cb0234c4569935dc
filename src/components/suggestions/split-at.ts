/** A text in pieces, of which every second one is what was typed. */
export function splitAt(text: string, term: string): string[] {
  const typed = term.trim().replace(/[.?*+^$[\](){}\\|-]/g, "\\$&");
  return typed ? text.split(new RegExp(`(${typed})`, "gi")) : [text];
}
