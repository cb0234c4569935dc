import { parseAddress } from "../platform/address";
import { fetchReply, RequestFailure, TROUBLE } from "../runtime/requests/fetch-reply";

interface StoredResource {
  /** Its whole address, or its path on the service's host. */
  satelliteUrl?: string;
  uri?: string;
}

/** Stores a picture for the texts of authors and gives its address. */
export function storePicture(file: File): Promise<string> {
  const data = new FormData();
  data.append("resource", file, file.name);
  return storeForm(data);
}

/** The same for a form that holds the picture already. */
export async function storeForm(data: FormData): Promise<string> {
  const { satelliteUrl, uri } = await fetchReply<StoredResource>("/vbd/create/resource", {
    type: "POST",
    data,
    // A photograph takes its time on a slow line.
    timeout: 120_000,
  });
  const address = parseAddress(satelliteUrl || uri || "", API_SERVER_URL || location.href);
  if (!address || !(satelliteUrl || uri)) throw new RequestFailure(TROUBLE, "refused");
  return address.href;
}
