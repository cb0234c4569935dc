import { isInApp } from "../config";

/** The app's own pages and files, at addresses that hold from each of them. */
export const pages = {
  signIn: () => page("login.html"),
  home: () => page("ui/davidivedar/index.html"),
  /** Becomes the player, the details or the report of the practice that its address names. */
  practice: () => page(isInApp() ? "ui/index.html" : "ui/"),
  /** The web site's pages to browse by subject: every address below this folder is theirs. */
  browse: () => page("ui/browse/practice/"),
  /** Where coaches see all their students. */
  coach: () => page("ui/public/lib/summer/coach"),
  error: () => page("ui/error.html"),
  settings: () => page("account.settings.html"),
  logo: () => page("img/logo.svg"),
  appIcon: () => page("img/app_icon.png"),
  memberPicture: () => page("img/user_icon_2.png"),
};

const page = (path: string) => (isInApp() ? "/" : "/assessment/") + path;
