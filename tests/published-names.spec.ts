/*
 * Holds the pages' global objects and loadable modules to the names that pages and scripts of
 * others call. Two tables list those names, by address and by module; one lookup in the browser
 * walks each dotted name from globalThis and reports what isn't a function, so a test fails with
 * the list of names that are gone. Modules are first put on globalThis under altered names, to go
 * through the same lookup. The last tests call some of these names as a surrounding page would,
 * and look at what the page then shows.
 */
import type { Page } from "@playwright/test";
import { expect, test } from "./app.ts";
import { signIn } from "./learner.ts";

const quiz = "quiz/Lines-and-Slopes/ben";

/** Under each object, what pages and scripts of others call on it. */
const published: Record<string, Record<string, string>> = {
  [`/assessment/ui/?test/detail/${quiz}&isPageView=true`]: {
    "ae.views.td": "init getContext getCrossOriginInfo addParamInUrl setAssignmentNotification",
    "ae.views.td.render": "setView detail attempts noAttempts error noQuestionsError",
    "ae.controllers.td":
      "getTestInfo getTestDetails getTestScores getTestSummary logViewAttemptsEvent getMyInfo getModalityInfo getNextPracticeByAssignmentId signin_click isWebView",
    "ae.views.ta":
      "initialize init initPage initAttemptWithTestScoreID initAttemptWithScoreOffset getContext getCrossOriginInfo checkMemoryBoostDue isSPScheduled setUIActions showConfidentLevel updateTestInfo",
    "ae.views.ta.render": "attempt attemptsGraph noAttempts errorPage nextConcept",
    "ae.controllers.ta":
      "getTestInfo getTestScore getNextPractice getNextPracticeByAssignmentId getModalityInfo getTestSummary getTestScores getUserInfo getTestScoreDetail updateTestScoreDetail postDownloadRequest logSignUpEvent logResultReportEvent logViewAttemptsEvent logToggleAnswersEvent logReviewAnswersEvent",
    "ae.recommendation": "init resizeRecommendations renderPauseModality",
    "ae.modality": "init getModalityType getModalityClassName getModalityIcon",
    globalThis: "Events",
    coversheet: "renderRecommendations renderProgressBar addStandards renderMoreOptions",
    tibs: "init",
  },
  [`/assessment/ui/views/test.builder.html?edit/${quiz}`]: {
    "ae.views.tb":
      "init getTitle getItemList errorInTest errorInLoading showMessage showCreateUpdateSuccessMessage showResetModal getParam setAction closePreview createTest getUniqueTitle",
    "ae.views.tb.render": "test exercise testDetailView featureTooltip testOptions",
    "ae.controllers.tb":
      "getTestDetail getTestData getTestHandle updateTestDetail updateItemsInput resetItemsInput createTest logEditOptionEvent logAddQuestionEvent renderQuestionSet getExerciseDetail getQuestionsInfoByEid",
    "conceptSelector.controllers":
      "init setParams getParams getAllSubjects getBranches getDescendents getQuestionCount searchConcepts getCountByEID calculateQuestionsCount updateQuestionUIModel updateSelectedConcepts getSelectedConcepts clearSelectedConcepts",
    "conceptSelector.services":
      "getAllSubjects getBranches getDescendents getQuestionCount getQuestionCountWithSearch searchConcepts abortAllRequests",
    "conceptSelector.views": "renderConceptModule openConceptModule",
  },
  "/ui/davidivedar/index.html": {
    _zembra: "logEvent eventQueue.push eventQueue.flush",
    davidiveDarHelper: "appLocalStorage.getItem handleOpenURL showModalPopup logout",
  },
  "/assessment/ui/views/question.builder.html?create/MAT.ALG.130": {
    "ae.controllers.qb":
      "init getMyInfo getMyInfoSuccess setMyInfo getConceptInfo createQuestion createEmbedILO createILOObject saveQuestion getQuestionlangInfo getQuestionData createVariable updateVariable removeVariable addHint removeHint removeVariableFromHints getHint addCredit updateCredit removeCredit getVariableInfo update get getData getVariableNameToIdMap getVariableMap deleteQuestion copyQuestion getCreateQuestionData clearResponseObject getVariableData",
    "ae.views.qb":
      "init reset getResponseObjects getLanguageCode getCollectionInfo getConcepts getQuestionStem getSolution getLevel getPolicyValue getParam getLicense getSearchTerms getSource getDiagnostic getAssociatedModalities getCollections getSims getGrades getStandards getConceptNames showGeometryModal editGeoQuesion updateCompletionObject getEditorContent updateEmbedILO saveILOImage",
    "ae.views.qb.render": "question updatedData answerModal policies error copyButton",
    "ae.views.interactive_qb": "isEmbeded isCreate getIloId renderElementsInParent",
    "autocompleter.controllers": "searchConcepts browseStandard getStandardInfo",
    "autocompleter.services": "searchConcepts searchPrivateConcepts browseStandard getStandardInfo",
    "autocompleter.views.prototype": "init",
    "ae.utils.richtext":
      "bind bindInlineEditor bindInlineEditorById getContent setContent insertContent insertVariable registerSetContentCallback onRichtextInit getContentDocument getEditorDom getActiveEditor toggleEditorHeight adjustEditorHeight setFocus toggleEditor showToolBar",
  },
  "/assessment/ui/?test/graph&eids=MAT.ALG.130": {
    "ae.views.tg": "init",
    "ae.views.tg.render": "detail attempts noAttempts error",
    "ae.controllers.tg": "init getTestInfo getTestScores getTestSummary",
  },
  "/assessment/ui/views/test.home.html": {
    "ae.views.th": "init",
    "ae.views.th.render": "test myTest noTestPage errorPage",
    "ae.controllers.th": "getMyTestsDetail",
  },
  [`/assessment/ui/?test/embed/${quiz}`]: {
    "ae.views.te": "init render getTestId getTestPerma getBaseUrl",
    "ae.controllers.te": "init",
  },
  "/assessment/ui/public/lib/summer/coach": {
    "summer.service":
      "enrollSCUser notifyEmailCoach getPreviousSCFinalReport getStudentInfo addCoachForStudent updateRole",
  },
  "/components/": {
    "standardSelector.controllers": "browseStandard getStandardInfo",
    "standardSelector.services": "browseStandard getStandardInfo",
    "standardSelector.views": "init render.tooltip render.browseModal open",
  },
};

