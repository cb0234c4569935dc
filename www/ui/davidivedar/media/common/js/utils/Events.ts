// For objects of the site's pages that others listen to.
import { Events } from "../../../../../../../src/runtime/events";

globalThis.define?.([], () => Events);
