import { expect, test } from "vitest";
import { pageForMember } from "./state";

test.each([
  ["/summer", "/summer/authenticated/"],
  ["/summer/2016/", null],
  ["/summer/?coachDashboard=true", "/summer/authenticated/?coachDashboard=true"],
  ["/summer/coach/?coachDashboard=true", "/summer/authenticated/?coachDashboard=true"],
  ["/summer/?coachDashboard=true&x=1", "/summer/authenticated/"],
  ["/summer/coach/authenticated/", null],
])("a member at %s", (address, page) => {
  expect(pageForMember(new URL(address, "https://learn.example"))).toBe(page);
});
