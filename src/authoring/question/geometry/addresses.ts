const TOOL = "/assessment/tools/geometry-tool/";

/** Where an object is drawn: a stored one by its id. */
export function authorAddress(id = ""): string {
  const stored = id && `&url=${API_SERVER_URL}/assessment/api/get/info/question/${id}`;
  return `${TOOL}author.embed.html?host=zembra${stored}`;
}

/** The page on which learners move an object. */
export function objectAddress(id: string): string {
  const data = `${API_SERVER_URL}/assessment/api/render/questionInstance?preview=true&qID=${id}`;
  return `${TOOL}embed.html?w=500&h=500&url=${encodeURIComponent(data)}`;
}

/** The markup that shows an object within a text. */
export function embedded(id: string): string {
  const frame = document.createElement("iframe");
  frame.width = frame.height = "500";
  frame.setAttribute("frameborder", "0");
  frame.title = "Figure to move";
  frame.setAttribute("src", objectAddress(id));
  return `<p id="ilo-embed">${frame.outerHTML}</p>`;
}

/** Part of the address of every embedded object, by which a text that holds one is recognised. */
export const OBJECT_PAGE = "geometry-tool/embed.html";
