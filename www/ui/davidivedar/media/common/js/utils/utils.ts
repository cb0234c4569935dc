// For all components of the site's pages.
import { useResponseCache } from "../../../../../../../src/runtime/cache/cache-hooks";
import { showLoadingIcon } from "../../../../../../../src/site/util/overlays";
import { nameServiceHost } from "../../../../../../../src/site/util/service-address";
import { util } from "../../../../../../../src/site/util/util";

nameServiceHost();
useResponseCache();
showLoadingIcon();
globalThis.define?.([], () => util);
