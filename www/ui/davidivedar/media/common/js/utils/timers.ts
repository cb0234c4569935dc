// For pages of the site that wait.
import { Timeout } from "../../../../../../../src/site/util/timeout";

globalThis.define?.([], () => ({ Timeout }));
