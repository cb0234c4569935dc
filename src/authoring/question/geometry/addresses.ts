const TOOL = "/assessment/tools/geometry-tool/";

/** Where an object is drawn: a stored one by its id. */
export function authorAddress(id = ""): string {
  const stored = id && `&url=${API_SERVER_URL}/assessment/api/get/info/question/${id}`;
  return `${TOOL}author.embed.html?host=zembra${stored}`;
}

/** Where learners move it. */
export function objectAddress(id: string): string {
  const data = `${API_SERVER_URL}/assessment/api/render/questionInstance?preview=true&qID=${id}`;
  return `${TOOL}embed.html?w=500&h=500&url=${encodeURIComponent(data)}`;
}

/** What stands in a text for an object. */
export function embedded(id: string): string {
  const frame = document.createElement("iframe");
  frame.width = frame.height = "500";
  frame.setAttribute("frameborder", "0");
  frame.title = "Figure to move";
  frame.setAttribute("src", objectAddress(id));
  return `<p id="ilo-embed">${frame.outerHTML}</p>`;
}

/** Found in each text that holds an object. */
export const OBJECT_PAGE = "geometry-tool/embed.html";
