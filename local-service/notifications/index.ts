/*
 * Answers a signed-in member's requests to read letter settings, to change them and to list
 * groups. Each handler first finds the member by the session cookie and refuses the request if
 * there is none. Reading and changing go through the same store, so a change shows in the next
 * read. The settings and the group list both rest on `groupsOf`, which gives them the same group
 * ids.
 */
import { Hono } from "hono";
import type { Group, NotificationSettings } from "../../src/content/notifications.ts";
import type { ServiceContext } from "../context.ts";
import { signedIn } from "../members/session.ts";
import { errors, failure, refuse, success } from "../replies.ts";
import { groupsOf } from "./store.ts";

/** The content service's part: letters, and the groups that they are about. */
export const notifications = new Hono<ServiceContext>()
  .get("/get/member/notifications", (context) => {
    const member = signedIn(context);
    if (!member) return refuse(context, errors.contentNotSignedIn);
    const { newsletter, groups } = context.var.service.notifications.of(member);
    return success(context, {
      notifications: {
        NEWSLETTER_PUBLISHED: { frequency: newsletter ? "instant" : "off" },
        groupNotifications: groups,
      },
    } satisfies NotificationSettings);
  })
  .post("/set/member/notifications", (context) => {
    const member = signedIn(context);
    if (!member) return refuse(context, errors.contentNotSignedIn);
    // False means that the form names a group outside the member's settings, or neither a
    // newsletter choice nor a group.
    const isChanged = context.var.service.notifications.change(member, context.var.form);
    return isChanged ? success(context) : failure(context, errors.refused, "There is no such setting.");
  })
  .get("/group/my", (context) => {
    const member = signedIn(context);
    if (!member) return refuse(context, errors.contentNotSignedIn);
    // A missing, zero or non-numeric pageSize means ten groups; `3` gives the first three.
    const groups = groupsOf(member).slice(0, Number(context.req.query("pageSize")) || 10);
    return success(context, {
      groups: groups.map(({ id, name, teacher, platform }) => ({
        id,
        name,
        ...(platform && { resource: { uri: `/media/common/images/group-${id}.svg` } }),
        role: teacher === member.login ? "group admin" : "member",
        groupType: name.includes("club") ? "study group" : "class",
      })),
    } satisfies { groups: Group[] });
  });
