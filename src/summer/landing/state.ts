import { firstInvitations, type Invitations } from "../invitations/state";

export interface LandingState {
  /** Null until it is known whether somebody is signed in. */
  visitor: "guest" | "lost" | null;
  isOver: boolean;
  /** The window is private and stores nothing, which the challenge needs. */
  isPrivate: boolean;
  invitations: Invitations;
}

export const firstLanding: LandingState = {
  visitor: null,
  isOver: false,
  isPrivate: false,
  invitations: firstInvitations,
};

/** Whether this is the site's page with last summer's report. */
export const isLastReport = ({ pathname }: URL): boolean => /\/summer\/2016(\/|$)/.test(pathname);

/** The page of the site to which a member is led on; null for a page that stays. */
export function pageForMember(host: URL): string | null {
  if (isLastReport(host)) return null;
  // Only this exact query means the coaches' dashboard.
  if (host.search === "?coachDashboard=true") return "/summer/authenticated/?coachDashboard=true";
  return host.pathname.includes("/coach/") ? null : "/summer/authenticated/";
}
