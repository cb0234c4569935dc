import { ae } from "../../runtime/ae";

const contexts = ["group", "question", "questioninstance"];

/** Names the question on screen, for texts that members write about it. */
export function getContextURL(contextType: unknown) {
  if (!contextType || typeof contextType !== "string") throw new Error("bad contextType");
  if (!contexts.includes(contextType.toLowerCase())) throw new Error("unhandled contextType");
  const { questionID, questionInstanceId, contextEID, testID } = ae.controllers.tv!.getTestData();
  return { questionData: { questionID, questionInstanceID: questionInstanceId, contextEID, testID } };
}
