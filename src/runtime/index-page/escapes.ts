import { unescapeURI } from "../address/addresses";

// Unless they are escaped, "&", "?", "#", "%" and "+" end a value or change it.
const escapes = /(%(?:25)*(?:2[36b]|3f|25(?![0-9a-f]{2})))/i;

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
