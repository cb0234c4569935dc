/** The types of learning resources that our pages know by name; the service may send others. */
type TypeName =
  | "lesson"
  | "section"
  | "lecture"
  | "enrichment"
  | "rwa"
  | "studyguide"
  | "simulationint"
  | "vimbo"
  | "study-track"
  | "book"
  | "domain"
  | "asmtpractice"
  | "asmtquiz"
  | "quiz";

interface ResourceType {
  /** The label and icon of its tile. Without it, the type isn't shown as a tile. */
  tile?: { label: string; icon: string };
  /** Its icon in an assignment. */
  icon?: string;
  /** It is recommended to learners. */
  isRecommended?: true;
  /** It wants more room than a phone has. */
  isWide?: true;
  /** It has a page of its own; all others are shown by the web site's common one. */
  hasOwnPage?: true;
  /** On the web it always gets a new window: for its page on the site, or for that page in a bare frame. */
  newWindow?: "site" | "frame";
}

const types: Record<TypeName, ResourceType> = {
  lesson: { tile: { label: "Read", icon: "read" }, icon: "icon-read", isRecommended: true },
  section: { icon: "icon-read" },
  lecture: { tile: { label: "Video", icon: "play" }, icon: "icon-video", isRecommended: true },
  enrichment: { tile: { label: "Video", icon: "play" }, icon: "icon-video", isRecommended: true },
  rwa: { tile: { label: "Real Worlds", icon: "rwa" }, isRecommended: true },
  studyguide: { tile: { label: "Study Aids", icon: "studyaid" } },
  simulationint: {
    tile: { label: "Interactive Simulations", icon: "simulations" },
    icon: "icon-simulations",
    isRecommended: true,
    isWide: true,
    hasOwnPage: true,
    newWindow: "site",
  },
  vimbo: {
    tile: { label: "Vimbo", icon: "interactive_practice" },
    icon: "icon-interactive_practice",
    isRecommended: true,
    isWide: true,
    hasOwnPage: true,
    newWindow: "frame",
  },
  "study-track": { icon: "icon-simulations", hasOwnPage: true },
  book: { icon: "icon-book", hasOwnPage: true },
  domain: { icon: "icon-lightbulb" },
  asmtpractice: { icon: "icon-exercise" },
  asmtquiz: { icon: "icon-quiz" },
  quiz: { icon: "icon-quiz" },
};

const byName = new Map<string, ResourceType>(Object.entries(types));

/** Empty for a type that our pages don't know. */
export const resourceType = (name: string): ResourceType => byName.get(name) ?? {};

/** Joined with ",". */
export const recommendedTypes = (hasRoom: boolean): string =>
  [...byName]
    .filter(([, { isRecommended, isWide }]) => isRecommended && (hasRoom || !isWide))
    .map(([name]) => name)
    .join(",");
