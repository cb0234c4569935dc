// For pages of the site that have the paper plane.
import "../../css/shareplane.css";
import { loadSharePlane } from "../../../../../../../src/site/sharing/plane";

globalThis.loadSharePlane = loadSharePlane;
globalThis.define?.([], () => loadSharePlane);
