import { unescapeURI } from "../address/addresses";

// "&", "#", "%" and "+" end a value or change it unless they are escaped. So an address that is written anew from
// decoded values keeps the escapes of these four.

/** The text in a form whose escapes of these characters come through one decoding as they stood. */
export function keepEscapes(text: string): string {
  return text.replace(/%(?=2[356b])/gi, "%25");
}

const escapes = /(%(?:25)*(?:2[36b]|25(?![0-9a-f]{2})))/i;

/**
 * Decodes an address, however often it was encoded on its way, and leaves these escapes in its parameters.
 * Up to the first "&" nothing is left: there an address that was encoded as a whole hides its parameters.
 */
export function readableAddress(address: string): string {
  const [route = ""] = address.split("&", 1);
  const parameters = address
    .slice(route.length)
    .split(escapes)
    .map((piece, index) => (index % 2 ? `%${piece.slice(-2)}` : unescapeURI(piece)));
  return unescapeURI(route) + parameters.join("");
}
