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
  return `/${branchOf(domain).toLowerCase()}/${domain.handle}/${artifactType}/${owner}${handle}/`;
}

/** The id of a branch has two parts: "MAT.ALG". */
function branchOf({ parent }: TreeNode): string {
  for (let node = parent; node; node = node.parent) {
    if (node.encodedID?.split(".").length === 2) return node.handle ?? "na";
  }
  return "na";
}
