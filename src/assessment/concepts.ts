import { fetchReply } from "../runtime/requests/fetch-reply";
import type { ConceptNode } from "./authored";

/** One concept. Those that members have made live in the content service; their ids begin with "UGC". */
export function getConceptInfo(
  encodedID: string,
  isMembers = encodedID.startsWith("UGC"),
): Promise<ConceptNode> {
  const path = isMembers ? "/vbd/get/info/browseTerm" : "/taxonomy/get/info/concept";
  return fetchReply(`${path}/${encodedID}`, { statusOptional: true });
}
