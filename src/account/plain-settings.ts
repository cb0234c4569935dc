import { leadBack } from "../shell/links/way-back";

export function showSettings(): void {
  leadBack(document.querySelector<HTMLAnchorElement>("#backButton")!);
}
