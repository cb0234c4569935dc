// What a phone's web view and a browser do alike.

/**
 * The app's pages lie in its folder "www", which the web view serves as the root of the page's own origin.
 * The leading "./" keeps every path on that origin, whatever the path begins with.
 */
export function installedFile(path: string): string {
  return new URL(`./${path.trim().replace(/^\/?www\//, "")}`, new URL("/", location.href)).href;
}

/** Plays a file of the app; Android's own name for the folder of its pages is understood too. */
export function playSound(address: string): void {
  const sound = new Audio(installedFile(address.replace(/^\/android_asset\//, "")));
  sound.play().catch((error) => console.log(`The sound ${address} can't be played: ${error}`));
}

export function orientation(): number {
  return window.orientation ?? 0; // a desktop browser has none
}
