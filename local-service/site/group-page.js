// What a learner's class works on. Each concept opens its cover sheet, or a page of its own.
const inPage = document.getElementById("coversheet-page");
const parameters = new URLSearchParams(location.search);

require(["common/utils/concept_coversheet"], (sheet) => {
  for (const button of document.querySelectorAll("button[data-encoded-id]"))
    button.addEventListener("click", () => sheet.init({ ...button.dataset, referrer: "group" }));
  if (inPage)
    sheet.init({
      encodedId: parameters.get("concept"),
      container: inPage,
      isPageView: true,
      ep: "/my/groups/",
    });
});
