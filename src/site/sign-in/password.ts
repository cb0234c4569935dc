import { PATIENCE } from "../../platform/http";
import type { AuthReply } from "../../shell/sign-in/session";
import { siteModule } from "../loader";

interface SignInService {
  signIn(answer: (reply: AuthReply | null) => void, fields: Record<string, FormDataEntryValue>): void;
}

/** Signs in by a module of the site, which may not call back when its request fails. */
export async function sendPassword(
  fields: Record<string, FormDataEntryValue>,
  answer: (reply: AuthReply | null) => void,
): Promise<void> {
  const reply = new Promise<AuthReply | null>((resolve, reject) => {
    setTimeout(resolve, PATIENCE, null);
    siteModule<SignInService>("common/services/signin.services")
      .then((service) => service.signIn(resolve, fields))
      .catch(reject);
  });
  answer(await reply.catch(() => null));
}
