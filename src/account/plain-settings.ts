import { leadBack } from "../shell/start/way-back";

export function showSettings(): void {
  leadBack(document.querySelector<HTMLAnchorElement>("#backButton")!);
}
