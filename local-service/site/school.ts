/*
 * Shows the ways into the app from a school: a page of launch links as learning platforms would
 * write them, and the page of an assigned video. Links are made by crossing each launch with each
 * test. The video, its address and the class ID are worked out once on load from the sample data,
 * which therefore must hold a first group with a platform and a lecture that has a domain.
 */
import { Hono } from "hono";
import { html } from "hono/html";
import { resourceId } from "../assignments/turn-in.ts";
import type { ServiceContext } from "../context.ts";
import { sampleAssignments } from "../samples/assignments.ts";
import { groups } from "../samples/groups.ts";
import { page } from "./page.ts";

const [maths] = groups;
const classID = maths!.platform!.providerGroupID;

/**
 * Ends in "=", so encoding shows: the classroom link carries "%3D%3D", the other two the bare
 * signs.
 */
const launchKey = "c2FtcGxlLWxhdW5jaA==";

/**
 * How learning platforms open a page of ours: what the link says, and what the address carries. Not all of them encode
 * what they write there.
 */
const launches: [name: string, parameters: string][] = [
  ["An app inside a platform", `context=edmPracticeMath&appID=maths-app&launch_key=${launchKey}`],
  ["A course, by the common standard", `context=ltiApp&ltiContextID=${classID}&launch_key=${launchKey}`],
  ["A classroom", `context=googleClassroom&appID=maths-app&launch_key=${encodeURIComponent(launchKey)}`],
];

/**
 * Title and route; the route goes right behind "?test/detail/", before the launch parameters.
 */
const tests = [
  ["Pythagorean Theorem", "practice/Pythagorean-Theorem-practice"],
  ["Slope of a Line", "practice/Slope-of-a-Line-practice"],
  ["Lines and Slopes, a quiz", "quiz/Lines-and-Slopes/ben"],
];

/**
 * Flattens the parts of the assignments and takes the first lecture, so reordering the samples can
 * change the page's address.
 */
const video = sampleAssignments()
  .flatMap(({ parts }) => parts)
  .find(({ type }) => type === "lecture")!;
const [place] = video.domains!;
/**
 * Lower-case branch, then the concept's handle, then the video's own contextUrl, joined without a
 * slash between.
 */
const videoAddress = `/${place!.branchInfo!.handle.toLowerCase()}/${place!.handle}${video.contextUrl}`;

/**
 * Lets isSitePage recognise these paths; a route added below belongs here too.
 */
export const schoolPages = ["/school/", videoAddress];

/** Pages to which teachers and learning platforms lead. */
export const school = new Hono<ServiceContext>()
  .get("/school/", (context) =>
    context.html(
      page({
        title: "Launched from a school",
        body: html`<p>Sign in as dora first: she has something to turn in.</p>
          ${launches.map(
            ([name, parameters]) => html`<h2>${name}</h2>
              <ul>
                ${tests.map(
                  ([title, route]) =>
                    html`<li><a href="/assessment/ui/?test/detail/${route}&${parameters}">${title}</a></li>`,
                )}
              </ul>`,
          )}
          <h2>A video that is assigned to ada</h2>
          <p><a href="${videoAddress}">${video.name}</a></p>`,
      }),
    ),
  )
  // On this page, our notice tells where the learner stands with the assigned video.
  .get(videoAddress, (context) =>
    context.html(
      page({
        title: video.name,
        scripts: ["assigned-resource.js"],
        body: html`<div
            class="quick-assignment-notification"
            data-artifact-id="${resourceId(video)}"
            data-modality-id="${resourceId(video)}"
          ></div>
          <p>The web site shows its video here.</p>`,
      }),
    ),
  );
