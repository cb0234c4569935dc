import type { Device } from "../../devices";

/** The quiz as learners will see it, on one of these devices. */
export interface Preview {
  device: Device;
  isMenuOpen: boolean;
}

export const firstPreview: Preview = { device: "desktop", isMenuOpen: false };
