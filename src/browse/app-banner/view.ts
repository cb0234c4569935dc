/*
 * Draws the strip that offers the app at a given address. Its close button and its link both run
 * closeBanner, which notes the time and empties the stored address.
 */
import { html } from "../../platform/markup";
import { pages } from "../../runtime/address/pages";
import { closeBanner } from "./actions";
import "./app-banner.css";

export const appBanner = (address: string) =>
  html`<aside class="app-banner" aria-label="Get the app">
    <button type="button" class="icon-button" aria-label="Close" @click=${closeBanner}>
      <span class="icon icon-close"></span>
    </button>
    <img src=${pages.appIcon()} width="44" height="44" alt="" />
    <p><b>Zembra</b><br /><small>Zembra</small></p>
    <a class="button small" href=${address} @click=${closeBanner}>View</a>
  </aside>`;
