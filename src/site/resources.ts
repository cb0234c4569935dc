import type { Collection } from "./requests";
import type { TreeNode } from "./resource-types/address";

/** A resource of a concept, with the concept's place in the subject tree. */
export interface ConceptResource {
  artifactType: string;
  /** Its path on the site, where the practice's type is "asmtpractice". */
  perma: string;
  handle: string;
  /** Its display name. */
  creator?: string;
  domain: TreeNode & { branchInfo?: { handle: string } };
  collections?: Collection[];
}
