// For pages of the site that wait.
import { Timeout } from "../../../../../../../src/site/utilities/timeout";

globalThis.define?.([], () => ({ Timeout }));
