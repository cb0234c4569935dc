import { onceParsed } from "../../platform/once-parsed";
import { settings } from "../../platform/settings";
import type { ShareData } from "../../sharing/shared";
import { find, listen, show } from "../header/elements";
import { siteModule } from "../loader";
import type { memberModel } from "../member/member";
import { findShareDialog } from "../sharing/find-dialog";
import { aboutUs } from "./about-us";
import { followFilm } from "./film";
import { placement } from "./placement";

/** Makes the footer of a site's page work, and on request puts the paper plane above it. */
export function footerView(User: ReturnType<typeof memberModel>) {
  const userDetails = { user_email: "", loggedin: false };
  const isSignedIn = () => Boolean(globalThis.zembra_signed_in);

  async function knowMember(): Promise<void> {
    const member = await User.getUser();
    if (!member.isLoggedIn()) return;
    userDetails.user_email = String(member.userInfoDetail?.email ?? "");
    userDetails.loggedin = true;
  }

  function onShareLink(event: Event): void {
    event.preventDefault();
    shareSite().catch(reportNothing);
  }

  async function shareSite(): Promise<void> {
    const view = await findShareDialog();
    view.open({
      shareTitle: "Learn About Zembra",
      shareUrl: location.href,
      shareBody: aboutUs(settings().HOME_URL),
      userSignedIn: isSignedIn(),
      context: "Share Zembra",
      payload: { memberID: globalThis.ads_userid },
      userEmail: userDetails.user_email,
      _zembra: true,
    });
  }

  return {
    userDetails,

    init(): void {
      for (const element of document.querySelectorAll(".copy-right-year"))
        element.textContent = String(new Date().getFullYear());
      followFilm();
      listen(".footer-share-email-link", "click", onShareLink);
      listen("#back_to_top_page", "click", goToTop);
      if (isSignedIn()) knowMember().catch(reportNothing);
      else new User().deleteUserInfo();
    },

    /** Shows the paper plane for this record. Without one, it only finds out who is signed in. */
    async initShare(shareData?: ShareData): Promise<void> {
      try {
        await knowMember();
        if (!shareData) return;
        await siteModule("common/views/shareplane.view");
        await new Promise<void>(onceParsed);
      } catch {
        // Without knowing the member, nothing can be shared in their name.
        return;
      }
      Object.assign(shareData, { userEmail: userDetails.user_email, userSignedIn: isSignedIn() });
      globalThis.loadSharePlane?.({
        shareData,
        planeContainerId: "sharePlaneWrapper",
        shareCloseCallback: placePlane,
      });
      for (const place of document.querySelectorAll<HTMLElement>(".share-plane-container")) show(place);
      addEventListener("resize", placePlane);
      addEventListener("scroll", placePlane, { passive: true });
      placePlane();
    },
  };
}

function goToTop(event: Event): void {
  event.preventDefault();
  scrollTo(0, 0);
}

/** The page works without these, so a failure is ignored. */
const reportNothing = () => {};

function placePlane(): void {
  const container = find("#sharePlaneWrapper");
  const plane = container?.querySelector<HTMLElement>(".js-share-plane");
  if (!container || !plane || plane.classList.contains("flying")) return;
  const { isParked, right } = placement({
    windowWidth: innerWidth,
    windowHeight: innerHeight,
    documentHeight: document.documentElement.scrollHeight,
    footerHeight: find("footer")?.offsetHeight ?? 0,
    scrolled: scrollY,
    columnLeft: container.getBoundingClientRect().left + scrollX,
  });
  plane.classList.toggle("absolute", isParked);
  plane.style.right = `${right}px`;
}
