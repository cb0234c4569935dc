export interface GeometryState {
  type: "geometry-interactive";
  /** As the geometry tool last gave it; null before it has. */
  object: GeometryObject | null;
}

/** What the geometry tool saves. All else in it is the tool's own. */
export interface GeometryObject {
  previewImageUrl?: string;
  [field: string]: unknown;
}

export const firstGeometry: GeometryState = { type: "geometry-interactive", object: null };
