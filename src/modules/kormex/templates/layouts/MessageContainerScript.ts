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

type Named<Fields> = Fields & { name: EventName };

type Flag =
  'errorDialogOpen' | 'popupYesNoQuestionOpen' | 'popUpView' | 'fareFamilyContentView' | 'catalogServicesView';

/** What a dialog shows is in the data before its flag is set. */
type DialogContent = 'messages' | 'message' | 'cbYes' | 'cbNo' | 'baggageServicesToBeDisplayed';

/** The session is over or refused; a kept note says why. */
const sessionCodes = [codes.passwordWrong, ...codes.loginRefused, ...codes.passwordNeeded];

/** The lists of one way at a time, whose fares open in a pop-up. */
const farePages: PageId[] = ['kormex/outbound', 'kormex/inbound'];

/** Their options are those of a trip. */
const tripPages: PageId[] = ['kormex/tripConfirmation', 'kormex/pnr'];

const indicatorKeys: Record<string, LabelKey<'fareFamily'> | undefined> = {
  INC: 'serviceIncluded',
  CHA: 'serviceChargeable',
  NOF: 'serviceNotOffered',
};

const successTime = 10_000;
const keyboardTime = 500;

/** Module events by name, and what each does; the first that fits counts. */
const reactions = [
  [/(error|warning|success)\.display/, '_onMessages'],
  [/(error|warning|success)\.hide/, '_closeMessages'],
  [/popupYesNoQuestion\.display|^kormex\.showActivationWarning$/, '_onQuestion'],
  [/^close\.message$/, '_closeDialogs'],
  [/^popUpView\.display$/, '_onPopUpView'],
  [/^popUpView\.close$/, '_closePopUpView'],
  [/^fareFamilyContentView\.display$/, '_onFareFamilies'],
  [/^fareFamilyContentView\.close$/, '_closeFareFamilies'],
  [/^catalogServicesView\.display$/, '_onBaggageServices'],
  [/^catalogServicesView\.close$/, '_closeBaggageServices'],
] as const;

