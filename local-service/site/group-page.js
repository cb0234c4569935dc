// What a learner's class works on. Each concept opens its cover sheet, or a page of its own.
const inPage = document.getElementById("coversheet-page");
const parameters = new URLSearchParams(location.search);
const open = (options) => require(["common/utils/concept_coversheet"], (sheet) => sheet.init(options));

for (const button of document.querySelectorAll("button[data-encoded-id]"))
  button.addEventListener("click", () => open({ ...button.dataset, referrer: "group" }));
if (inPage)
  open({
    encodedId: parameters.get("concept"),
    container: inPage,
    isPageView: true,
    ep: "/my/groups/",
  });
