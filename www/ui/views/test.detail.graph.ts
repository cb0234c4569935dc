import { startGraphPage } from "../../../src/details/graph";
import { startRuntime } from "../../../src/runtime/start";

startRuntime();
startGraphPage(document.getElementById("graph")!);
