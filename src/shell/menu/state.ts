import type { Member } from "../../assessment/member";
import type { Season } from "../../assessment/member/season";
import type { DashboardTab } from "../app-state";

/** What the header of an app page shows. */
export interface Header {
  /** A text, or what the page has in its place. */
  title?: unknown;
  /** What the back control does. Without it there is none. */
  back?: (() => unknown) | null;
  /** Whose menu it is. Without a member there is none. */
  member?: Pick<Member, "firstName" | "lastName" | "imageURL" | "summerChallenge"> | null;
  /** How many assignments are to do. Without a number, the menu has no entry for them. */
  assignments?: number;
  isHome?: boolean;
  /** The part of the page to which the settings page leads back. */
  tab?: DashboardTab;
}

/** What `initHeader` was told about the header on the page. */
export interface Told extends Pick<Header, "back" | "member" | "assignments"> {
  /** The member's part in the summer challenge. */
  challenge?: Pick<Season, "isOver" | "isEnrolled">;
  signedOut?(): void;
}
