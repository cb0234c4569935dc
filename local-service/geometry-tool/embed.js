/*
 * Shows the given question's triangle, with no callback for moved corners.
 */
import { given, showTriangle } from "./triangle.js";

const { questionData } = await given();
showTriangle(questionData);
