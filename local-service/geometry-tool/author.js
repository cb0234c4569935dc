import { circleAround, firstCorners, given, showTriangle } from "./triangle.js";

/** The triangle as it will be stored; null until it is there. */
let object = null;

const withCorners = (corners) => ({
  ...object,
  corners,
  // The usual colours. Nobody else knows what null says here.
  style: { line: null, field: null },
  previewImageUrl: `/assessment/tools/geometry-tool/picture.svg?points=${corners.join()}${
    object?.hasCircle ? `&circle=${circleAround(corners).join()}` : ""
  }`,
});

// Before the stored one is there, nothing may take its place.
globalThis.geometry = {
  Util: {
    save: () => object ?? undefined,
    stopAutoSaving() {},
    getAllSupportedElements: () => ["triangle"],
    getUniqueElementsType: () => (object ? ["triangle"] : []),
  },
};

const stored = await given();
object = stored?.question.questionData ?? withCorners(firstCorners);
showTriangle(object, (corners) => {
  object = withCorners(corners);
});
