// For host pages, which load it as a plain script: the build makes one file of it that stands alone.
import { sharedLibrary } from "../../../../../src/analytics/orvexjs";

sharedLibrary();
