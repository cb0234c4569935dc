// For the tests that still load the page's utilities by this name.
import { publishRuntime } from "./publish";

publishRuntime();
