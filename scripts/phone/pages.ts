/** What the phone app lacks of the built pages: those that show their styles, and those to browse on the web site. */
export const notOnPhones = ["styles", "ui/browse/practice", "ui/browse/index.html"];
