/*
 * Computes a fixed series of triangle records when the module loads. The index alone decides size,
 * corners, owner, concept and day, so each load gives the same list. The picture's address repeats
 * the corners and the circle as numbers.
 */
import type { AuthoredQuestion } from "../../src/assessment/authored/index.ts";
import { objectId } from "../ids.ts";
import { nodesOf } from "../questions/authored-form.ts";
import { sampleMembers } from "./members.ts";

const COUNT = 40;

/** Triangles that authors can set into their texts: half of them in a circle, every fourth the administrator's. */
export const sampleObjects: AuthoredQuestion[] = Array.from({ length: COUNT }, (_, index) => {
  const hasCircle = index % 2 === 0;
  const radius = 120 + (index % 5) * 20;
  // Degrees run clockwise from the top, as y grows downwards. At index 0 the radius is 120, and
  // the first corner is 250,130. Even the last index gives 0, 139 and 278 degrees, so corners
  // never meet.
  const corners = [0, 100 + index, 200 + 2 * index].map((degrees) => {
    const angle = ((degrees - 90) * Math.PI) / 180;
    return [250 + radius * Math.cos(angle), 250 + radius * Math.sin(angle)].map(Math.round);
  });
  const circle = hasCircle ? `&circle=250,250,${radius}` : "";
  const { id: uID, firstName, lastName } = sampleMembers[index % 4 === 0 ? 2 : 1]!;
  const written = new Date(Date.UTC(2026, 7, 1 + index)).toISOString();
  const concept = index % 3 ? "MAT.GEO.120" : "MAT.GEO.110";
  return {
    _id: objectId(`geometry/${index}`),
    owner: { uID, firstName, lastName },
    draft: false,
    questionType: { name: "geometry-interactive" },
    questionData: {
      corners,
      hasCircle,
      previewImageUrl: `/assessment/tools/geometry-tool/picture.svg?points=${corners.join()}${circle}`,
    } as AuthoredQuestion["questionData"],
    tags: { searchTerms: hasCircle ? ["triangle", "circle"] : ["triangle"] },
    encodedIDs: [concept],
    conceptNodes: nodesOf([concept]),
    created: written,
    updated: written,
  };
});
