// For pages of the web site that list learning resources.
import { resourceTypes } from "../../../../../../../src/site/resource-types/types";

globalThis.define?.(["text!modality/json/modality_config.json"], resourceTypes);
