// Parts of the site that ours ask for by name. They only say on the page what they were asked to do.
function tell(what, ...details) {
  const log = document.getElementById("site-log");
  log.append(`${what} ${details.map((detail) => JSON.stringify(detail)).join(" ")}`.trim(), "\n");
}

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

define("common/views/login.popup.view", [], () => {
  let dialog;
  let returnTo = "";
  return {
    showLoginDialogue(options = {}) {
      returnTo = options.returnTo || location.href;
      dialog ??= signInDialog(() => returnTo);
      dialog.showModal();
    },
  };
});

function signInDialog(returnTo) {
  const dialog = document.createElement("dialog");
  dialog.id = "sign-in";
  dialog.setAttribute("aria-labelledby", "sign-in-title");
  dialog.innerHTML = `<form>
    <h2 id="sign-in-title">Sign in</h2>
    <label>Username or Email <input name="login" autocomplete="username" required></label>
    <label>Password <input name="token" type="password" autocomplete="current-password" required></label>
    <input name="authType" type="hidden" value="zembra">
    <p role="alert"></p>
    <button>Sign In</button>
  </form>`;
  document.body.append(dialog);
  const form = dialog.querySelector("form");
  form.addEventListener("submit", async (event) => {
    event.preventDefault();
    const body = new URLSearchParams(new FormData(form));
    const reply = await fetch("/auth/login/member", { method: "POST", body });
    const { responseHeader, response } = await reply.json();
    if (responseHeader.status === 0) {
      location.href = `/account/signin-complete/zembra?redirect=${encodeURIComponent(returnTo())}`;
    } else form.querySelector("[role=alert]").textContent = response.message;
  });
  return dialog;
}
