/** A place in the subject tree, with the one above it. */
export interface TreeNode {
  handle?: string;
  encodedID?: string;
  parent?: TreeNode;
}

export interface FoundResource {
  artifact?: {
    artifactType?: string;
    handle?: string;
    /** The space of the member who owns it. */
    realm?: string;
    revisions?: { revision?: number | string }[];
    domain?: TreeNode;
  };
}

const books = ["book", "tebook", "workbook", "labkit", "quizbook", "section"];

/** The path of a resource on the site; "" where its record doesn't say enough. */
export function resourcePath(found?: FoundResource): string {
  const { artifactType, handle, realm, revisions, domain } = found?.artifact ?? {};
  if (!artifactType || !handle) return "";
  const owner = realm ? `${realm}/` : "";
  if (books.includes(artifactType)) {
    const revision = revisions?.[0]?.revision;
    return revision ? `/${owner}${artifactType}/${handle}/r${revision}/` : "";
  }
  if (!domain?.handle) return "";
  const branch = branchHandleOf(domain) ?? "na";
  return `/${branch.toLowerCase()}/${domain.handle}/${artifactType}/${owner}${handle}/`;
}

/** The handle of the branch above a place. A branch has two parts in its id: "MAT.ALG". */
export function branchHandleOf(place: TreeNode | undefined): string | undefined {
  for (let node = place?.parent; node; node = node.parent) {
    if (node.encodedID?.split(".").length === 2) return node.handle;
  }
  return undefined;
}
