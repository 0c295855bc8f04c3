import type { PageId } from '#kormex/cfg/PageId';
import { findTraits } from '#kormex/cfg/pageTraits';
import { fillActivationField } from '#kormex/controller/account/loginFields';
import type { PublicController } from '#kormex/controller/Controller';
import { ask } from '#kormex/js/page/ask';
import { pause } from '#kormex/js/page/pause';

type TripReference = { recLoc: string; firstName: string; lastName: string };

/** How long a login that may be under way gets before a link or a message is followed, in milliseconds. */
const delay = 4000;

const timers: Partial<Record<'trip' | 'code' | 'settings', ReturnType<typeof setTimeout>>> = {};

/** Waits with a link, or with the settings; another one of the kind takes its place. */
function wait(purpose: keyof typeof timers, time: number, work: () => void): void {
  clearTimeout(timers[purpose]);
  timers[purpose] = setTimeout(work, time);
}

/** What is typed there is kept nowhere. */
const writingPages: PageId[] = ['kormex/composeMail', 'kormex/approval'];

interface Content {
  trip?: TripReference;
  value: string;
}

/** The first pair of the link's query, as it stands there. */
function readLink(link: string): Content | null {
  const query = /:\/\/.*?\?(.*)/s.exec(link)?.[1] ?? link;
  const [name, value = ''] = query.split('&')[0].split('=');
  if (name !== 'pnrData') return { value };
  try {
    return { trip: JSON.parse(value), value: '' };
  } catch {
    console.log('Link Error: pnrData is no JSON text; a link has to come decoded');
    return null;
  }
}

const purposeOf = ({ trip }: Content): 'trip' | 'code' => (trip ? 'trip' : 'code');

/** A trip plan would go with its page. That of a booked trip is kept for the confirmation. */
function isPlanning(controller: PublicController): boolean {
  const isLeft = findTraits(controller.getCurrentLayout()).isRoot && !controller.getIsRebooking();
  const isBooked = 'booked' in (controller.getConfirmationData() ?? {});
  return !isLeft && !isBooked && !!controller.getSummaryData() && controller.checkSessionTimeout();
}

/** What is asked before a trip takes the place of the page, and takes along what was planned or typed there. */
function findQuestion(controller: PublicController): string | undefined {
  const { application, summary } = controller.getResourceSet().res;
  if (isPlanning(controller)) return summary.label.warningText;
  return writingPages.includes(controller.getCurrentLayout()) ? application.label.LinkWarning : undefined;
}
/** Whether the traveller is asked about another link of the kind, whose place this one takes. */
function isAsking(controller: PublicController, { trip }: Content): boolean {
  const { popupYesNoQuestionOpen, activationWarning, message } = controller.getData();
  return !!popupYesNoQuestionOpen && (trip ? message === findQuestion(controller) : !!activationWarning);
}

function openTrip(trip: TripReference): void {
  const controller = kormex.appCtrl.getCtrl();
  clearTimeout(timers.trip);
  const open = (): void => {
    const { recLoc, firstName, lastName } = trip;
    kormex.pnrDataFromCalendar = trip;
    // Links carry the two names in each other's place
    controller.retrievePnr({ recLoc, lastName: firstName, firstName: lastName });
  };
  const question = findQuestion(controller);
  if (question) ask(controller, question, open);
  else open();
}

function followNow({ trip, value }: Content): void {
  kormex.handleOpenUrl = true;
  kormex.activationToBePrefilled = value;
  if (trip) openTrip(trip);
  kormex.appCtrl.getCtrl().checkOpenUrlStatus(true);
}

/** Leaves the link to the automatic login, or to the login page. */
function followLater({ trip, value }: Content): void {
  if (trip) kormex.pnrDataFromCalendar = trip;
  kormex.handleOpenUrl = kormex.autoLogin;
  kormex.activationToBePrefilled = value;
  fillActivationField();
}

const isLoggedIn = (): boolean => !!kormex.appCtrl?.getCtrl()?.getUser();

/** The answer to a step would be taken for one about the link's trip, so it comes first, and what it says is read. */
function follow(content: Content): void {
  const controller = kormex.appCtrl?.getCtrl();
  // The demo has other trips
  const isOfNextLogin = content.trip && kormex.appCtrl?.isDemoMode();
  if (!isLoggedIn() || isOfNextLogin) followLater(content);
  else if (controller.isPageFree() || isAsking(controller, content)) followNow(content);
  // It is for nobody who logs in later
  else wait(purposeOf(content), pause, () => isLoggedIn() && follow(content));
}

/** Called by the phone with a decoded link. A trip opens; anything else is an activation code. */
export function handleOpenURL(link: string): void {
  const content = readLink(link);
  if (!content) return;
  if (isLoggedIn()) follow(content);
  // The automatic login may have had its answer by then
  else wait(purposeOf(content), delay, () => follow(content));
}

const findPage = (): PageId | undefined => kormex.appCtrl?.getCtrl()?.getCurrentLayout();

/** From the settings back leads to the first page. */
function openSettings(): void {
  if (findPage() === 'kormex/settings') return;
  if (kormex.appCtrl?.getCtrl()?.isAtRest()) kormex.appCtrl.load('kormex/settings');
  else wait('settings', pause, openSettings);
}

export function onNotification(message: string): void {
  let type: string | undefined;
  try {
    type = JSON.parse(message)?.type;
  } catch {
    return;
  }
  const isOfSettings = type === 'LOGIN' || type === 'CONF';
  if (isOfSettings && findPage() !== 'kormex/settings') wait('settings', delay, openSettings);
}
