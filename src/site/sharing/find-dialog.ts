import { siteModule } from "../loader";
import type { shareViaEmailView } from "./dialog";

const name = "common/views/share.via.email.view";

/** Loads the dialog. Some pages have their loader look in the media folder, some in the one around it. */
export const findShareDialog = (): Promise<typeof shareViaEmailView> =>
  siteModule<typeof shareViaEmailView>(name).catch(() =>
    siteModule(`media/${name.replace("common", "common/js")}`),
  );