/** What the web site's pages call of the modules that they load by name. */
const modules: Record<string, string> = {
  "account/controllers/account":
    "load loadForApp updateSettings getGroups setUserTimeZone updateUserInfo disconnectSocial saveProfile passwordChange updateAppNotificationInfo getUserId",
  "account/services/zembra.account":
    "getSettings updateSettings getGroups getTimeZones getUserTimeZone setUserTimeZone getAccountInfo getMyInfo updateUserInfo disconnectSocial saveProfile passwordChange getAppNotificationInfo updateAppNotificationInfo",
  "common/controllers/navigation": "init",
  "common/utils/date": "getTimeDifference getTimeInUserTimeZone",
  "common/utils/lms": "getAssignmentDetails getVimboDetails getSimulationDetails",
  "common/utils/mergeChildren": "mergeChildren mergeChildrenRecursive",
  "common/utils/timers": "Timeout",
  "common/utils/url":
    "prototype.url prototype.updateHashParams prototype.setHash prototype.updateSearchParams prototype.setSearch",
  "common/utils/user":
    "getUser createHollowUser prototype.fetch prototype.parse prototype.is_student prototype.get_roles prototype.getInfo prototype.getDetails prototype.saveData prototype.getData prototype.deleteUserInfo prototype.isLoggedIn prototype.setAppData prototype.getAppData",
  "common/utils/utils":
    "ajax zembraajax deferredFunction ajaxStart ajaxStop showLoadingIcon showSpinner hideSpinner getApiUrl gup getQueryParam decodeURI getCollectionData encodeHTML decodeHTML poll get deepLookup getBranchName slugify toTitleCase validateForSpecialCharacters validateResourceTitle optimizelyStateToOrvexString getLocation b64EncodeUnicode",
  "common/utils/zembra-signin": "alertToSignin",
  "common/views/breadcrumb.view": "init",
  "common/views/footer.view": "init initShare",
  "common/views/login.popup.view": "showLoginDialogue",
  "common/views/modal.view": "alert confirm validateAlert iframe prototype.open prototype.close",
  "common/views/pagination.view": "prototype.update prototype.render prototype.getPageData",
  "common/views/search.view": "init",
  "common/views/share.via.email.view": "open",
};

