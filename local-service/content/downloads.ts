/*
 * Describes the kinds of resources in two forms, an XML document for download and an object for
 * the site's own pages. Both are built once, when the module loads, from the same table of groups
 * and the same list of types kept from students. A change to either therefore reaches both forms,
 * and the order of the table is the order of the groups in each.
 */
import { Hono } from "hono";
import type { ResourceConfig } from "../../src/site/resource-types/config.ts";
import type { ServiceContext } from "../context.ts";

/** The kinds of resources: the displayed name, the name in filters, and the types that belong to it. */
const groups: [displayText: string, className: string, types: string[]][] = [
  ["Read", "text", ["lesson", "section"]],
  ["Video", "multimedia", ["lecture", "enrichment"]],
  ["Activities", "activities", ["activity"]],
  ["Study Aids", "study_aids", ["studyguide"]],
  ["Lesson Plans", "lesson_plans", ["lessonplan"]],
  ["Images", "images", ["image"]],
  ["Assessments", "assessment", ["asmtpractice", "asmtquiz", "quiz"]],
  ["Simulations", "simulations", ["simulationint", "study-track"]],
  ["Web Links", "web_links", ["web"]],
  ["Real World", "real_world", ["rwa"]],
  ["Concept Map", "concept_map", ["conceptmap"]],
  ["Interactive", "interactive", ["vimbo"]],
];

/**
 * A type named here gets student_show "False" in the XML and false in resourceConfig. The XML
 * states the value for the other types as well, while resourceConfig leaves them out.
 */
const forTeachers = ["lessonplan"];

/** Files of the service, under /download. */
export const downloads = new Hono<ServiceContext>().get("/modality_configuration", (context) =>
  context.body(configuration, 200, { "Content-Type": "text/xml; charset=utf-8" }),
);

/**
 * Name and value go in unescaped, so the texts in the table must not contain characters such as &
 * or <.
 */
const param = (name: string, value: string) => `<Param><Name>${name}</Name><Value>${value}</Value></Param>`;

const groupElements = groups.map(
  ([displayText, className, types]) => `
    <group>
      <artifact_types>${types.map((type) => `<type>${type}</type>`).join("")}</artifact_types>
      ${param("display_text", displayText)}
      ${param("group_classname", className)}
    </group>`,
);
/**
 * Each type of each group gives one element, so a type listed in two groups would appear twice
 * here.
 */
const typeElements = groups
  .flatMap(([, , types]) => types)
  .map(
    (type) => `
    <Modality name="${type}">${param("student_show", forTeachers.includes(type) ? "False" : "True")}</Modality>`,
  );

/**
 * The XML declaration must be the very first text of the document, so nothing may come between the
 * backtick and it. The handler above can name this constant before its definition because it reads
 * it only when a request comes.
 */
const configuration = `<?xml version="1.0" encoding="utf-8"?>
<ModalityConfiguration>
  <ModalityGroups>${groupElements.join("")}
  </ModalityGroups>
  <Modalities>${typeElements.join("")}
  </Modalities>
</ModalityConfiguration>
`;

/** The same kinds in the form that the site's own pages read. */
export const resourceConfig: ResourceConfig = {
  modality_groups: groups.map(([display_text, group_classname, artifact_types], index) => ({
    group_name: group_classname,
    group_classname,
    display_text,
    artifact_types,
    sequence: index + 1,
    default_thumb: `/media/common/images/${group_classname}.png`,
  })),
  modalities: Object.fromEntries(forTeachers.map((type) => [type, { student_show: false }])),
};
