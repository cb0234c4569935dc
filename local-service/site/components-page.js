// What the buttons of this page do.
const use = (name) => new Promise((found, failed) => require([name], found, failed));
/**
 * Loaded on the first click that needs it; the module loader then hands out the same module again.
 */
const modals = () => use("common/views/modal.view");

/**
 * The keys are the data-act values of the buttons in componentsPage, so a button added there needs
 * an entry of the same name here.
 */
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
  // The field is read at the click, so the check sees what the visitor has typed by then.
  title: async () =>
    (await use("common/utils/utils")).validateResourceTitle(
      document.getElementById("txt_artifacttitle").value,
      "artifact",
    ),
  signIn: async () => (await use("common/views/login.popup.view")).showLoginDialogue(),
  share: async () =>
    (await use("common/views/share.via.email.view")).open({
      shareTitle: "Slope of a Line: the idea in ten minutes",
      shareUrl: `${location.origin}/algebra/Slope-of-a-Line`,
      shareImage: `${location.origin}/media/common/images/slope.png`,
      userSignedIn: window.zembra_signed_in,
    }),
  // The same dialog as for a lesson, but without the social buttons and the link.
  discussion: async () =>
    (await use("common/views/share.via.email.view")).open({
      shareTitle: "Why is a slope a fraction?",
      shareUrl: `${location.origin}/algebra/Slope-of-a-Line`,
      context: "Share this Discussion",
      resourceType: "questionDiscussion",
      userSignedIn: window.zembra_signed_in,
      disableSocialShare: true,
      disableShareLink: true,
    }),
  contest: () => use("common/views/trevanta.view"),
};

// One listener serves all the buttons. A click elsewhere finds no data-act, so the lookup gives
// undefined and nothing is called. The target is the innermost element clicked, so a button with
// elements inside its label would not be recognised there.
document.addEventListener("click", ({ target }) => acts[target.dataset?.act]?.());
// On this event, all scripts of the page have run.
document.addEventListener("DOMContentLoaded", () =>
  window.standardSelector.views.init({ container: document.getElementById("txt_standards") }),
);
// The steps run one after another, so a module that fails to load also keeps the later widgets
// from starting.
document.addEventListener("mainReady", async () => {
  const ScrollToTopWidget = await use("common/utils/ScrollToTopWidget");
  new ScrollToTopWidget(300);

  const trail = await use("common/views/breadcrumb.view");
  trail.init({ _Home: "/", "My class": "/my/groups/", "Components <all>": "/components/" });

  const search = await use("common/views/search.view");
  search.init({
    element: document.querySelectorAll(".search-input"),
    onSelect({ searchString }) {
      document.getElementById("site-log").append(`Search for: ${searchString}\n`);
    },
  });

  const PaginationView = await use("common/views/pagination.view");
  const pages = new PaginationView({ el: "#pages" });
  // The view is told its new state in answer to its own event: choosing page 6 leads to an update
  // with current 6 of 10.
  pages.on("pageChange", ({ pageNum }) => pages.update({ current: pageNum, total: 10 }));
  pages.update({ current: 5, total: 10 });

  const footer = await use("common/views/footer.view");
  footer.initShare({ shareUrl: location.href, shareTitle: document.title, payload: { page: "components" } });
});
