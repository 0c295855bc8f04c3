import { findTraits } from '#kormex/cfg/pageTraits';
import { fillActivationField } from '#kormex/controller/account/loginFields';
import { findAll, isShown } from '#kormex/js/access/elements';

type TripReference = { recLoc: string; firstName: string; lastName: string };

/** How long a login that may be under way gets before a link or a message is followed, in milliseconds. */
const delay = 4000;

/** How long a step of the traveller's that waits for its answer gets, before the next look. */
const pause = 250;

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

function followNow({ trip, value }: Content): void {
  const controller = kormex.appCtrl.getCtrl();
  kormex.handleOpenUrl = true;
  kormex.activationToBePrefilled = value;
  if (trip) {
    const { recLoc, firstName, lastName } = trip;
    kormex.pnrDataFromCalendar = trip;
    // Links carry the two names in each other's place
    controller.retrievePnr({ recLoc, lastName: firstName, firstName: lastName });
  }
  controller.checkOpenUrlStatus(true);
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
  // The demo has other trips
  const isOfNextLogin = content.trip && kormex.appCtrl?.isDemoMode();
  if (!isLoggedIn() || isOfNextLogin) followLater(content);
  else if (findAll('#loader, .errorDialog').some(isShown)) setTimeout(() => follow(content), pause);
  else followNow(content);
}

/** Called by the phone with a decoded link. A trip opens; anything else is an activation code. */
export function handleOpenURL(link: string): void {
  const content = readLink(link);
  if (!content) return;
  if (isLoggedIn()) follow(content);
  // The automatic login may have had its answer by then
  else setTimeout(() => follow(content), delay);
}

/** Waits until nothing is open, or under way, that would be lost. */
function openSettings(): void {
  const controller = kormex.appCtrl.getCtrl();
  const isFree = findTraits(controller.getCurrentLayout()).isRoot && !controller.isWaiting();
  if (isFree) kormex.appCtrl.load('kormex/settings');
  else setTimeout(openSettings, pause);
}

export function onNotification(message: string): void {
  let type: string | undefined;
  try {
    type = JSON.parse(message)?.type;
  } catch {
    return;
  }
  if (type === 'LOGIN' || type === 'CONF') setTimeout(openSettings, delay);
}
