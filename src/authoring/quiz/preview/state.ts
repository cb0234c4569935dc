/** The quiz as learners will see it, on one of these devices. */
export interface Preview {
  device: Device;
  isMenuOpen: boolean;
}

export type Device = keyof typeof DEVICES;

/** By the class that gives the frame its size. */
export const DEVICES = {
  desktop: "Desktop",
  "ipad-portrait": "iPad (portrait)",
  "ipad-landscape": "iPad (landscape)",
  "iphone-portrait": "iPhone (portrait)",
  "iphone-landscape": "iPhone (landscape)",
};

export const firstPreview: Preview = { device: "desktop", isMenuOpen: false };
