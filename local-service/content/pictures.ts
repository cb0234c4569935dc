/*
 * Takes an uploaded picture from a signed-in member, keeps its bytes and type in the service, and
 * answers with the address that the second route serves. Reading needs no sign-in.
 */
import { Hono } from "hono";
import type { ServiceContext } from "../context.ts";
import { signedIn } from "../members/session.ts";
import { errors, refuse, success } from "../replies.ts";

/** Drawings in SVG could run script on this origin. */
const types = ["image/png", "image/jpeg", "image/gif", "image/webp"];

/** Stores pictures for the texts of authors. */
export const pictures = new Hono<ServiceContext>()
  .post("/create/resource", async (context) => {
    if (!signedIn(context)) return refuse(context, errors.contentNotSignedIn);
    // A body that is not a form becomes an empty one, so it ends in the refusal below instead of
    // an exception.
    const parts = await context.req.formData().catch(() => new FormData());
    // The name of the form field does not matter: the first file is taken and others are ignored.
    const file = [...parts.values()].find((part) => part instanceof File);
    if (!file || !types.includes(file.type)) return refuse(context, errors.refused);
    const id = context.var.service.pictures.add({
      type: file.type,
      bytes: new Uint8Array(await file.arrayBuffer()),
    });
    return success(context, { uri: `/vbd/get/picture/${id}` });
  })
  .get("/get/picture/:id", (context) => {
    const picture = context.var.service.pictures.find(context.req.param("id"));
    if (!picture) return context.notFound();
    // With nosniff the browser keeps to the stored type and does not guess another from the bytes.
    return context.body(picture.bytes, 200, {
      "Content-Type": picture.type,
      "X-Content-Type-Options": "nosniff",
    });
  });
