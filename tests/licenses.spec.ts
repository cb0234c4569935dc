import { readFileSync } from "node:fs";
import { expect, test } from "./app.ts";

test("the app carries the licences of its libraries and typefaces", async ({ app, request }) => {
  const licenses = await (await request.get(`${app.phone.address}/licenses.txt`)).text();
  const { dependencies } = JSON.parse(readFileSync("package.json", "utf8"));
  for (const name of Object.keys(dependencies)) expect(licenses).toContain(`# ${name} (`);
  for (const text of ["SIL OPEN FONT LICENSE", "Apache License", "Permission is hereby granted"])
    expect(licenses).toContain(text);
});