/** The names that the page lacks. */
const missing = (page: Page, names: Record<string, string>) =>
  page.evaluate((names) => {
    // A step that is missing gives undefined rather than an error, so the name ends up in the list
    // instead of breaking the check. A name may lead through further objects: eventQueue.push
    // under _zembra takes three steps. The key globalThis works as well, since the global object
    // has a property of that name that leads back to it.
    const at = (path: string) =>
      path.split(".").reduce((owner, name) => owner?.[name], globalThis as Record<string, any>);
    // Everything in the tables has to be a function; a name that exists but holds an object or a
    // plain value counts as missing too. The entry tibs with init is looked up, and reported, as
    // tibs.init.
    return Object.entries(names).flatMap(([owner, operations]) =>
      operations
        .split(" ")
        .map((name) => `${owner}.${name}`)
        .filter((name) => typeof at(name) !== "function"),
    );
  }, names);

for (const [address, names] of Object.entries(published))
  test(`${address} offers the names that others call`, async ({ page }) => {
    await signIn(page, "dora");
    // If the address leads on while the names are looked up, evaluate itself throws. The wrapper
    // below treats that like a missing name and starts over, until 15 seconds have passed.
    await page.goto(address);
    // Tried again, since some addresses lead on to another page first.
    await expect(async () => expect(await missing(page, names)).toEqual([])).toPass({ timeout: 15_000 });
  });

test("the site's loader finds our modules with the names that others call", async ({ page }) => {
  await page.goto("/components/");
  // A point would lead into an object.
  const names = Object.entries(modules).map(([name, operations]) => [name.replaceAll(".", "-"), operations]);
  // Functions can't be handed from the browser to the test, so the modules stay in the page, and
  // just their paths go in as an argument.
  await page.evaluate(async (modules) => {
    const { require } = globalThis as any;
    // require calls back with the modules in the order of the paths, which is what the loop below
    // relies on. Passing reject as the error callback makes a module that can't be loaded fail the
    // test at once instead of letting it run into its time limit.
    const found = await new Promise<unknown[]>((resolve, reject) =>
      require(modules, (...found: unknown[]) => resolve(found), reject),
    );
    // Points become hyphens and slashes stay, so common/views/modal.view is kept under
    // common/views/modal-view, one property that the lookup finds in a single step. The names to
    // look up were changed in the same way above.
    for (const [place, name] of modules.entries())
      Object.assign(globalThis, { [name.replaceAll(".", "-")]: found[place] });
  }, Object.keys(modules));
  expect(await missing(page, Object.fromEntries(names))).toEqual([]);
});

test("another script has a concept's resources listed by kind, with their counts", async ({ page }) => {
  await signIn(page);
  await page.goto(`/assessment/ui/?test/detail/${quiz}&isPageView=true`);
  // Start shows that the page has drawn its report. The exclamation mark behind ae.modality below
  // satisfies the compiler alone and would not wait for the object.
  await expect(page.getByRole("button", { name: "Start" })).toBeVisible();
  await page.evaluate(() => {
    // init has to take its container wrapped in a list and, further down, as the bare element.
    // Each form gets a call of its own.
    const container = Object.assign(document.createElement("div"), { id: "resources" });
    document.body.prepend(container);
    // As the document toolkit wraps it.
    ae.modality!.init({ container: [container], encodedIDs: "MAT.ALG.130", isStudent: true });
  });
  const more = page.getByRole("button", { name: "see more modalities" });
  await expect(more).toBeVisible();
  // The first list has been drawn by now, so emptying the container leaves nothing of it, and the
  // button clicked next has to come from the second call.
  await page.evaluate(() => {
    const container = document.getElementById("resources")!;
    container.innerHTML = "";
    ae.modality!.init({ container, encodedIDs: "MAT.ALG.130", isStudent: true });
  });
  await more.click();
  const links = page.locator("#resources").getByRole("link");
  await expect(links).toHaveText([
    "Video (1)",
    "Read (2)",
    "Real World (1)",
    "Simulations (1)",
    "See all (6)",
  ]);
  await links.filter({ hasText: "Read" }).click();
  await expect(page).toHaveURL("/algebra/linear-equations/?by=zembra&difficulty=all#text");
});

