// For pages of the site that have the paper plane.
import "../../css/shareplane.css";
import { loadSharePlane } from "../../../../../../../src/site/sharing/plane";

globalThis.loadSharePlane = loadSharePlane;
// Named, since pages also load this file as a plain script, and a loader takes no nameless module then.
globalThis.define?.("common/views/shareplane.view", [], () => loadSharePlane);
