/*
 * Keeps texts in web storage under names built from mark, namespace, region and key, with the time
 * of expiry in a second item. Changes go through one private method that picks the storage and
 * turns errors into `cachefailure`; reads go through a lookup that gives null for whatever can't
 * be used. Everything runs synchronously, so the callbacks have been called by the time a method
 * returns, and callers may rely on that.
 */
import { withoutSecrets } from "../../platform/secrets";
import { localStore, sessionStore, type TextStore } from "../../platform/storage";
import type { CacheEntries, CacheOptions, CleanOptions } from "./cache-entries";
import { DATA, EXPIRES, isFresh } from "./expired";

/**
 * Deciphering takes two steps: `decrypt` gives bytes, and `formatter` makes the text of them.
 */
export interface EntryCipher {
  encrypt(text: string, passphrase: string): string;
  decrypt(text: string, passphrase: string): Uint8Array;
  formatter(bytes: Uint8Array): string;
  /** The passphrase where the options bring none. */
  getEncryptKey(): string;
}

/** Where the entries of one cache lie. */
export interface CachePlace {
  /** Begins the names of its items, so that caches in one storage never see each other's. */
  mark: "SC" | "ZSC";
  itemsOf(options: CacheOptions): TextStore;
}

export const smartCachePlace: CachePlace = {
  mark: "SC",
  itemsOf: ({ cacheSpace }) => (cacheSpace === "session" ? sessionStore : localStore),
};

/** Cache entries in web storage, two items each: the text and the time of its expiry. */
export class StorageEntries implements CacheEntries {
  readonly #usable: boolean;
  readonly #place: CachePlace;
  readonly #cipher: EntryCipher | undefined;

  /** A cache without a cipher can't take options that ask for `encrypt`. */
  constructor(usable: boolean, place: CachePlace, cipher?: EntryCipher) {
    this.#usable = usable;
    this.#place = place;
    this.#cipher = cipher;
  }

  write(cacheKey: string, text: string, options: CleanOptions): void {
    this.#change(options, (items) => {
      const { data, expiry } = this.#names(cacheKey, options);
      // Enciphered before anything is set, so a missing passphrase leaves an older entry
      // untouched.
      const kept = options.encrypt ? this.#cipher!.encrypt(text, this.#passphrase(options)) : text;
      // `set` tells by false that an item wasn't kept. The expiry isn't tried once the text has
      // been refused, and the error thrown below reaches the caller through `#change`.
      const isKept = items.set(data, kept) && items.set(expiry, String(Date.now() + options.ttl));
      if (!isKept) throw new Error("The storage is full");
    });
  }

  read(cacheKey: string, options: CleanOptions): void {
    const text = this.#find(cacheKey, options);
    // An empty text counts as missing too, unlike in the database.
    if (!text) {
      options.cachefailure?.(`Could not fetch value for key:${cacheKey}`);
      return;
    }
    try {
      options.cachesuccess?.(text);
    } catch (error) {
      console.log(error);
      options.cachefailure?.(error);
    }
  }

  remove(cacheKey: string, options: CleanOptions): void {
    this.#change(options, (items) => {
      const { data, expiry } = this.#names(cacheKey, options);
      items.remove(data);
      items.remove(expiry);
    });
  }

  clearRegion(region: string, namespace: string | null | undefined, callbacks: CacheOptions): void {
    this.#clear(callbacks, (name) => {
      // Without a namespace the name's own is put in, so only mark and region decide:
      // "SC::user::daily::key::DATA" yields "user" and matches "SC::user::daily::". The region is
      // compared literally, so a dot in it matches only a dot.
      const [, ownNamespace] = name.split("::", 2);
      return name.startsWith(`${this.#place.mark}::${namespace || ownNamespace}::${region}::`);
    });
  }

  clearNamespace(namespace: string, callbacks: CacheOptions): void {
    this.#clear(callbacks, (name) => name.startsWith(`${this.#place.mark}::${namespace}::`));
  }

  #find(cacheKey: string, options: CleanOptions): string | null {
    if (!this.#usable) return null;
    try {
      const { data, expiry } = this.#names(cacheKey, options);
      const items = this.#place.itemsOf(options);
      const text = isFresh(items, expiry) ? items.get(data) : null;
      if (!text || !options.encrypt) return text;
      return this.#cipher!.formatter(this.#cipher!.decrypt(text, this.#passphrase(options)));
    } catch {
      // The text was enciphered in another session, or is damaged.
      return null;
    }
  }

  /**
   * The region is part of the name, so one key in two regions makes two entries, and a read must
   * give the region of the write.
   */
  #names(cacheKey: string, { namespace, region }: CleanOptions): { data: string; expiry: string } {
    const name = `${this.#place.mark}::${namespace}::${region}::${cacheKey}`;
    return { data: name + DATA, expiry: name + EXPIRES };
  }

  #passphrase(options: CacheOptions): string {
    const passphrase = options.encryptKey || this.#cipher!.getEncryptKey();
    if (!passphrase) throw new Error("No passphrase is set for enciphered cache entries");
    return passphrase;
  }

  #clear(callbacks: CacheOptions, belongs: (name: string) => boolean): void {
    this.#change(callbacks, (items) => {
      // `filter` makes a list of its own before the first removal. Both items of an entry match,
      // as they differ only at the end of their names.
      for (const name of items.names().filter(belongs)) {
        console.log("removing item:", withoutSecrets(name));
        items.remove(name);
      }
    });
  }

  #change(options: CacheOptions, change: (items: TextStore) => void): void {
    if (!this.#usable) {
      options.cachefailure?.();
      return;
    }
    try {
      change(this.#place.itemsOf(options));
    } catch (error) {
      console.log(error);
      options.cachefailure?.(error);
      return;
    }
    // Outside the `try`, so an error thrown by the caller's own callback reaches the caller and
    // isn't reported as a failed change.
    options.cachesuccess?.();
  }
}
