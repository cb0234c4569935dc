/** The icon of each kind of resource, by the kind's displayed name in lower case. */
export const kindIcons: Record<string, string> = {
  read: "icon-read",
  video: "icon-video",
  activities: "icon-activity",
  "study aids": "icon-studyaid",
  "lesson plans": "icon-lessonplans",
  images: "icon-images",
  assessments: "icon-exercise",
  simulations: "icon-simulations",
  "web links": "icon-links",
  "real world": "icon-rwa",
  "concept map": "icon-mindmap",
  vimbo: "icon-interactive_practice",
  interactive: "icon-interactive_practice",
  "vorbund&#174 textbook": "icon-book",
};
