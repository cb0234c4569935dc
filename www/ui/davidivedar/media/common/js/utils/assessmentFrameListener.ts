// For pages of the web site that frame ours.
import { assessmentFrameListener } from "../../../../../../../src/site/frame-host/listener";

globalThis.define?.([], () => assessmentFrameListener);
