// For host pages, which load it as a plain script and then call `createContainers` and `processResponse`.
import { publishArithmetic } from "../../../src/arithmetic/publish";

publishArithmetic();
