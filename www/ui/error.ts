import "../../src/runtime/config";
