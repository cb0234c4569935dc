import { settings } from "../../platform/settings";
import { openModal } from "../../platform/windows/modal";
import { find, listen } from "../header/elements";
import { onceStyled } from "../own-sheet";

/** Loads the film about the maker when its dialog opens, and removes it when that closes. */
export function followFilm(): void {
  const modal = find("#myModal");
  const address = settings().INTRO_VIDEO_URL;
  if (!modal || !address || modal.dataset.inited) return;
  modal.dataset.inited = "true";
  modal.classList.add("film-dialog");
  listen("[data-reveal-id=myModal]", "click", (event) => {
    event.preventDefault();
    onceStyled(() => openModal(modal, { closeOnBackgroundClick: true }));
  });
  const film = document.createElement("iframe");
  Object.assign(film, {
    className: "youtube-player",
    title: "Introduction",
    width: "640",
    height: "480",
    allowFullscreen: true,
    src: `${address}${address.includes("?") ? "&" : "?"}rel=0`,
  });
  film.setAttribute("frameborder", "0");
  modal.addEventListener("open", () => modal.querySelector(".flex-video")?.append(film));
  modal.addEventListener("closed", () => film.remove());
}
