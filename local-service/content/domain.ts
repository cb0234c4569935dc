import { branchHandle, type Concept, handleOf } from "../samples/concepts.ts";

/** A concept with its place in the subject tree. */
export function domainOf({ encodedID, name, handle, topic, branch }: Concept) {
  const branchInfo = { encodedID: branch.id, name: branch.name, handle: branchHandle(branch) };
  const parent = { encodedID: topic.id, name: topic.name, handle: handleOf(topic.name), parent: branchInfo };
  return { encodedID, name, handle, branchInfo, parent };
}
