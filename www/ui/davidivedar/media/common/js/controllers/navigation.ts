// For the header of the site's pages.
import { navigation } from "../../../../../../../src/site/header/navigation";

globalThis.define?.(["common/utils/user"], navigation);
