import { fetchReply } from "../runtime/requests/fetch-reply";

export type WorksheetFormat = "pdf" | "html";
export type AnswerKey = "none" | "odd" | "full";

/** Has a worksheet made of a test, which then comes by e-mail. `perma` is the test's name, such as "practice/lines". */
export function orderWorksheet(
  perma: string,
  worksheet: { renderer: WorksheetFormat; answer_key: AnswerKey },
): Promise<unknown> {
  return fetchReply(`/assessment/api/export/test/${perma}`, {
    type: "POST",
    data: worksheet,
  });
}
