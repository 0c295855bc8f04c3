import type { PageId } from '#kormex/cfg/PageId';
import { getPageTraits } from '#kormex/cfg/pageTraits';
import { fillActivationField } from '#kormex/controller/account/loginFields';
import type { PublicController } from '#kormex/controller/Controller';
import { recheckInterval } from '#kormex/js/page/recheckInterval';
import { askYesNoQuestion } from '#kormex/js/page/yesNoQuestions';
import { isNonEmptyString, isRecord, parseJson } from '#kormex/js/shared/shapes';

type TripReference = { recLoc: string; firstName: string; lastName: string };

/** How long a link or notification waits for a login that may be in progress, in milliseconds. */
const loginWaitTime = 4000;

const timers: Partial<Record<'trip' | 'code' | 'settings', ReturnType<typeof setTimeout>>> = {};

/** Runs `callback` after a delay. Replaces a callback that is still waiting for the same purpose. */
function scheduleCallback(purpose: keyof typeof timers, delay: number, callback: () => void): void {
  clearTimeout(timers[purpose]);
  timers[purpose] = setTimeout(callback, delay);
}

/** Pages on which the traveller writes a text that isn't saved anywhere. */
const writingPages: PageId[] = ['kormex/composeMail', 'kormex/approval'];

interface Content {
  trip?: TripReference;
  value: string;
}

const isTripReference = (value: unknown): boolean =>
  isRecord(value) && [value.recLoc, value.firstName, value.lastName].every(isNonEmptyString);

/**
 * Reads the first parameter in the query of a link. The link must already be decoded. Returns null if it contains an
 * unreadable or incomplete trip.
 */
function parseLink(link: string): Content | null {
  const query = /:\/\/.*?\?(.*)/s.exec(link)?.[1] ?? link;
  const [name, value = ''] = query.split('&')[0].split('=');
  if (name !== 'pnrData') return { value };
  const trip = parseJson<TripReference>(value, isTripReference);
  if (trip) return { trip, value: '' };
  console.log('Link Error: pnrData must be decoded JSON text with a record locator, a first name and a last name');
  return null;
}

const getLinkPurpose = ({ trip }: Content): 'trip' | 'code' => (trip ? 'trip' : 'code');

/**
 * Whether the traveller has a trip plan that would be lost with the current page. After a booking, the plan is only
 * kept for the confirmation, so it doesn't count.
 */
function hasUnsavedTripPlan(controller: PublicController): boolean {
  const isPlanAbandoned = getPageTraits(controller.getCurrentLayout()).isRoot && !controller.getIsRebooking();
  const isBooked = 'booked' in (controller.getConfirmationData() ?? {});
  return !isPlanAbandoned && !isBooked && !!controller.getSummaryData() && controller.checkSessionTimeout();
}

/**
 * Returns the question to ask before a trip replaces the current page, if a trip plan or a written text would be lost.
 */
function getLeavePageQuestion(controller: PublicController): string | undefined {
  const { application, summary } = controller.getResourceSet().res;
  if (hasUnsavedTripPlan(controller)) return summary.label.warningText;
  return writingPages.includes(controller.getCurrentLayout()) ? application.label.LinkWarning : undefined;
}
/**
 * Whether the traveller is being asked about an earlier link of the same kind. The new link replaces the earlier one.
 */
function isLinkQuestionOpen(controller: PublicController, { trip }: Content): boolean {
  const { popupYesNoQuestionOpen, activationWarning, message } = controller.getData();
  return !!popupYesNoQuestionOpen && (trip ? message === getLeavePageQuestion(controller) : !!activationWarning);
}

function openTrip(trip: TripReference): void {
  const controller = kormex.appCtrl.getCtrl();
  clearTimeout(timers.trip);
  const retrieveTrip = (): void => {
    const { recLoc, firstName, lastName } = trip;
    kormex.pnrDataFromCalendar = trip;
    // Links contain the last name in the field `firstName`, and the first name in `lastName`.
    controller.retrievePnr({ recLoc, lastName: firstName, firstName: lastName });
  };
  const question = getLeavePageQuestion(controller);
  if (question) askYesNoQuestion(controller, question, retrieveTrip);
  else retrieveTrip();
}

function openLink({ trip, value }: Content): void {
  kormex.handleOpenUrl = true;
  kormex.activationToBePrefilled = value;
  if (trip) openTrip(trip);
  kormex.appCtrl.getCtrl().checkOpenUrlStatus(true);
}

/** Stores the link for the automatic login or the login page. */
function storeLinkForLogin({ trip, value }: Content): void {
  if (trip) kormex.pnrDataFromCalendar = trip;
  kormex.handleOpenUrl = kormex.autoLogin;
  kormex.activationToBePrefilled = value;
  fillActivationField();
}

const isLoggedIn = (): boolean => !!kormex.appCtrl?.getCtrl()?.getUser();

/**
 * Follows a link. If nobody is logged in, stores the link for the next login. If a request is pending or a message is
 * open, tries again later, unless the traveller is being asked about an earlier link.
 */
function followLink(content: Content): void {
  const controller = kormex.appCtrl?.getCtrl();
  // The demo has its own trips, so a link to a trip waits for the next login.
  const needsRealLogin = content.trip && kormex.appCtrl?.isDemoMode();
  if (!isLoggedIn() || needsRealLogin) storeLinkForLogin(content);
  else if (controller.canOpenPageAutomatically() || isLinkQuestionOpen(controller, content)) openLink(content);
  // If the traveller logs out in the meantime, drop the link, because the next user may be somebody else.
  else scheduleCallback(getLinkPurpose(content), recheckInterval, () => isLoggedIn() && followLink(content));
}

/** Called by the phone with a decoded link. The link contains a trip to open, or else an activation code. */
export function handleOpenURL(link: string): void {
  const content = parseLink(link);
  if (!content) return;
  if (isLoggedIn()) followLink(content);
  // An automatic login may be in progress, so give it time to finish.
  else scheduleCallback(getLinkPurpose(content), loginWaitTime, () => followLink(content));
}

const getCurrentPageId = (): PageId | undefined => kormex.appCtrl?.getCtrl()?.getCurrentLayout();

/**
 * Opens the settings once the traveller isn't busy with anything else. The back button of the settings leads to the
 * first page, so it wouldn't return to unfinished work.
 */
function openSettingsWhenIdle(): void {
  if (getCurrentPageId() === 'kormex/settings') return;
  if (kormex.appCtrl?.getCtrl()?.isTravellerIdle()) kormex.appCtrl.load('kormex/settings');
  else scheduleCallback('settings', recheckInterval, openSettingsWhenIdle);
}

export function onNotification(message: string): void {
  let type: string | undefined;
  try {
    type = JSON.parse(message)?.type;
  } catch {
    return;
  }
  const shouldOpenSettings = type === 'LOGIN' || type === 'CONF';
  if (shouldOpenSettings && getCurrentPageId() !== 'kormex/settings')
    scheduleCallback('settings', loginWaitTime, openSettingsWhenIdle);
}
