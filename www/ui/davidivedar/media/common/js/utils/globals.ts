// A plain script: pages that offer other providers' accounts load it before all else.
import { isWebView } from "../../../../../../../src/runtime/device";

Object.assign(globalThis, { isWebView });
