import type { Call } from "../../../assessment/requests";
import type { ListedStandard, ListedStandards } from "../../../content/standards";
import { type HttpRequest, type RequestSettings, sendRequest } from "../../../platform/http";
import type { Envelope } from "../../../runtime/requests/envelope";

export interface StandardsCall extends Call<ListedStandards> {
  title?: string;
  subject?: string;
  grades?: string;
  standardBoardIDs?: string | number;
  pageNum?: number;
  pageSize?: number;
  localCache?: RequestSettings["localCache"];
}

/** Returns the request, so that the next one can abort it. Nobody needs to hear that one failed. */
const ask = <Payload>(
  path: string,
  call: Call<Payload>,
  settings?: Pick<RequestSettings, "data" | "localCache">,
): HttpRequest =>
  sendRequest({
    url: (globalThis.API_SERVER_URL ?? "") + path,
    dataType: "json",
    ...settings,
    hasFallback: true,
    success({ responseHeader, response }: Envelope<any>) {
      if (responseHeader?.status === 0) call.success?.(response);
      else call.error?.(response);
    },
  });

export function browseStandard(call: StandardsCall): HttpRequest {
  const { title = "", subject = "", grades = "", standardBoardIDs = "", pageNum = 1, pageSize = 100 } = call;
  return ask(`/vbd/browse/standards?pageNum=${pageNum}&pageSize=${pageSize}`, call, {
    data: { subjects: subject, grades, standardBoardIDs, title },
    localCache: call.localCache,
  });
}

export const getStandardInfo = ({ id, ...call }: Call<ListedStandard> & { id?: string | number }) =>
  id ? ask(`/vbd/get/info/standard/${encodeURIComponent(id)}`, call) : false;
