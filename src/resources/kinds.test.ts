/*
 * Loads the kinds once, then checks each getter against that shared copy, including its answer for
 * a type that the configuration doesn't list.
 */
import { expect, test } from "vitest";
import {
  getModalityClassName,
  getModalityIcon,
  getModalityType,
  isShownToStudents,
  loadKinds,
} from "./kinds";

test("types of resources are sorted into kinds", async () => {
  await loadKinds();
  expect(["lecture", "enrichment", "book", "unheard-of"].map(getModalityType)).toEqual([
    "Video",
    "Video",
    "Vorbund&#174 Textbook",
    null,
  ]);
  // An unlisted type falls back to the class "all", whereas its displayed name is null.
  expect(["lecture", "unheard-of"].map(getModalityClassName)).toEqual(["multimedia", "all"]);
  expect(["lesson", "lessonplan"].map(isShownToStudents)).toEqual([true, false]);
  expect(["Video", getModalityType("book")!, "Songs"].map(getModalityIcon)).toEqual([
    "icon-video",
    "icon-book",
    "icon-lightbulb",
  ]);
});
