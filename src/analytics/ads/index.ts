// The service asks for the member first, so that the answer is on its way while the rest of the page starts.
import "./service";
import "./controller";
