// Fetches title hints for a search term and reshapes them into typed hits, while a loading icon
// shows until the request ends.
define({
  async initAutoComplete(term, icon, type) {
    icon?.classList.remove("hide");
    try {
      const reply = await fetch(`/vbd/search/hints/${type || "domain"}/title/${encodeURIComponent(term)}`);
      const { response } = await reply.json();
      return { response: { hits: response.hits.map((hit) => ({ type: "domain", ...hit })) } };
    } finally {
      icon?.classList.add("hide");
    }
  },
});
