/** The parameter as it stands, up to the next "&" or "#"; "" when there is none. */
export function getQueryParam(name: string, address = location.href): string {
  for (const { index } of address.matchAll(/[?&]/g)) {
    if (address.startsWith(`${name}=`, index + 1)) {
      return address.slice(index + name.length + 2).split(/[&#]/, 1)[0]!;
    }
  }
  return "";
}

/** Decodes the escapes of what has a meaning in an address, and no others. */
export const decodeMarks = (address: string): string =>
  address.replace(/%(?:24|26|2B|2C|3A|3B|3D|3F|40)/g, decodeURIComponent);
