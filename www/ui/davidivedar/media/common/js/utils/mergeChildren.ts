// For pages of the site that list standards.
import { mergeChildren, mergeChildrenRecursive } from "../../../../../../../src/site/utilities/tree";

globalThis.define?.([], () => ({ mergeChildren, mergeChildrenRecursive }));
