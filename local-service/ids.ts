import { createHash } from "node:crypto";

/** 24 hexadecimal digits, the first of them not 0; the same at every start, so that links keep working. */
export function objectId(name: string): string {
  return `5${createHash("sha256").update(name).digest("hex").slice(0, 23)}`;
}
