import { isTeacherOnSite } from "../../assessment/member/roles";
import { onComeBack } from "../../platform/come-back";
import { latest } from "../../platform/latest";
import { onceParsed } from "../../platform/once-parsed";
import { siteModule } from "../loader";
import { onceStyled } from "../own-sheet";
import { boostParameters, widgetAddress } from "../practice-widget/addresses";
import { loginCheck, offerChanges, practiceWidget } from "../practice-widget/widget";
import { assignLibrary } from "./assign";
import { tellOfBoost } from "./boost";
import { factsOf } from "./facts";
import { type BadgeOptions, nameCollection, placeOf } from "./options";
import { closeOptions, hideBadge, paintBadge, paintForTeacher, showBadge } from "./paint";
import { askForStanding, type FoundPractice, findPractice } from "./practice";
import { faceOf, percentOf, type Standing, visitorOf } from "./standing";
import { follow } from "./taps";
import { addressOf, type WidgetPractice } from "./widget-practice";

/** The badge of a concept's page: how its visitor stands with the practice, and the way into it. */
export function practiceBadge() {
  const widget = practiceWidget({ address: addressInWidget, refreshBadge: () => void draw() });
  let practice: FoundPractice | null = null;
  let standing: Standing | null = null;
  let launches = 0;
  const launch = () => launches++;
  const finding = latest();
  const drawing = latest();

  /** Shows the badge, once it is known what stands on it. */
  async function init(options: BadgeOptions = {}): Promise<void> {
    // Once, however often the page calls this.
    document.body.addEventListener("click", onTap);
    const place = placeOf(options);
    nameCollection(place);
    const { encodedId, handle } = options;
    if (!encodedId || !handle) return;
    for (const badge of document.querySelectorAll<HTMLElement>(".practice-badge"))
      Object.assign(badge.dataset, { encodedid: encodedId, handle });
    const isLatest = finding();
    const found = await findPractice({ encodedId, ...place });
    if (!isLatest()) return;
    practice = found;
    standing = null;
    if (await draw()) openWidget();
    // It would go on telling of the concept that the page has shown before.
    else hideBadge();
  }

  function onTap(event: Event): void {
    const area = (event.target as Element).closest(".practice-badge-container");
    if (area && practice && standing) follow(event, area, { practice, standing, ...widget });
    else closeOptions();
  }

  /** Asks for the learner's standing and draws it. False when there is nothing to show. */
  async function draw(): Promise<boolean> {
    const isLatest = drawing();
    const found = practice && (await askForStanding(practice));
    if (!found) return false;
    // A later call has asked again, and its reply counts.
    if (!isLatest()) return standing !== null;
    standing = found;
    const isTeacher = isTeacherOnSite();
    const face = faceOf(standing, visitorOf(standing, isTeacher));
    paintBadge(face, practice!.conceptTitle);
    paintForTeacher(isTeacher);
    onceStyled(showBadge);
    if (face.memory?.isDue) tellOfBoost(practice!.encodedId);
    return true;
  }

  /** Opens the practice beside the text, for learners and on the maker's own pages only. */
  function openWidget(): void {
    const { visitor, isUserCreated } = factsOf(practice!, standing!);
    if (visitor === "teacher" || isUserCreated) return;
    offerChanges(standing!.test.userLogin ?? false);
    widget.load();
    const turn = "onorientationchange" in window ? "orientationchange" : "resize";
    window.addEventListener(turn, () => widget.arrange(isTeacherOnSite()));
  }

  function addressInWidget({ fromBadge }: { fromBadge: boolean }): string {
    const { boostFor, visitor, route } = factsOf(practice!, standing!);
    return widgetAddress(route, {
      isGoalMet: !fromBadge && visitor === "returning" && percentOf(standing!.test) >= 100,
      boost: boostFor && boostParameters(boostFor),
      launch,
    });
  }

  // The learner may have practised on another page meanwhile.
  onComeBack(draw);
  window.loginCheck = loginCheck;
  // Loads modules ahead that teachers, or the page itself, may need.
  for (const module of [assignLibrary(), siteModule("common/utils/concept_coversheet")])
    module.catch(() => {});

  return {
    init: (options?: BadgeOptions) => onceParsed(() => void init(options)),
    widgetPracticeUrlUtility: (asked: WidgetPractice) => addressOf(asked, launch, practice?.encodedId),
  };
}
