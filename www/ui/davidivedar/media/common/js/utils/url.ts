// For pages of the site that read or write addresses.
import { PageUrl } from "../../../../../../../src/site/utilities/address";

globalThis.define?.([], () => PageUrl);
