import type { PageId } from '#kormex/cfg/PageId';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { attempt } from '#kormex/js/shared/attempt';
import type { DisplayEvent } from '#kormex/records/DisplayEvent';
import type { EventName, ModuleEvent } from '#kormex/records/ModuleEvent';
import * as codes from '#kormex/records/messageCodes';
import type { PublicData } from '#kormex/records/PublicData';
import type { QuestionEvent } from '#kormex/records/QuestionEvent';
import type { LabelKey, Labels } from '#kormex/records/ResourceSections';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import { serviceCategories } from '#kormex/records/serviceCategories';
import type { TemplatePath } from '#types/definitions';
import { runCloseAction } from './closeActions';

type NamedEvent<Fields> = Fields & { name: EventName };

type DialogFlag =
  'errorDialogOpen' | 'popupYesNoQuestionOpen' | 'popUpView' | 'fareFamilyContentView' | 'catalogServicesView';

/** The fields with the content of a dialog. They are set before the dialog opens. */
type DialogContent = 'messages' | 'message' | 'cbYes' | 'cbNo' | 'baggageServicesToBeDisplayed';

/**
 * The codes of login errors. If a session has ended and the new login fails with one of these errors, the dialog
 * reports the end of the session instead of the error.
 */
const loginErrorCodes = [codes.passwordWrong, ...codes.loginRefused, ...codes.passwordNeeded];

/** The pages that list the offers for the outbound or return journey. */
const boundPages: PageId[] = ['kormex/outbound', 'kormex/inbound'];

/** The pages that show a trip. Their pop-up offers actions for the trip, such as sharing it. */
const tripPages: PageId[] = ['kormex/tripConfirmation', 'kormex/pnr'];

const indicatorKeys: Record<string, LabelKey<'fareFamily'> | undefined> = {
  INC: 'serviceIncluded',
  CHA: 'serviceChargeable',
  NOF: 'serviceNotOffered',
};

const successDuration = 10_000;
const keyboardCloseDelay = 500;

/** Maps patterns for event names to the methods that handle the events. The first matching pattern is used. */
const eventHandlers = [
  [/(error|warning|success)\.display/, '_onMessages'],
  [/(error|warning|success)\.hide/, '_closeErrorDialog'],
  [/popupYesNoQuestion\.display|^kormex\.showActivationWarning$/, '_onQuestion'],
  [/^close\.message$/, '_closeDialogs'],
  [/^popUpView\.display$/, '_openPopUpView'],
  [/^popUpView\.close$/, '_closePopUpView'],
  [/^fareFamilyContentView\.display$/, '_openFareFamilies'],
  [/^fareFamilyContentView\.close$/, '_closeFareFamilies'],
  [/^catalogServicesView\.display$/, '_openBaggageServices'],
  [/^catalogServicesView\.close$/, '_closeBaggageServices'],
] as const;

