import { unescapeURI } from "../address/addresses";
import { unfolded } from "../address/page-address";

// Unless they are escaped, "&", "?", "#", "%" and "+" end a value or change it, and "=" makes a parameter of a route.
const escapes = /(%(?:25)*(?:2[36b]|3[df]|25(?![0-9a-f]{2})))/i;

/** Decodes an address, however often it was encoded on its way, and leaves these escapes in it. */
export const readableAddress = (address: string): string =>
  unfolded(address)
    .split(escapes)
    .map((piece, index) => (index % 2 ? `%${piece.slice(-2)}` : unescapeURI(piece)))
    .join("");
