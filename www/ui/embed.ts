import "../../src/runtime/config";
import "../../src/analytics/orvexjs";
import "../../src/runtime/utils";
import "../../src/assessment/test";
import "../../src/analytics/ads";
import { embed } from "../../src/runtime/index-page/embed";

embed.init();
