import { markPlatform } from "../../runtime/phone-events";
import { getUserInfo } from "../app-state";
import { knownAssignments } from "../assignment-count";
import { tellHeader } from "./header";
import type { Told } from "./state";

// The two published ways to fill the header of a page from outside. The pages themselves draw it with `appHeader`.

export interface HeaderSettings {
  image?: string;
  name?: string;
  isScOver?: boolean;
  isScEnrolled?: boolean;
  backButtonHandler?(): void;
  onLogOut?(): void;
}

/** What is missing of the member, the app state knows. */
export function initHeader(settings: HeaderSettings): void {
  const { userName, userImage } = getUserInfo();
  const { backButtonHandler, onLogOut } = settings;
  markPlatform();
  tellHeader({
    ...shown(
      settings.name || userName,
      settings.image || userImage,
      settings.isScOver,
      settings.isScEnrolled,
    ),
    ...(backButtonHandler && { back: backButtonHandler }),
    ...(onLogOut && { signedOut: onLogOut }),
  });
}

export interface AssessmentHeaderSettings {
  image?: string;
  name?: string;
  isSCOver?: boolean;
  isScEnrolled?: boolean;
}

/** For the details and report pages, in the app. */
export function initAssessmentHeader({
  name,
  image,
  isSCOver,
  isScEnrolled,
}: AssessmentHeaderSettings): void {
  document.body.classList.add("practice-app-view");
  const assignments = knownAssignments();
  tellHeader({ ...shown(name, image, isSCOver, isScEnrolled), assignments });
}

function shown(name?: string | false, image?: string | false, isOver = false, isEnrolled = false): Told {
  const imageURL = image ? new URL(image, location.href).href : "";
  return { member: { firstName: name || "", imageURL }, challenge: { isOver, isEnrolled } };
}
