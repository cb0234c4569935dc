// For pages of the site that list standards.
import { mergeChildren, mergeChildrenRecursive } from "../../../../../../../src/site/util/tree";

globalThis.define?.([], () => ({ mergeChildren, mergeChildrenRecursive }));
