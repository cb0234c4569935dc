import { isTeacherOnSite } from "../../assessment/member/roles";
import { collectionParameters, type PracticeRoute } from "../practice-widget/addresses";
import { isNarrow } from "../practice-widget/widget";
import type { LaunchFacts } from "./launch";
import type { FoundPractice } from "./practice";
import { memoryOf, type Standing, visitorOf } from "./standing";

/** What decides where a tap on the badge leads, as it is now. `badge` is the one that was tapped. */
export function factsOf(
  practice: FoundPractice,
  standing: Standing,
  badge = document.querySelector<HTMLElement>(".practice-badge"),
): LaunchFacts {
  const { test, spacedSchedule } = standing;
  const isTeacher = isTeacherOnSite();
  const visitor = visitorOf(standing, isTeacher);
  const isMember = visitor === "returning" || visitor === "new";
  const isDue = visitor === "returning" && memoryOf(spacedSchedule)?.isDue;
  const { domain, perma } = practice.resource;
  const route = routeOf(practice);
  return {
    visitor,
    isTeacher,
    isUserCreated: isMember && (globalThis.artifact_breadcrumbs?.some(({ realm }) => realm) ?? false),
    offersWidget: globalThis.isPracticeWidgetView ?? false,
    isNarrow: isNarrow(),
    isUsedUp: visitor === "returning" && test.availableQuestionsCount === 0,
    boostFor: isDue ? (badge?.dataset.encodedid ?? "") : "",
    route,
    resourcePage: `/${route.branch}/${domain.handle}/${perma.replace(/^\//, "")}`,
    href: location.href,
  };
}

const routeOf = ({ resource, collection }: FoundPractice): PracticeRoute => ({
  branch: resource.domain.branchInfo?.handle.toLowerCase() ?? "",
  handle: resource.handle,
  collection: collectionParameters(collection),
  // A book has an order of its own, so the report mustn't lead on to another concept.
  nextPractice: location.pathname.includes("book") ? "&nextPractice=false" : "",
});

declare global {
  /** Set by the site on a concept's page. */
  var artifact_breadcrumbs: { realm?: string }[] | undefined;
}