/** Shows messages, questions and pop-ups on top of every page. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.layouts.MessageContainerScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as { data: PublicData & { [Name in DialogContent]-?: NonNullable<PublicData[Name]> } },
  $prototype: {
    fareFamilyCategories: serviceCategories,

    /**
     * Closes the question and the pop-up of the previous page. The message dialog isn't reset, because a message may
     * have arrived while the page was loading.
     */
    $dataReady(): void {
      Object.assign(this.data, { popupYesNoQuestionOpen: false, popUpView: false, activationWarning: false });
    },

    /** Shows the messages that were stored for this page before it opened. */
    $viewReady(): void {
      attempt('MessageContainerScript', '$viewReady', () => {
        const storedMessages = kormex.appCtrl.getPreviousWarnings();
        if (storedMessages?.length) this._showMessages(storedMessages);
      });
    },

    onModuleEvent(event: ModuleEvent): void {
      attempt('MessageContainerScript', 'onModuleEvent', () => {
        const [, handler] = eventHandlers.find(([name]) => name.test(event.name)) ?? [];
        if (handler) this[handler](event as NamedEvent<DisplayEvent & QuestionEvent>);
      });
    },

    /** Opens a dialog. If the dialog is already open, renders it again. */
    _openDialog(flag: DialogFlag): void {
      // Close the menu first: while it is open, the page is moved aside, and the dialog with it.
      if (kormex.appCtrl.getIsMenuDisplayed()) this.moduleCtrl.toggleMenu();
      this.data[flag] = false;
      vanto.utils.Json.setValue(this.data, flag, true);
    },
    _clearDialogFlags(...flags: DialogFlag[]): void {
      for (const flag of flags) vanto.utils.Json.setValue(this.data, flag, false);
    },

    _onMessages({ name, messages, data, extraData }: NamedEvent<DisplayEvent>): void {
      const pendingCallback = this.data.errorDialogOpen ? this.data.extraData?.errorCallback : undefined;
      if (messages && data !== 'hide') {
        if (messages.some((message) => String(message?.code) === codes.typedTextRefused)) this.hideKeyboard();
        if (messages.some((message) => message?.localizedMessage)) this._showMessages(messages);
      }
      if (extraData) {
        const errorCallback = (): void => {
          pendingCallback?.();
          extraData.errorCallback?.();
        };
        this.data.extraData = pendingCallback ? { errorCallback } : extraData;
      }
      if (!name.includes('success.display')) return;
      const { data: sharedData } = this;
      const shownMessages = sharedData.messages;
      // biome-ignore lint/style/noRestrictedGlobals: the dialog stays open on page changes, so keep the timer running
      setTimeout(() => {
        // Leave the dialog open if other messages have been added since.
        if (sharedData.messages !== shownMessages) return;
        sharedData.messages = [];
        vanto.utils.Json.setValue(sharedData, 'errorDialogOpen', false);
      }, successDuration);
    },
    /**
     * Opens the message dialog. Messages that the traveller hasn't closed yet are kept, and a text that is already
     * shown isn't repeated.
     */
    _showMessages(newMessages: ServerMessage[]): void {
      const { errorDialogOpen, messages: shownMessages = [], messageGroups = [] } = this.data;
      const [unreadMessages, groups] = errorDialogOpen ? [shownMessages, messageGroups] : [[], []];
      const isAlreadyShown = (text?: string): boolean =>
        unreadMessages.some((message) => message?.localizedMessage === text);
      const messages = newMessages.filter((message) => !isAlreadyShown(message?.localizedMessage));
      const group = { page: this.moduleCtrl.getCurrentLayout(), messages };
      Object.assign(this.data, {
        messages: [...unreadMessages, ...messages],
        messageGroups: messages.length > 0 ? [...groups, group] : groups,
      } satisfies PublicData);
      this._openDialog('errorDialogOpen');
    },
    _closeErrorDialog(): void {
      this._clearDialogFlags('errorDialogOpen');
    },

    _onQuestion({ name, message, callbackScope, callbackYes, callbackNo }: NamedEvent<QuestionEvent>): void {
      const isActivationWarning = name === 'kormex.showActivationWarning';
      const callbacks = { cbScope: callbackScope, cbYes: callbackYes, cbNo: callbackNo };
      Object.assign(this.data, { message, activationWarning: isActivationWarning }, callbacks);
      this._openDialog('popupYesNoQuestionOpen');
    },
    _closeDialogs(): void {
      this._clearDialogFlags(
        'errorDialogOpen',
        'popupYesNoQuestionOpen',
        'fareFamilyContentView',
        'catalogServicesView',
      );
    },

    _openPopUpView(): void {
      this._openDialog('popUpView');
      if (this.moduleCtrl.getCurrentLayout() !== 'kormex/hotel/multi') return;
      this.moduleCtrl.raiseEvent({ name: 'storeValues', messages: [this.data.valueToSave] });
    },
    _closePopUpView(): void {
      this._clearDialogFlags('popUpView');
    },

    _openFareFamilies(): void {
      this.moduleCtrl.raiseEvent({ name: 'fareFamily.loaded' });
      this._hideSelectedFarePopUp();
      this._openDialog('fareFamilyContentView');
    },
    _closeFareFamilies(): void {
      this._clearDialogFlags('fareFamilyContentView');
      this._showSelectedFarePopUp();
    },

    _openBaggageServices(): void {
      this.moduleCtrl.raiseEvent({ name: 'baggage.loaded' });
      this._hideSelectedFarePopUp();
      this._openDialog('catalogServicesView');
    },
    _closeBaggageServices(): void {
      this._clearDialogFlags('catalogServicesView');
      this._showSelectedFarePopUp();
    },

    /**
     * Hides the pop-up with the selected fare before another dialog opens. When that dialog closes,
     * `_showSelectedFarePopUp` shows the pop-up again.
     */
    _hideSelectedFarePopUp(): void {
      if (!boundPages.includes(this.moduleCtrl.getCurrentLayout())) return;
      const fareDetails = jQuery('#fareDetails');
      const usesFareDetails = this.moduleCtrl.shouldShowFareDetails && fareDetails.is(':visible');
      (usesFareDetails ? fareDetails : jQuery('#popup')).hide();
    },
    _showSelectedFarePopUp(): void {
      if (!boundPages.includes(this.moduleCtrl.getCurrentLayout())) return;
      const fareDetails = jQuery('#fareDetails');
      const usesFareDetails = this.moduleCtrl.shouldShowFareDetails && !fareDetails.is(':visible');
      (usesFareDetails ? fareDetails : jQuery('#popup')).show();
    },

    /**
     * Removes the focus, which closes the on-screen keyboard. Then refreshes the dialogs, because they have more space
     * without the keyboard.
     */
    hideKeyboard(): void {
      (document.activeElement as HTMLElement | null)?.blur();
      this.$wait(keyboardCloseDelay, () => this.$refresh());
    },

    /**
     * Sorts the messages into errors, warnings and information. Returns the text of each group, with a line break after
     * each message.
     */
    classifyMessages(messages: ServerMessage[]): Record<`${'error' | 'warning' | 'info'}Messages`, string> {
      const texts = { errorMessages: '', warningMessages: '', infoMessages: '' };
      for (const message of messages) {
        if (message?.localizedMessage == null) continue;
        const line = `${this.capitalizeFirstLetter(message.localizedMessage)}<br/>`;
        const sessionEndMessage = this._consumeSessionEndMessage(message);
        if (message.type === 'I') texts.infoMessages += line;
        else if (message.type === 'W') texts.warningMessages += line;
        else if (sessionEndMessage) texts.errorMessages = `${sessionEndMessage}<br/>${texts.errorMessages}`;
        else texts.errorMessages += line;
      }
      return texts;
    },

    /** For a login error, returns and removes the stored note that the session has ended, if there is one. */
    _consumeSessionEndMessage({ code, type }: ServerMessage): string | undefined {
      if (type === 'I' || type === 'W' || !loginErrorCodes.includes(String(code))) return;
      return kormex.appCtrl.removeSessionMessage();
    },

    capitalizeFirstLetter(text: string): string {
      return text.charAt(0).toUpperCase() + text.slice(1);
    },

    /** Returns the label of the button below the messages. */
    getCloseButtonLabel(): string {
      const { justification, location } = this.moduleCtrl.getResourceSet().res;
      const isBaggageNotice = String(this.data.messages[0]?.code) === codes.bagsNotIncluded;
      return isBaggageNotice ? justification.label.Continue : location.label.OK;
    },

    /** Returns the labels of the question's two buttons, and whether they have icons. */
    getQuestionButtons(): { no: string; yes: string; hasIcons?: boolean } {
      const { activation, boundPopup, footer, justification, settings } = this.moduleCtrl.getResourceSet().res;
      const yes = justification.label.Continue;
      if (this.data.message === activation.label.LoginDuplicateSession) return { no: boundPopup.label.cancel, yes };
      if (this.data.activationWarning) return { no: footer.label.Logout, yes };
      return { no: settings.label.No, yes: settings.label.Yes, hasIcons: true };
    },

    getPopUpCardPath(): TemplatePath {
      const card = tripPages.includes(this.moduleCtrl.getCurrentLayout()) ? 'MoreOptionsCard' : 'FilterPopupCard';
      return `modules.kormex.templates.cards.cards.${card}`;
    },

    getCategorySub2(indicator: string, labels: Labels<'fareFamily'>): string {
      const key = indicatorKeys[indicator];
      return key ? labels[key] : indicator;
    },

    onErrorCloseClick(event: TapEvent): void {
      attempt('MessageContainerScript', 'onErrorCloseClick', () => {
        stop(event);
        if (!jQuery('.modal').is(':visible')) jQuery('#overlay').hide();
        this._closeErrorDialog();
        const { messages, messageGroups = [], extraData, showButton, isDecisionRefused } = this.data;
        if (!messages?.length) return;
        // Remove the closed messages from the stored ones, so that the next page doesn't show them again.
        const storedMessages = kormex.appCtrl.getPreviousWarnings() ?? [];
        kormex.appCtrl.setPreviousWarnings(storedMessages.filter((message) => !messages.includes(message)));
        this.data.extraData = null;
        // Read these values first: the callbacks below may open another page, which removes this template.
        const { moduleCtrl: controller } = this;
        const layout = controller.getCurrentLayout();
        const isApproving = showButton === true && !isDecisionRefused;
        extraData?.errorCallback?.();
        for (const group of messageGroups)
          runCloseAction({ messages: group.messages, controller, isApproving, hasPageChanged: group.page !== layout });
      });
    },

    closeFilterPopup(event: TapEvent): void {
      stop(event);
      this._closePopUpView();
    },

    onFareFamilyCloseClick(): void {
      attempt('MessageContainerScript', 'onFareFamilyCloseClick', () => {
        const { fareDetails } = this.moduleCtrl;
        fareDetails?.openSVFareDetsils?.();
        if (fareDetails) fareDetails.openSVFareDetsils = null;
        this.moduleCtrl.raiseEvent({ name: 'fareFamilyContentView.close' });
      });
    },

    onCatalogServicesCloseClick(): void {
      this.moduleCtrl.raiseEvent({ name: 'catalogServicesView.close' });
    },
  },
});
