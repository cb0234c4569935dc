import { getConceptVideos as askForVideos } from "../assessment/attempts/question-instances";
import { type TestData, testData } from "./record";
import { conceptsNamed, videosFound } from "./record/question";
import { view } from "./view";

// No question asks for its videos yet: the feature is switched off.

/** As many as one concept usually has. */
const VIDEOS_OF_CONCEPT = 15;

/** Gets the videos of concepts, joined by commas, that the page has not asked for yet. */
export function updateConceptVideos(encodedIDs: string): void {
  const unasked = conceptsNamed(encodedIDs.split(","));
  if (unasked.length === 0) {
    if (testData.videos.length > 0) view().enableVideoButton();
    return;
  }
  askForVideos({
    eids: unasked.join(","),
    pageSize: VIDEOS_OF_CONCEPT * unasked.length,
    getAll: true,
    success({ conceptVideos }) {
      if (!conceptVideos?.length) return;
      videosFound(conceptVideos);
      view().enableVideoButton();
    },
  });
}

/** The videos about the question on screen. */
export function getConceptVideos(): TestData["videos"] {
  const { currentEids } = testData.videoHelper;
  return testData.videos.filter(({ encodedID }) =>
    [encodedID].flat().some((eid) => currentEids.includes(eid)),
  );
}
