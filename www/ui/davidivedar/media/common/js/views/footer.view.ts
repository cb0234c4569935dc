// For the footer of the site's pages.
import { footerView } from "../../../../../../../src/site/footer/footer";

globalThis.define?.(["common/utils/user"], footerView);
