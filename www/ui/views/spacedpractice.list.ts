import { startReviews } from "../../../src/player/reviews";
import { startPage } from "../../../src/shell/start/start-page";

startPage();
startReviews();
