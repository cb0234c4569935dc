// What the buttons of this page do.
const use = (name) => new Promise((found, failed) => require([name], found, failed));
const modals = () => use("common/views/modal.view");

const acts = {
  alert: async () => (await modals()).alert("Your book is saved."),
  confirm: async () =>
    (await modals()).confirm(
      (title) => {
        document.getElementById("site-log").append(`Removed: ${title}\n`);
      },
      "Its pages go with it.",
      "Remove this book?",
      "Fractions",
    ),
  frame: async () => (await modals()).iframe("/my/groups/"),
  title: async () =>
    (await use("common/utils/utils")).validateResourceTitle(
      document.getElementById("txt_artifacttitle").value,
      "artifact",
    ),
  signIn: async () => (await use("common/views/login.popup.view")).showLoginDialogue(),
  contest: () => use("common/views/trevanta.view"),
};

document.addEventListener("click", ({ target }) => acts[target.dataset?.act]?.());
document.addEventListener("mainReady", async () => {
  const ScrollToTopWidget = await use("common/utils/ScrollToTopWidget");
  new ScrollToTopWidget(300);
});
