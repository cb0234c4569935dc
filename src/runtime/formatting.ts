/** Fills placeholders such as "@@name@@"; the pattern is a regular expression's source. */
export function replaceTemplate(pattern: string, replacement: string, text: string): string {
  // Through a function, since titles and formulas hold "$&" and "$1".
  return text.replace(new RegExp(pattern, "g"), () => replacement);
}

/** A short form of a question's HTML, for lists: what can't be shown there is named instead. */
export function removeHtmlFromContent(content: {
  str: string;
  questionType?: string;
  previewFlag?: boolean;
}): string {
  const answerPlace = content.questionType === "drag-and-drop" ? "[DRAGGABLE ITEM]" : "[HIGHLIGHTED_ITEM]";
  const nameImage = (tag: string) =>
    /x-zembra-(kzt)?math/.test(tag) ? "[Math Expression]" : "[Image Content]";
  let text = content.str
    .replace(/<iframe.*?<\/iframe>/g, "[Embedded Object]")
    .replaceAll("@@ANS_SEQ@@", answerPlace)
    // A formula's picture holds ">" in its attributes.
    .replace(/<img\b(?:"[^"\n]*"|'[^'\n]*'|[^>"'\n])*>/g, nameImage)
    .replaceAll("&nbsp;", " ");
  if (content.previewFlag) text = text.replaceAll("<p>", "<span>").replaceAll("</p>", "</span>");
  return text.trim();
}

const units = [
  ["years", 31536000],
  ["months", 2592000],
  ["days", 86400],
  ["hours", 3600],
  ["mins", 60],
] as const;

/** "2 days ago". A count of one is told in the next smaller unit: "25 hours ago". */
export function timeSince(date: Date | string | number): string {
  const seconds = Math.floor((Date.now() - new Date(date).getTime()) / 1000);
  for (const [unit, length] of units) {
    const count = Math.floor(seconds / length);
    if (count > 1) return `${count} ${unit} ago`;
  }
  return `${seconds} secs ago`;
}

/** "45 secs", "1.5 mins"; the number 0 for no duration. */
export function getFormattedTime(duration?: number | string | null): string | 0 {
  const seconds = Number.parseInt(String(duration || ""), 10);
  if (Number.isNaN(seconds)) return 0;
  if (seconds < 60) return seconds === 1 ? "1 sec" : `${seconds} secs`;
  const minutes = Math.round(seconds / 6) / 10;
  return minutes === 1 ? "1 min" : `${minutes} mins`;
}
