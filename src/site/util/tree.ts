type Node = Record<string, any>;

const listIn = (node: Node, name: string): Node[] | undefined =>
  Object.hasOwn(node, name) && Array.isArray(node[name]) ? node[name] : undefined;

/** The children of all nodes, one after the other. */
export const mergeChildren = (nodes: Node[], name: string): Node[] =>
  nodes.flatMap((node) => listIn(node, name) ?? []);

/** Flattens a tree of standards from its third level down. */
export function mergeChildrenRecursive(nodes: Node[], name: string): Node[] {
  const clusters = nodes.filter(({ sourceLevel }) => sourceLevel === "Cluster");
  const line = (list: Node[]): Node[] =>
    list.flatMap((node) => {
      const children = listIn(node, name);
      if (!children || node.depth === undefined) return [node];
      return node.depth >= 3
        ? [node, ...line(children)]
        : [{ ...node, [name]: mergeChildrenRecursive(children, name) }];
    });
  return line(clusters.length > 0 ? mergeChildren(clusters, "children") : nodes);
}
