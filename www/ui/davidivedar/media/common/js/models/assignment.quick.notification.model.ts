// For pages of the web site, whose module loader asks for it by name.
import { ModalityQuickAssignmentNotification } from "../../../../../../../src/resources/assigned/model";

// These pages are on the same host as the service.
globalThis.API_SERVER_URL ??= "";
// Pages know it by a name of its own, or by the address of this file.
globalThis.define?.("quickAssignModel", [], () => ModalityQuickAssignmentNotification);
globalThis.define?.([], () => ModalityQuickAssignmentNotification);
