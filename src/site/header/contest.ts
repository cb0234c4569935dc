/*
 * Adds a contest's banner to the header and an overlay to the page, both linking to the address in
 * the settings. Clicking the overlay's link or its close button writes a cookie, and while that
 * cookie is found the overlay is added hidden. The banner neither reads nor writes it.
 */
import { settings } from "../../platform/settings";
import { writeCookie } from "../../platform/storage";

const SEEN = "zembratrevanta";

const pictures = "/media/common/images/trevanta";

/** Shows the banner of a contest and an invitation to it, until the visitor has followed or closed that. */
export function announceContest(): void {
  const page = settings().CONTEST_URL;
  const banner = document.createElement("a");
  banner.className = "zembra-ui trevanta-banner";
  banner.href = page;
  banner.innerHTML = `<img src="${pictures}-flame.png" alt="" />Trevanta 2016`;
  // A page without this place gets no banner, but still the overlay.
  find(".mid-header-banner")?.append(banner);

  const overlay = document.createElement("section");
  overlay.className = "zembra-ui trevanta-overlay";
  overlay.setAttribute("aria-label", "Trevanta 2016");
  overlay.innerHTML = `<button type="button" class="close" aria-label="Close">X</button>
    <img src="${pictures}.png" alt="" />
    <h2>The 2016 Trevanta Are Here!</h2>
    <p>Learn the math and science behind the Trevanta sports.</p>
    <a class="button">Explore Now&nbsp; &gt;</a>`;
  const link = overlay.querySelector("a")!;
  link.href = page;
  const remember = () => writeCookie(SEEN, "visited");
  link.addEventListener("click", remember);
  overlay.querySelector("button")!.addEventListener("click", () => {
    remember();
    overlay.classList.add("hide-important");
  });
  // Looks for the name anywhere in the cookie string, so the value "visited" plays no part.
  overlay.classList.toggle("hide-important", document.cookie.includes(SEEN));
  document.body.append(overlay);
}

const find = (selector: string) => document.querySelector(selector);
