import { type Call, payloadTo, request } from "./requests";

export interface Concept {
  encodedID: string;
  name: string;
  handle?: string;
  branch?: { name: string };
}

/** One concept. Those that members have made live in the content service. */
export function getConceptInfo(
  call: Call<Concept> & {
    encodedID: string;
    /** Made by a member: its id begins with "UGC". */
    isPesudoNode?: boolean;
  },
): void {
  const path = call.isPesudoNode ? "/vbd/get/info/browseTerm" : "/taxonomy/get/info/concept";
  request(`${path}/${call.encodedID}`, { success: payloadTo(call, { accepts: (status) => !status }) });
}
