import { readJson } from "../../platform/http";
import { decryptData } from "../../runtime/encoding";
import type { EvalData } from "../records";

/** Null for a text that is missing, was enciphered with another key or holds no record. */
export function readEvalData(text: string | undefined): EvalData | null {
  try {
    return readJson(decryptData(text) ?? "null");
  } catch {
    return null;
  }
}
