import type { PageId } from '#kormex/cfg/PageId';
import type { PublicController } from '#kormex/controller/Controller';
import { getSearchPage } from '#kormex/js/page/returnToSearch';
import { setButtonEnabled } from '#kormex/js/page/setButtonEnabled';
import { resetActivation } from '#kormex/js/shared/defaultSite';
import * as codes from '#kormex/records/messageCodes';
import type { ServerMessage } from '#kormex/records/ServerMessage';

/** The messages that the traveller has closed, and the state of the page at that moment. */
interface ClosedMessages {
  messages: ServerMessage[];
  controller: PublicController;
  /** True if an approver has selected a decision about a trip, and the booking site hasn't refused the decision. */
  isApproving: boolean;
  /** Whether another page has opened since the messages arrived. */
  hasPageChanged: boolean;
}

interface CloseAction {
  /** The action can only run if the first of the closed messages has one of these codes. */
  codes: string[];
  condition?: (closed: ClosedMessages) => boolean;
  run(closed: ClosedMessages): void;
}

const getMessageCode = (message?: ServerMessage): string => String(message?.code);
const load = (pageId: PageId): void => kormex.appCtrl.load(pageId);

function reloadTrips({ controller }: ClosedMessages): void {
  controller.getData().messages = [];
  kormex.appCtrl.setPreviousWarnings([]);
  const category = kormex.appCtrl.getFlowType();
  if (category) kormex.appCtrl.retrievePnrsList({ category });
  controller.raiseEvent({ name: 'refresh.Pnrslist' });
}

function onLoginErrorClosed({ controller, messages }: ClosedMessages): void {
  const needsPassword = codes.passwordNeeded.includes(getMessageCode(messages[0]));
  const isAutomaticLogin =
    controller.getActivationData() && /^true$/i.test(controller.getIsDirect()?.isAutologin ?? '');
  if (controller.getCurrentLayout() === 'kormex/settings') {
    load('kormex/login');
    controller.raiseEvent({ name: 'hideActivation' });
    return;
  }
  if (isAutomaticLogin && !needsPassword && controller.isStoredActivationCurrent()) resetActivation(controller);
  if (isAutomaticLogin) load('kormex/login');
  if (needsPassword) controller.raiseEvent({ name: 'hideActivation' });
}

/**
 * Called when the traveller closes the message that a search has no results. If another message recommends a new
 * search, opens the search form. If there is no other message, returns to the open trip plan, unless the traveller is
 * on the trip list.
 */
function onNoResultsClosed({ controller, messages }: ClosedMessages): void {
  if (messages.length === 1) {
    if (controller.getSummaryData() && controller.getCurrentLayout() !== 'kormex/pnrsList') load('kormex/summary');
    return;
  }
  const messageCodes = messages.map(getMessageCode);
  const isSearchRecommended = messageCodes.some(
    (code, index) => code === codes.nothingFound && messageCodes[index + 1] === codes.newSearchSuggested,
  );
  if (isSearchRecommended) load(getSearchPage(controller));
}

/** Starts a new login after the session has ended. */
function logIn({ controller }: ClosedMessages): void {
  controller.raiseEvent({ name: 'login.loading' });
  controller.chooseLoginMethod();
}

const isOnSamePage = ({ hasPageChanged }: ClosedMessages): boolean => !hasPageChanged;

const actions: CloseAction[] = [
  { codes: [codes.listOutdated], condition: isOnSamePage, run: reloadTrips },
  { codes: [codes.sessionOpenElsewhere], run: ({ controller }) => controller.handleSessionDuplicated() },
  { codes: [codes.tooManyBags], run: () => setButtonEnabled('#addTrip_ID', false) },
  { codes: [...codes.passwordNeeded, ...codes.loginRefused], run: onLoginErrorClosed },
  {
    codes: [codes.passwordWrong],
    condition: ({ controller }) => !!controller.getActivationData(),
    run: onLoginErrorClosed,
  },
  { codes: [codes.nothingFound], condition: isOnSamePage, run: onNoResultsClosed },
  {
    codes: [codes.sessionTimedOut],
    // Don't log in again if a new session has already begun, or if the message `sessionOpenElsewhere` is also shown:
    // its own action starts a new session.
    condition: ({ controller }) =>
      controller.getControllerData('loginState') === 'due' &&
      !controller.getData().messages?.some((message) => getMessageCode(message) === codes.sessionOpenElsewhere),
    run: logIn,
  },
  // The traveller can log in or enter a new activation code on the login page.
  { codes: [codes.loginNeeded, codes.activationReplaced, codes.activationExpired], run: () => load('kormex/login') },
  {
    codes: [codes.decisionRemark, codes.decisionFailed],
    condition: ({ controller, isApproving }) => isApproving && controller.getCurrentLayout() === 'kormex/approval',
    run: () => jQuery('#confirmed, #overlay').show(),
  },
  {
    codes: [codes.newSearchSuggested],
    condition: isOnSamePage,
    run: ({ controller }) => load(getSearchPage(controller)),
  },
  {
    codes: [codes.tripMailed],
    run({ controller }) {
      kormex.appCtrl.transitionBackward = true;
      controller.mailGoBack();
    },
  },
  {
    codes: [codes.activationFailed],
    condition: ({ messages }) => messages[0].fieldRef === 'kormex-login-password',
    run: ({ controller }) => resetActivation(controller),
  },
  {
    codes: [codes.tripCancelled],
    condition: ({ controller }) => controller.getCurrentLayout() === 'kormex/tripConfirmation',
    run({ controller }) {
      controller.raiseEvent({ name: 'refresh.Pnrslist' });
      controller.openSearchForm();
    },
  },
  { codes: [codes.tripCancelled], run: () => kormex.appCtrl.retrievePnrsList({ category: 'PLANNED' }) },
];

/** Runs the action that belongs to the first of the closed messages, if there is one. */
export function runCloseAction(closedMessages: ClosedMessages): void {
  const code = getMessageCode(closedMessages.messages[0]);
  const isApplicable = (action: CloseAction): boolean =>
    action.codes.includes(code) && (action.condition?.(closedMessages) ?? true);
  actions.find(isApplicable)?.run(closedMessages);
}
