// For pages of the web site, whose module loader asks for them by name.
import "../dialogs.css";
import "./assignment.quick.notification.css";
import { ModalityAssignmentNotificationView } from "../../../../../../../src/resources/assigned/actions";
import { LMSModalityAssignmentNotificationView } from "../../../../../../../src/resources/assigned/launched";
import { bringOwnSheet } from "../../../../../../../src/site/own-sheet";

bringOwnSheet();
// Pages know these by names of their own, or by the address of this file.
globalThis.define?.("quickAssignView", [], () => ModalityAssignmentNotificationView);
globalThis.define?.("lmsQuickAssignView", [], () => LMSModalityAssignmentNotificationView);
globalThis.define?.([], () => ModalityAssignmentNotificationView);
