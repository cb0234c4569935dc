// Stand-ins for modules of the site that ours ask for. They only write on the page what they were asked to do.
function tell(what, ...details) {
  // The page has to hold an element with this id before a module calls tell, as there is no other
  // way out for the text.
  const log = document.getElementById("site-log");
  // With no details the join is empty, and trim drops the space left after the words.
  log.append(`${what} ${details.map((detail) => JSON.stringify(detail)).join(" ")}`.trim(), "\n");
}

// The explicit name lets one file register several modules; the loader matches it against the name
// a dependent asks for.
define("modalityAssign/modality.assign.lib", [], () => ({
  init: (resource) => tell("Assign to a class:", resource),
}));

define("groups/controllers/assignment.edit", [], () => ({
  showNewspaper: (address, groups) => tell("Choose resources:", address, groups),
}));

define("standard/services/zembra.standard", [], () =>
  class {
    async getStandardsForConcept({ set, eid }) {
      const reply = await fetch(`/vbd/get/standards?set=${set}&eid=${eid}`);
      return reply.json();
    }
  });

define("common/services/signin.services", [], () => ({
  async signIn(answer, fields) {
    const reply = await fetch("/auth/login/member", { method: "POST", body: new URLSearchParams(fields) });
    // The reply is handed on whatever its HTTP status, as fetch rejects only when the request
    // itself fails.
    answer(await reply.json());
  },
}));

define("notification/views/notification.view", [], () =>
  class {
    showPopup() {
      tell("Show what is new");
    }
  });

define("common/services/zembra.search", [], () => ({
  async initAutoComplete(term, icon, type) {
    icon?.classList.remove("hide");
    try {
      const reply = await fetch(`/vbd/search/hints/${type || "domain"}/title/${encodeURIComponent(term)}`);
      const { response } = await reply.json();
      // The default type comes before the spread, so a hit that has its own type keeps it.
      return { response: { hits: response.hits.map((hit) => ({ type: "domain", ...hit })) } };
    } finally {
      icon?.classList.add("hide");
    }
  },
}));
