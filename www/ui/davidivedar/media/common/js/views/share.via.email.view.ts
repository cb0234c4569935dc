// For pages of the site that let their visitors share something.
import "../../../../../../styles/guest";
import "../../../../../../styles/progress.css";
import "../../css/share.via.email.css";
import { shareViaEmailView } from "../../../../../../../src/site/sharing/dialog";

globalThis.define?.([], () => shareViaEmailView);
