// For pages of the site that read or write addresses.
import { PageUrl } from "../../../../../../../src/site/util/address";

globalThis.define?.([], () => PageUrl);
