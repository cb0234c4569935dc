/**
 * Describes a resource in the flat record that an assignment needs. One function finds the
 * resource in globals set by the page, while the other two are handed it and add the page's
 * address as context.
 */
interface Resource {
  title?: string;
  artifactID?: string | number;
  domain?: { encodedID?: string };
  artifactType?: string;
  realm?: string;
  handle?: string;
}

interface PageCollection {
  handle?: string;
  descendantCollection?: { handle?: string };
  creatorID?: string | number;
}

declare global {
  // What the page shows, as the site makes it.
  var js_modality_data: { artifact?: Resource } | undefined;
}

/** Describes the page's resource for assigning it to a class; an empty record on a page without one. */
export function getAssignmentDetails() {
  const page = globalThis.artifact_json as (Resource & { collections?: PageCollection[] }) | undefined;
  // Once js_modality_data exists it decides alone: without an artifact in it the result is empty,
  // even if artifact_json holds one.
  const resource = globalThis.js_modality_data ? globalThis.js_modality_data.artifact : page;
  if (!resource) return {};
  // The collection is looked up apart from the resource, so artifact_json may supply it even when
  // js_modality_data supplies the resource. Without one, the three collection fields are absent
  // rather than "".
  const collection: PageCollection | undefined =
    globalThis.js_collection_data?.collection ?? page?.collections?.[0];
  return {
    title: resource.title,
    artifactID: resource.artifactID,
    domaineid: resource.domain?.encodedID ?? "",
    mtype: resource.artifactType,
    realm: resource.realm,
    handle: resource.handle,
    ...(collection && {
      collectionHandle: collection.handle ?? "",
      conceptCollectionHandle: collection.descendantCollection?.handle ?? "",
      collectionCreatorID: collection.creatorID ?? "",
    }),
  };
}

type Named = Pick<Resource, "title" | "artifactID">;

/**
 * The defaults replace only undefined; a null title or id stays null.
 */
export function getVimboDetails({ title = "", artifactID = "" }: Named) {
  const { protocol, hostname, href } = location;
  // Keeps the path, query and hash, such as "/a?b=1#c", whereas the simulation's address below
  // keeps the host but drops query and hash.
  return { title, artifactID, mtype: "vimbo", context_url: href.replace(`${protocol}//${hostname}`, "") };
}

export function getSimulationDetails({ title = "", artifactID = "" }: Named) {
  const { protocol, hostname, pathname } = location;
  return { title, artifactID, mtype: "simulationint", context_url: `${protocol}//${hostname}${pathname}` };
}
