import { firstInvitations, type Invitations } from "../invitations/state";

export interface LandingState {
  /** Null until it is known who is here. */
  visitor: "guest" | "lost" | null;
  isOver: boolean;
  /** The browser keeps nothing for a private window, and the challenge can't do without. */
  isPrivate: boolean;
  invitations: Invitations;
}

export const firstLanding: LandingState = {
  visitor: null,
  isOver: false,
  isPrivate: false,
  invitations: firstInvitations,
};

/** The page of what the summer before came to. */
export const isLastReport = ({ pathname }: URL): boolean => /\/summer\/2016(\/|$)/.test(pathname);

/** What the site's page around this one becomes for a member; null where it stays. */
export function pageForMember(host: URL): string | null {
  if (isLastReport(host)) return null;
  // With anything beside it, the query is another page's.
  if (host.search === "?coachDashboard=true") return "/summer/authenticated/?coachDashboard=true";
  return host.pathname.includes("/coach/") ? null : "/summer/authenticated/";
}
