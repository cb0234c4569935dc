import { ae } from "../../runtime/ae";

const contexts = ["group", "question", "questioninstance"];

/** Says which question the learner sees, for what is written about it. */
export function getContextURL(contextType: unknown) {
  if (!contextType || typeof contextType !== "string") throw new Error("bad contextType");
  if (!contexts.includes(contextType.toLowerCase())) throw new Error("unhandled contextType");
  const { questionID, questionInstanceId, contextEID, testID } = ae.controllers.tv!.getTestData();
  return { questionData: { questionID, questionInstanceID: questionInstanceId, contextEID, testID } };
}
