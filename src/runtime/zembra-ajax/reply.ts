import { readJson } from "../../platform/http";
import type { Envelope } from "../requests/envelope";
import { RequestFailure } from "../requests/fetch-reply";
import type { AjaxOptions } from "./options";

/** A reply as it came. */
export interface HttpReply {
  status: number;
  text: string;
  /** Undefined where the text is no JSON. */
  body: unknown;
}

/** The service refused, with a status of its own. */
export class ZEMBRAAPIError extends RequestFailure {
  // The build shortens the class's own name.
  override name = "ZEMBRAAPIError";
  readonly statusCode: number | undefined;
  readonly responseHeader: Envelope["responseHeader"];

  constructor({ responseHeader, response }: Envelope) {
    super(response?.message || "unknown error", "refused", responseHeader?.status, response);
    this.statusCode = responseHeader?.status;
    this.responseHeader = responseHeader;
  }
}

export function readReply(
  text: string,
  { asSent = true }: Pick<AjaxOptions, "asSent">,
  status = 200,
): HttpReply {
  try {
    return { status, text, body: readJson(text, { asSent }) };
  } catch {
    return { status, text, body: undefined };
  }
}

/** What the caller gets of a reply. */
export function checkReply({ text, body }: HttpReply, responseType: string): unknown {
  if (responseType !== "json") {
    if (!text) throw new Error("invalid response");
    return text;
  }
  if (body === undefined) throw new Error("Invalid Zembra JSON response. Could not parse json.");
  const reply: Envelope = Object(body);
  if (!("response" in reply || "responseHeader" in reply)) {
    throw new Error("Invalid Zembra JSON response. response and responseHeader not available");
  }
  if (reply.responseHeader?.status !== 0) throw new ZEMBRAAPIError(reply);
  if (!reply.response) throw new Error('"response" key is not available in the api response');
  return reply.response;
}
