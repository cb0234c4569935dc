export interface GeometryState {
  type: "geometry-interactive";
  /** What the geometry tool last saved; null before that. */
  object: GeometryObject | null;
}

/** What the geometry tool saves. All else in it is the tool's own. */
export interface GeometryObject {
  previewImageUrl?: string;
  [field: string]: unknown;
}

export const firstGeometry: GeometryState = { type: "geometry-interactive", object: null };
