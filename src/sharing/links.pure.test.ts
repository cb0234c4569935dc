import { expect, test } from "vitest";
import { networkLinks, withCampaign } from "./links";
import { shared } from "./shared";

test.each([
  ["/page?x=1&utm_source=old", "/page?x=1&"],
  ["/page?utm_campaign=a&utm_source=b&x=1#top", "/page?x=1#top&"],
  ["/page?utm_medium=a#top", "/page#top?"],
  ["/page?my_utm_source=a", "/page?my_utm_source=a&"],
])("%s says anew how its reader came by it", (address, start) => {
  expect(withCampaign(address, { medium: "email", source: "share-content-it" })).toBe(
    `${start}utm_medium=email&utm_source=share-content-it&utm_campaign=product`,
  );
});

test("networks get the whole address, and the challenge its own picture", () => {
  const it = shared({
    shareUrl: "/a?b=1",
    shareTitle: "Ü & x",
    shareImage: "/own.png",
    context: "Join  KorVella",
  });
  const hosts = { facebook: "https://f.example", twitter: "", pinterest: "https://p.example" };
  const links = networkLinks(it, { SHARE_HOSTS: hosts, SHARE_ACCOUNT: "us" }, "https://o.example");
  const social = "/a?b=1&utm_medium=social&utm_source=share-content-join-korvella&utm_campaign=product";
  expect(new URL(links.facebook).searchParams.get("u")).toBe(`${social}&utm_content=facebook`);
  expect(links.twitter).toBe("");
  expect(Object.fromEntries(new URL(links.pinterest).searchParams)).toEqual({
    url: `${social}&utm_content=pinterest`,
    media: "https://o.example/assessment/ui/public/lib/summer/korvella_fb_preview.png",
    description: "Ü & x",
  });
});
