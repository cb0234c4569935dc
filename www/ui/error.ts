import { publishRuntime } from "../../src/runtime/publish";
import { startRuntime } from "../../src/runtime/start";

startRuntime();
publishRuntime();