/** Messages, questions and views that lie over every page. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.layouts.MessageContainerScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as { data: PublicData & { [Name in DialogContent]-?: NonNullable<PublicData[Name]> } },
  $prototype: {
    fareFamilyCategories: serviceCategories,

    /** A message may have come while the page was on its way. */
    $dataReady(): void {
      Object.assign(this.data, { popupYesNoQuestionOpen: false, popUpView: false, activationWarning: false });
    },

    /** Shows what was kept for this page. */
    $viewReady(): void {
      attempt('MessageContainerScript', '$viewReady', () => {
        const kept = kormex.appCtrl.getPreviousWarnings();
        if (kept?.length) this._showMessages(kept);
      });
    },

    onModuleEvent(event: ModuleEvent): void {
      attempt('MessageContainerScript', 'onModuleEvent', () => {
        const [, reaction] = reactions.find(([name]) => name.test(event.name)) ?? [];
        if (reaction) this[reaction](event as Named<DisplayEvent & QuestionEvent>);
      });
    },

    /** Shows a dialog; one that is open already is drawn anew. */
    _show(flag: Flag): void {
      // The dialog lies on the page, which the open menu has pushed off the screen
      if (kormex.appCtrl.getIsMenuDisplayed()) this.moduleCtrl.toggleMenu();
      this.data[flag] = false;
      vanto.utils.Json.setValue(this.data, flag, true);
    },
    _close(...flags: Flag[]): void {
      for (const flag of flags) vanto.utils.Json.setValue(this.data, flag, false);
    },

    _onMessages({ name, messages, data, extraData }: Named<DisplayEvent>): void {
      const unread = this.data.errorDialogOpen ? this.data.extraData?.errorCallback : undefined;
      if (messages && data !== 'hide') {
        if (messages.some((message) => String(message?.code) === codes.typedTextRefused)) this.hideKeyboard();
        if (messages.some((message) => message?.localizedMessage)) this._showMessages(messages);
      }
      if (extraData) {
        const errorCallback = (): void => {
          unread?.();
          extraData.errorCallback?.();
        };
        this.data.extraData = unread ? { errorCallback } : extraData;
      }
      if (!name.includes('success.display')) return;
      const shown = this.data.messages;
      this.$wait(successTime, () => {
        // Another message may have joined this one
        if (this.data.messages !== shown) return;
        this.data.messages = [];
        this._closeMessages();
      });
    },
    /** What nobody has closed yet stays, and is said once. */
    _showMessages(given: ServerMessage[]): void {
      const { errorDialogOpen, messages: shown = [], messageGroups = [] } = this.data;
      const [unread, groups] = errorDialogOpen ? [shown, messageGroups] : [[], []];
      const isSaid = (text?: string): boolean => unread.some((message) => message?.localizedMessage === text);
      const messages = given.filter((message) => !isSaid(message?.localizedMessage));
      const group = { page: this.moduleCtrl.getCurrentLayout(), messages };
      Object.assign(this.data, {
        messages: [...unread, ...messages],
        messageGroups: messages.length > 0 ? [...groups, group] : groups,
      } satisfies PublicData);
      this._show('errorDialogOpen');
    },
    _closeMessages(): void {
      this._close('errorDialogOpen');
    },

    _onQuestion({ name, message, callbackScope, callbackYes, callbackNo }: Named<QuestionEvent>): void {
      const activationWarning = name === 'kormex.showActivationWarning';
      const callbacks = { cbScope: callbackScope, cbYes: callbackYes, cbNo: callbackNo };
      Object.assign(this.data, { message, activationWarning }, callbacks);
      this._show('popupYesNoQuestionOpen');
    },
    _closeDialogs(): void {
      this._close('errorDialogOpen', 'popupYesNoQuestionOpen', 'fareFamilyContentView', 'catalogServicesView');
    },

    _onPopUpView(): void {
      this._show('popUpView');
      if (this.moduleCtrl.getCurrentLayout() !== 'kormex/hotel/multi') return;
      this.moduleCtrl.raiseEvent({ name: 'storeValues', messages: [this.data.valueToSave] });
    },
    _closePopUpView(): void {
      this._close('popUpView');
    },

    _onFareFamilies(): void {
      this.moduleCtrl.raiseEvent({ name: 'fareFamily.loaded' });
      this._hideResultPopUp();
      this._show('fareFamilyContentView');
    },
    _closeFareFamilies(): void {
      this._close('fareFamilyContentView');
      this._showResultPopUp();
    },

    _onBaggageServices(): void {
      this.moduleCtrl.raiseEvent({ name: 'baggage.loaded' });
      this._hideResultPopUp();
      this._show('catalogServicesView');
    },
    _closeBaggageServices(): void {
      this._close('catalogServicesView');
      this._showResultPopUp();
    },

    /** The pop-up with the fares makes room for a view, and comes back after it. */
    _hideResultPopUp(): void {
      if (!farePages.includes(this.moduleCtrl.getCurrentLayout())) return;
      const details = jQuery('#fareDetails');
      const isDetails = this.moduleCtrl.shouldShowFareDetails && details.is(':visible');
      (isDetails ? details : jQuery('#popup')).hide();
    },
    _showResultPopUp(): void {
      if (!farePages.includes(this.moduleCtrl.getCurrentLayout())) return;
      const details = jQuery('#fareDetails');
      const isDetails = this.moduleCtrl.shouldShowFareDetails && !details.is(':visible');
      (isDetails ? details : jQuery('#popup')).show();
    },

    /** The phone's keyboard goes with the focus; the dialogs then take the room that it leaves. */
    hideKeyboard(): void {
      (document.activeElement as HTMLElement | null)?.blur();
      this.$wait(keyboardTime, () => this.$refresh());
    },

    /** The texts of the dialog's three blocks. */
    classifyMessages(messages: ServerMessage[]): Record<`${'error' | 'warning' | 'info'}Messages`, string> {
      const texts = { errorMessages: '', warningMessages: '', infoMessages: '' };
      for (const message of messages) {
        if (message?.localizedMessage == null) continue;
        const line = `${this.capitalizeFirstLetter(message.localizedMessage)}<br/>`;
        const note = this._takeSessionNote(message);
        if (message.type === 'I') texts.infoMessages += line;
        else if (message.type === 'W') texts.warningMessages += line;
        else if (note) texts.errorMessages = `${note}<br/>${texts.errorMessages}`;
        else texts.errorMessages += line;
      }
      return texts;
    },

    /** What the next page was to say about the end of the session; other kept messages stay for that page. */
    _takeSessionNote({ code, type }: ServerMessage): string | undefined {
      if (type === 'I' || type === 'W' || !sessionCodes.includes(String(code))) return;
      return kormex.appCtrl.takeSessionNote();
    },

    capitalizeFirstLetter(text: string): string {
      return text.charAt(0).toUpperCase() + text.slice(1);
    },

    /** The button under the messages. */
    findCloseText(): string {
      const { justification, location } = this.moduleCtrl.getResourceSet().res;
      const isRemark = String(this.data.messages[0]?.code) === codes.bagsNotIncluded;
      return isRemark ? justification.label.Continue : location.label.OK;
    },

    /** The buttons of the question. */
    findAnswers(): { no: string; yes: string; hasIcons?: boolean } {
      const { activation, boundPopup, footer, justification, settings } = this.moduleCtrl.getResourceSet().res;
      const yes = justification.label.Continue;
      if (this.data.message === activation.label.LoginDuplicateSession) return { no: boundPopup.label.cancel, yes };
      if (this.data.activationWarning) return { no: footer.label.Logout, yes };
      return { no: settings.label.No, yes: settings.label.Yes, hasIcons: true };
    },

    findPopUpCard(): TemplatePath {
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
        this._closeMessages();
        const { messages, messageGroups = [], extraData, showButton, isRefused } = this.data;
        if (!messages?.length) return;
        // What has been read is not for the next page any more
        const kept = kormex.appCtrl.getPreviousWarnings() ?? [];
        kormex.appCtrl.setPreviousWarnings(kept.filter((message) => !messages.includes(message)));
        this.data.extraData = null;
        // What follows may replace the page, and this dialog with it
        const { moduleCtrl: controller } = this;
        const layout = controller.getCurrentLayout();
        const isApproving = showButton === true && !isRefused;
        extraData?.errorCallback?.();
        for (const { page, messages } of messageGroups)
          runCloseAction({ messages, controller, isApproving, hasMoved: page !== layout });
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
