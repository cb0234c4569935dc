// For pages of the site on which members write about a question.
import { getContextURL } from "../../../../../../../src/site/util/question-context";

globalThis.define?.([], () => getContextURL);