test("a page around the report has it show another attempt, and what there is to say instead", async ({
  page,
}) => {
  await signIn(page, "dora");
  // scoreOffset counts back through the attempts, beginning with 1. Offset 1 shows try 12 here, so
  // offset 3, asked for below, is 12 - 2 = try 10.
  await page.goto(`/assessment/ui/?test/detail/${quiz}&scoreOffset=1&isPageView=true`);
  const trial = page.locator("#trialNum");
  await expect(trial).toHaveText("TRY #12");
  // The controller answers through a callback, which the promise turns into something evaluate can
  // wait for. A failed request has no way out here, so it would show as a test that runs out of
  // time.
  const older = await page.evaluate(
    () =>
      new Promise<string>((success) => {
        const { testID: testId } = ae.controllers.ta!.getTestScoreDetail()!;
        const found = ({ testScore }: { testScore: { _id: string } }) => success(testScore._id);
        ae.controllers.ta!.getTestScore({ testId, scoreOffset: 3, success: found });
      }),
  );
  await page.evaluate((id) => ae.views.ta!.initAttemptWithTestScoreID(id), older);
  await expect(trial).toHaveText("TRY #10");

  await page.evaluate(() => ae.views.ta!.render.noAttempts("quiz"));
  await expect(page.getByText("You have not practiced this quiz yet.")).toBeVisible();
  // initialize goes back to what the address asks for, hence try 12 and not the 10 that was shown
  // last.
  await page.evaluate(() => ae.views.ta!.initialize());
  await expect(trial).toHaveText("TRY #12");
});

test("a page around the report tells what to practise next, and when a review is planned below the goal", async ({
  app,
  page,
}) => {
  await signIn(page);
  const { service } = app;
  const practice = service.tests.find("practice/Linear-Equations-practice")!;
  // The attempt is made on the service itself, with one answered question, so the report opens
  // below the goal without a learner playing first.
  const attempt = service.attempts.start(practice, "ada", [{ name: "adaptive", value: true }]);
  attempt.questionAt(1);
  attempt.answer({ sequence: 1, userInput: "[]" });
  const nextTime = new Date(Date.now() + 3 * 24 * 3600 * 1000).toISOString();
  // Set before goto, as the report asks for its details while it loads. The service's own reply
  // goes through with just the planned time added, so everything else in it stays as the service
  // keeps it.
  await page.route("**/get/detail/testScore/*", async (route) => {
    const reply = await (await route.fetch()).json();
    reply.response.spacedSchedule = { nextTime };
    await route.fulfill({ json: reply });
  });
  await page.goto(
    `/assessment/ui/?test/detail/practice/${practice.id}&testScoreID=${attempt.id}&isPageView=true`,
  );
  await expect(page.getByRole("button", { name: "Keep practicing" })).toBeVisible();
  const report = () =>
    page.evaluate(() => [ae.views.ta!.isSPScheduled(), ae.views.ta!.checkMemoryBoostDue()]);
  // A review that lies three days ahead counts as scheduled, and checkMemoryBoostDue calls the
  // memory strong.
  expect(await report()).toEqual([true, "strong"]);
  await expect(page.getByText("MEMORY METER")).toBeHidden();
  // The title comes as HTML, with its ampersand written as an entity, and has to reach the button
  // as plain text, as the name looked for below shows.
  await page.evaluate(() => {
    ae.views.ta!.setUIActions("due_for_review");
    ae.views.ta!.render.nextConcept({
      title: "Salt &amp; Water",
      handle: "Mixtures-practice",
      branchHandle: "Chemistry",
    });
  });
  await expect(page.getByText("Due for review")).toBeVisible();
  await page.getByRole("button", { name: "Go to next concept Salt & Water" }).click();
  // Case is ignored, since the handles are given with capitals and may appear in the address in
  // either form.
  await expect(page).toHaveURL(/\?test\/detail\/practice\/chemistry\/mixtures-practice/i);
});
