import type { Deployment } from "../../src/platform/settings.ts";
import { baseAddress } from "../../src/runtime/config.ts";

export type Platform = "android" | "ios";

export interface AppPackage {
  platform: Platform;
  /** "3.8.0", and the number of the build. */
  version: string;
  build: number;
  /** Links that begin with it open the app. */
  scheme: string;
  deployment: Deployment;
  /** The file with the app's Google accounts, which notifications and the tracker need; or null. */
  googleServices: string | null;
}

export const GOOGLE_SERVICES: Record<Platform, string> = {
  android: "google-services.json",
  ios: "GoogleService-Info.plist",
};

type Variables = Record<string, string>;

/** The plug-ins behind src/platform/phone/cordova.ts, with the versions they were chosen at. */
function plugins(app: AppPackage): { name: string; version: string; variables?: Variables }[] {
  const { id, clientToken } = app.deployment.FACEBOOK_APP;
  return [
    { name: "cordova-plugin-device", version: "3.0.0" },
    { name: "cordova-plugin-network-information", version: "3.1.0" },
    { name: "cordova-plugin-inappbrowser", version: "7.0.0" },
    { name: "cordova-plugin-safariviewcontroller", version: "2.0.0" },
    { name: "cordova-plugin-file", version: "8.1.3" },
    { name: "cordova-sqlite-storage", version: "7.0.0" },
    { name: "cordova-plugin-customurlscheme", version: "5.0.2", variables: { URL_SCHEME: app.scheme } },
    { name: "phone-cookies", version: "file:../../scripts/phone/cookies" },
    ...(id
      ? [
          {
            name: "cordova-plugin-fbsdk",
            version: "4.1.3",
            variables: { APP_ID: id, CLIENT_TOKEN: clientToken, APP_NAME: "Zembra" },
          },
        ]
      : []),
    ...(app.googleServices
      ? [
          { name: "@havesource/cordova-plugin-push", version: "7.0.0" },
          {
            name: "cordova-plugin-firebase-analytics",
            version: "8.0.0",
            variables: { AUTOMATIC_SCREEN_REPORTING_ENABLED: "false" },
          },
        ]
      : []),
  ];
}

/** What `cordova prepare` restores the platform and the plug-ins from. */
export function packageJson(app: AppPackage): string {
  const chosen = plugins(app);
  const platform = { android: "15.1.0", ios: "8.1.1" }[app.platform];
  return JSON.stringify(
    {
      name: "phone",
      private: true,
      version: app.version,
      devDependencies: {
        cordova: "13.0.0",
        [`cordova-${app.platform}`]: platform,
        ...Object.fromEntries(chosen.map(({ name, version }) => [name, version])),
      },
      cordova: {
        platforms: [app.platform],
        plugins: Object.fromEntries(chosen.map(({ name, variables }) => [name, variables ?? {}])),
      },
    },
    null,
    2,
  );
}

/**
 * The host that the pages name as theirs on an iPhone, whose web view sends no cookies to another site than the page's.
 * So it lies below the service's own host, unless that is this machine.
 */
export function iosHost({ API_SERVER_HOST }: Deployment): string {
  const host = API_SERVER_HOST && new URL(baseAddress(API_SERVER_HOST)).hostname;
  return /\.[a-z][^.]*$/.test(host) ? `app.${host}` : "localhost";
}

export function configXml(app: AppPackage): string {
  const { SITE_DOMAIN } = app.deployment;
  // Pages of the service may be opened in the app itself; every other address opens outside.
  const ownSites = SITE_DOMAIN ? [SITE_DOMAIN, `*.${SITE_DOMAIN}`] : [];
  return `<?xml version="1.0" encoding="utf-8"?>
<widget id="org.zembra.practice" version="${app.version}" android-versionCode="${app.build}"
    ios-CFBundleVersion="${app.build}" xmlns="http://www.w3.org/ns/widgets"
    xmlns:android="http://schemas.android.com/apk/res/android">
  <name>Zembra</name>
  <content src="index.html" />
  <access origin="*" />
${ownSites.map((host) => `  <allow-navigation href="https://${host}/*" />\n`).join("")}  <allow-intent href="https://*/*" />
  <allow-intent href="http://*/*" />
  <allow-intent href="mailto:*" />
  <platform name="android">
    <icon density="mdpi" src="res/icon.png" background="res/icon_background.xml" foreground="res/icon_foreground.xml" />
    <preference name="scheme" value="https" />
    <preference name="hostname" value="localhost" />
    <preference name="AndroidPersistentFileLocation" value="Internal" />
    <!-- Else every page of the app would be handed the link that opened it once more. -->
    <preference name="CustomURLSchemePluginClearsAndroidIntent" value="true" />
    <preference name="AndroidWindowSplashScreenBackground" value="#ffffff" />
    <preference name="AndroidWindowSplashScreenAnimatedIcon" value="res/icon.png" />
    <allow-intent href="market:*" />
    <resource-file src="res/icon_notification.xml" target="app/src/main/res/drawable/icon_notification.xml" />
${app.googleServices ? `    <resource-file src="res/${GOOGLE_SERVICES.android}" target="app/${GOOGLE_SERVICES.android}" />\n` : ""}  </platform>
  <platform name="ios">
    <icon src="res/icon.png" />
    <preference name="scheme" value="app" />
    <preference name="hostname" value="${iosHost(app.deployment)}" />
    <preference name="iosPersistentFileLocation" value="Library" />
    <allow-intent href="itms-apps:*" />
${app.googleServices ? `    <resource-file src="res/${GOOGLE_SERVICES.ios}" />\n` : ""}  </platform>
</widget>
`;
}
