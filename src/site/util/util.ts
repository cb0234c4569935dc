/*
 * Collects the helpers that the site's components share in one object, so that they can be used
 * through a single import. Apart from `deferredFunction`, which is built here, the members come
 * from the modules beside this one and from the runtime.
 */
import { getCollectionData, gup } from "../../runtime/address/addresses";
import { decodeHTML, encodeHTML } from "../../runtime/markup-text";
import { getLocation } from "./location";
import { deepLookup, get, getBranchName, optimizelyStateToOrvexString } from "./lookups";
import { ajaxStart, ajaxStop, hideSpinner, showLoadingIcon, showSpinner } from "./overlays";
import { decodeMarks, getQueryParam } from "./parameters";
import { poll } from "./poll";
import { ajax, b64EncodeUnicode, zembraajax } from "./request";
import { getApiUrl } from "./service-address";
import { slugify, toTitleCase } from "./text";
import { validateForSpecialCharacters, validateResourceTitle } from "./titles";

/** Settles a promise from outside. */
interface Deferred {
  promise: Promise<any>;
  resolve(value?: unknown): void;
  reject(reason?: unknown): void;
}

/** Makes a function that returns a promise from one that reports through a deferred. */
const deferredFunction =
  <Given extends unknown[]>(act: (deferred: Deferred, ...given: Given) => void) =>
  (...given: Given): Promise<any> => {
    // The cast holds because a promise runs its executor at once: `resolve` and `reject` are in
    // place before `act` gets to see the object.
    const deferred = {} as Deferred;
    deferred.promise = new Promise((resolve, reject) => Object.assign(deferred, { resolve, reject }));
    // An error thrown in `act` goes straight to the caller and doesn't reject the promise. If
    // `act` never settles the deferred, the promise stays pending.
    act(deferred, ...given);
    return deferred.promise;
  };

/** What all components of the site's pages share. */
export const util = {
  ajax,
  zembraajax,
  deferredFunction,
  ajaxStart,
  ajaxStop,
  showLoadingIcon,
  showSpinner,
  hideSpinner,
  getApiUrl,
  gup,
  getQueryParam,
  decodeURI: decodeMarks,
  getCollectionData,
  encodeHTML,
  decodeHTML,
  poll,
  get,
  deepLookup,
  getBranchName,
  slugify,
  toTitleCase,
  validateForSpecialCharacters,
  validateResourceTitle,
  optimizelyStateToOrvexString,
  getLocation,
  b64EncodeUnicode,
};
export type Util = typeof util;
