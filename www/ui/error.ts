import { publishRuntime } from "../../src/runtime/publish";

publishRuntime();
