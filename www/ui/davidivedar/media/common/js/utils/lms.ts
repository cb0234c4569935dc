// For pages of the site from which teachers give out what they show.
import {
  getAssignmentDetails,
  getSimulationDetails,
  getVimboDetails,
} from "../../../../../../../src/site/util/page-resource";

globalThis.define?.([], () => ({ getAssignmentDetails, getVimboDetails, getSimulationDetails }));
