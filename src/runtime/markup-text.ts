/** For text between tags only: quotes stay, so that it is no protection inside an attribute. */
export function encodeHTML<Value>(value: Value): Value | string {
  if (typeof value !== "string") return value;
  return value.replaceAll("&", "&amp;").replaceAll("<", "&lt;").replaceAll(">", "&gt;");
}

export function decodeHTML(text: string): string {
  return text.replaceAll("&amp;", "&").replaceAll("&lt;", "<").replaceAll("&gt;", ">");
}

/** In the app, lets the service's pictures and figures in authored HTML load from its own host. */
export function changeRelativeUrls(markup: string): string {
  if (!API_SERVER_URL) return markup;
  return markup.replace(
    /([\s"'/]src\s*=\s*(["']))(?=\/(?:vbd|assessment\/tools\/geometry-tool)(?!\2).)/gis,
    (beginning) => beginning + API_SERVER_URL,
  );
}

/** The fields of a question instance or an evaluation that hold authored HTML. */
export interface QuestionContent {
  stem?: { displayText?: string };
  responseObjects?: { displayText?: string }[];
  correctAnswer?: unknown;
  userAnswer?: unknown;
  feedback?: unknown;
  optionKey?: unknown;
  hints?: unknown;
}

/** Changes the record in place, and returns it. */
export function checkRelativeUrlsInQuestion<Question extends QuestionContent>(question: Question): Question {
  for (const part of [question.stem, ...(question.responseObjects ?? [])]) {
    if (part?.displayText) part.displayText = changeRelativeUrls(part.displayText);
  }
  for (const field of ["correctAnswer", "userAnswer", "feedback", "optionKey", "hints"] as const) {
    const list = question[field];
    if (!Array.isArray(list)) continue;
    for (const [index, entry] of list.entries()) {
      if (typeof entry === "string") list[index] = changeRelativeUrls(entry);
    }
  }
  return question;
}
