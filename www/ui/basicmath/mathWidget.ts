import { startExercisePage } from "../../../src/arithmetic/own-page";

startExercisePage();
