import { extend, type Fields, isPlainObject } from "../../analytics/orvexjs/merge";
import { withoutNulls } from "../../platform/without-nulls";
import { sharedCache } from "../../runtime/cache/smart-cache";
import type { Envelope } from "../../runtime/requests/envelope";
import type { Util } from "../util/util";

interface Overlays {
  isPageDisable?: boolean;
  isShowLoading?: boolean;
}

interface Role {
  name: string;
}

const overlays = { isPageDisable: true, isShowLoading: true };

/** Replies about a member stay in the browser for a day of its session, enciphered. */
const kept = (namespace: string, key: string) =>
  ({ namespace, key, region: "daily", cacheSpace: "session", encrypt: true }) as const;

const ofMember = (namespace: string, key: string) => ({
  ...kept(namespace, key),
  validatedata: checkDataValidation,
});

/** Whether a reply may be used. One from the cache has to be about the member who is signed in on this page. */
export function checkDataValidation(reply: Envelope<{ id?: unknown }> | null, source?: "cache"): boolean {
  if (reply?.responseHeader?.status !== 0) return false;
  if (source !== "cache") return true;
  const id = reply.response?.id;
  return (
    Boolean(globalThis.zembra_signed_in) && id !== undefined && String(id) === String(globalThis.ads_userid)
  );
}

/** Makes the class whose objects know the member who looks at the page. */
export function memberModel({ ajax, getApiUrl }: Pick<Util, "ajax" | "getApiUrl">) {
  const askForInfo = (asked: Overlays = overlays) =>
    ajax<Fields>({
      ...asked,
      url: getApiUrl("auth/get/info/my", true),
      xhrFields: { withCredentials: true },
      localCache: ofMember("userInfo", "userInfoData"),
    });
  const askForDetails = (asked: Overlays = overlays) =>
    ajax<Fields>({
      ...asked,
      url: getApiUrl("vbd/get/detail/my"),
      localCache: ofMember("userProfile", "userProfileData"),
    });

  /** The page's member, for all who ask. */
  let settle: { resolve(member: User): void; reject(): void };
  const pageMember = new Promise<User>((resolve, reject) => {
    settle = { resolve, reject };
  });
  pageMember.catch(() => {});

  class User {
    /** The member's record in the sign-in service. Only the object that `getUser` gives has it. */
    userInfoDetail?: Fields;
    groups?: unknown[];
    #attributes: Fields;

    constructor(attributes: Fields = {}) {
      this.#attributes = { ...attributes };
    }

    static createHollowUser(): User {
      return Object.assign(new User(), { groups: [] });
    }

    /** The first answer holds for the page's life, also when it is a failure. */
    static getUser(): Promise<User> {
      const member = new User();
      askForInfo().then(({ response }) => {
        member.userInfoDetail = response;
        settle.resolve(member);
      }, settle.reject);
      return pageMember;
    }

    get(name: string): any {
      return this.#attributes[name];
    }

    set(names: string | Fields, value?: unknown): this {
      Object.assign(this.#attributes, typeof names === "string" ? { [names]: value } : names);
      return this;
    }

    toJSON(): Fields {
      return { ...this.#attributes };
    }

    /** Gives the whole record of a member. For a guest, the promise never ends. */
    fetch(options: Overlays & { success?(member: User, record: Fields): void } = {}): Promise<Fields> {
      const { success, isPageDisable = true, isShowLoading = true } = options;
      const asked = { isPageDisable, isShowLoading };
      return new Promise((resolve, reject) => {
        Promise.all([askForInfo(asked), askForDetails(asked)]).then(
          ([info, details]) => {
            // What one service doesn't know must not hide what the other does.
            const record = this.parse(extend(true, {}, info.response, withoutNulls(details.response)));
            if (isEmpty(record)) return;
            this.set(record);
            success?.(this, record);
            resolve(record);
          },
          () => reject(),
        );
      });
    }

    /** A message in place of the member means that nobody is signed in. */
    parse(record?: Fields): Fields {
      return record && !record.message ? record : {};
    }

    is_student(): boolean {
      const roles = this.get_roles();
      if (!roles) return globalThis.vbdweb_role === "student";
      return roles.some(({ name }) => name === "student");
    }

    get_roles(): Role[] | undefined {
      return this.get("roles");
    }

    isLoggedIn(): boolean {
      return !isEmpty(this.parse(this.userInfoDetail));
    }

    getInfo() {
      return this.#merged(askForInfo());
    }

    getDetails() {
      return this.#merged(askForDetails());
    }

    saveData(key: string, value: unknown) {
      return this.#merged(
        ajax<Fields>({
          ...overlays,
          url: getApiUrl("save/userdata/vbdweb"),
          type: "POST",
          data: { userdata: JSON.stringify({ key, value }) },
        }),
      );
    }

    getData(key: string) {
      return this.#merged(
        ajax<Fields>({
          ...overlays,
          url: getApiUrl("get/userdata/vbdweb"),
          data: key,
          localCache: ofMember("userData", `userData${key}`),
        }),
      );
    }

    setAppData(app: string, record: object): void {
      const saved = ajax<Fields>({
        url: `/vbd/save/appdata/vbdweb-up-${app}`,
        type: "PUT",
        data: JSON.stringify(record),
        contentType: "application/json; charset=utf-8",
      });
      saved.then(
        () => {
          // Replaces the kept record, which is out of date now.
          this.getAppData(app, true);
          this.#merged(saved);
        },
        () => {},
      );
    }

    getAppData(app: string, forceToCall = false) {
      return this.#merged(
        ajax<Fields>({
          url: `/vbd/get/appdata/vbdweb-up-${app}`,
          localCache: kept("appData", `vbdweb-up-${app}`),
          forceToCall,
        }),
      );
    }

    /** Forgets what the browser keeps of the member. */
    deleteUserInfo(): void {
      for (const cacheSpace of ["session", "local"]) {
        for (const [namespace, key] of [
          ["userInfo", "userInfoData"],
          ["userProfile", "userProfileData"],
          ["appData", "vbdweb-up-forums"],
        ] as const) {
          sharedCache().remove(key, { namespace, region: "daily", cacheSpace });
        }
      }
    }

    /** Merges a reply's payload into this record once it arrives. */
    #merged(reply: Promise<Envelope<Fields>>): Promise<Envelope<Fields>> {
      reply.then(
        ({ response }) => this.set(extend(true, {}, this.#attributes, response)),
        () => {},
      );
      return reply;
    }
  }

  // The cache may be waiting for a phone's "deviceready", which no browser fires.
  document.dispatchEvent(new Event("deviceready", { bubbles: true, cancelable: true }));
  return User;
}

const isEmpty = (record: unknown): boolean => !isPlainObject(record) || Object.keys(record).length === 0;
