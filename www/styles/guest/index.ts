// The look of our pages for what we show on other people's pages. It holds inside elements of the class `zembra-ui`.
import "./reset.css";
import "../tokens.css";
import "../page.css";
import "../buttons.css";
import "../fields.css";
import "../messages.css";
import "../modals.css";
import "./own.css";
