// For pages of the web site, whose module loader asks for them by name.
import "../dialogs.css";
import "./assignment.quick.notification.css";
import { ModalityAssignmentNotificationView } from "../../../../../../../src/resources/assigned/actions";
import { LMSModalityAssignmentNotificationView } from "../../../../../../../src/resources/assigned/launched";

globalThis.define?.("quickAssignView", [], () => ModalityAssignmentNotificationView);
globalThis.define?.("lmsQuickAssignView", [], () => LMSModalityAssignmentNotificationView);
