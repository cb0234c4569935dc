import type { Kind } from "../kind";
import type { GeometryState } from "./state";
import { geometryView } from "./view";

export const geometryKind: Kind<GeometryState> = {
  name: "Interactive",
  feedback: "none",
  view: geometryView,
  // The geometry tool itself tells the author what is missing.
  complaints: () => [],
  completion: () => ({ response: true, feedback: true }),
};
