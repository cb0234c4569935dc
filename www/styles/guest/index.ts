// The looks of our pages, for what stands on those of others: inside an element of the class `zembra-ui`.
import "./reset.css";
import "../tokens.css";
import "../page.css";
import "../buttons.css";
import "../fields.css";
import "../messages.css";
import "../modals.css";
import "./own.css";
