// For pages of the site that tell when something was.
import {
  getTimeDifference,
  getTimeInUserTimeZone,
  monthNames,
} from "../../../../../../../src/site/util/dates";

globalThis.define?.([], () => ({ getTimeDifference, getTimeInUserTimeZone, monthNames }));
