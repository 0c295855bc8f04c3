import { type EnteredField, readFields, restoreFields } from '#kormex/js/page/enteredFields';
import { attempt } from '#kormex/js/shared/attempt';
import { createTrackingRecord } from '#kormex/js/shared/createTrackingRecord';
import { hadFlightsBeforeChange } from '#kormex/js/trips/hadFlightsBeforeChange';
import type { CheckOutData } from '#kormex/records/booking/CheckOutData';
import type { TripFinishCardData, TripFinishStep } from '#kormex/records/booking/TripFinishCardData';
import type { TripFinishData } from '#kormex/records/booking/TripFinishData';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import type { PublicData } from '#kormex/records/PublicData';
import type { Labels } from '#kormex/records/ResourceSections';
import { airChecks } from './airChecks';
import { cards, type PassCardData } from './cards';
import { checkoutSubmission } from './checkoutSubmission';
import { deliveryDetails } from './deliveryDetails';
import { findField, findFirstError } from './formFields';
import { railChecks } from './railChecks';
import { travellerChecks } from './travellerChecks';
import { travelPass } from './travelPass';

/** The steps of the checkout form, and which step is visible. */
interface Flow extends Record<`${TripFinishStep}Page`, boolean> {
  state: TripFinishStep;
  flowElements: { elementName: TripFinishStep }[];
  currentIndex: number;
}

type ButtonState = 'disabled' | '';
type DisplayState = 'block' | 'none';

interface Layout {
  header: {
    tabCount: number;
    /** The number of the current step, starting at 1. */
    flowNumber?: number;
  };
  footer: {
    leftArrowState: ButtonState;
    confirmState: ButtonState;
    rightArrowState: ButtonState;
    leftArrowDisplayState: DisplayState;
    confirmDisplayState: DisplayState;
    rightArrowDisplayState: DisplayState;
    leftArrowLabelText: string;
    rightArrowLabelText: string;
  };
}

/** The data that only the checkout form uses, in addition to the data that all pages share. */
interface CheckoutFormData {
  label: Labels<'tripFinish'>;
  flow: Flow;
  layout: Layout;
  passCard?: PassCardData;
  /** The original value of `tripType.isAir`. Submitting the form can change that field. */
  isAirTrip: boolean;
}

/**
 * The entered values and the scroll position of the checkout form. They are restored when the traveller returns to the
 * form.
 */
const savedFormStates = new WeakMap<CheckOutData, { fields: EnteredField[]; position: number }>();

/** The time in milliseconds until a new step is rendered and the scroll area can be measured. */
const renderDelay = 500;

const messageDelay = 100;

/** The checkout form. The traveller's selections are stored in `checkOutData`. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.tripfinish.TripFinishScript',
  $dependencies: ['vanto.core.Browser', 'vanto.utils.Date', 'vanto.utils.Json'],
  $fields: {} as {
    data: PublicData & TripFinishData & CheckoutFormData;
    /** Whether the traveller is returning to the form, which is then restored to its previous state. */
    isReturn: boolean;
    /** The configurations of the form's cards. Each one stores whether its card is collapsed. */
    cardConfigs: TripFinishCardData['config'][];
  },
  $prototype: {
    ...cards,
    ...travelPass,
    ...airChecks,
    ...railChecks,
    ...travellerChecks,
    ...deliveryDetails,
    ...checkoutSubmission,

    getScrollAreaId(): string {
      return 'finishWrapper';
    },

    $dataReady(): void {
      attempt('TripFinishScript', '$dataReady', () => {
        const { data, moduleCtrl } = this;
        this.cardConfigs = [];
        data.dataModel = moduleCtrl.bookingCtrl.getData();
        data.label = this.moduleRes.res.tripFinish.label;
        this.isReturn = !!moduleCtrl.getTripFinishData();
        if (this.isReturn) {
          this._undoSubmissionChanges();
        } else {
          data.checkOutData = { frequentFlyerData: [], arrayToSave: {} };
          data.passCard = undefined;
          data.isAirTrip = data.dataModel.tripType.isAir;
        }
        this.__setFlowData();
        this.__sortFoidList();
        data.layout = { header: { tabCount: data.flow.flowElements.length }, footer: this._createFooter(0) };
      });
    },

    __setFlowData(): void {
      const { tripType, hotelsMopList } = this.data.dataModel;
      // The low-cost flights of a booked trip are already paid for, unless the site asks for another payment.
      const isPaid =
        hadFlightsBeforeChange(this.moduleCtrl) &&
        this.isPureWebfare() &&
        !this._getSummaryJson().BOOL_DISPLAY_WEBFARE_MOP;
      const steps: Record<TripFinishStep, boolean> = {
        air: tripType.isAir || (tripType.isLowCost && !isPaid),
        rail: tripType.isRail,
        hotel: tripType.isHotel && !isEmpty(hotelsMopList),
        others: true,
      };
      const names = (Object.keys(steps) as TripFinishStep[]).filter((name) => steps[name]);
      this.data.flow = {
        airPage: steps.air,
        railPage: steps.rail,
        hotelPage: steps.hotel,
        othersPage: true,
        state: names[0],
        flowElements: names.map((elementName) => ({ elementName })),
        currentIndex: 0,
      };
    },

    __sortFoidList(): void {
      const model = this.data.dataModel;
      model.foidList = [...(model.foidList ?? [])].sort((one, other) =>
        (one.name ?? '').localeCompare(other.name ?? ''),
      );
    },

    /**
     * Restores the form when the traveller returns to it. The backup is cleared first, because `goToNextFlowStep`
     * refreshes the header and footer, which calls this method again.
     */
    $afterRefresh(): void {
      attempt('TripFinishScript', '$afterRefresh', () => {
        const { data, moduleCtrl } = this;
        if (!moduleCtrl.getTripFinishData()) return;
        moduleCtrl.setTripFinishData(null);
        if (this.isReturn) restoreFields(this.__getPage(), savedFormStates.get(data.checkOutData)?.fields ?? []);
        for (const _step of data.flow.flowElements.slice(1)) this.goToNextFlowStep();
      });
    },

    $viewReady(): void {
      attempt('TripFinishScript', '$viewReady', () => {
        const { flow } = this.data;
        this.setUIForFlow(flow.state);
        if (flow.state !== 'others') this.__updateLayout(flow.currentIndex);
        if (this.isReturn) this._getScrollArea().scrollTop = savedFormStates.get(this.data.checkOutData)?.position ?? 0;
        savedFormStates.delete(this.data.checkOutData);
        this.isReturn = false;
        this.moduleCtrl.tracePageView(createTrackingRecord('MOB_TripFinish'));
        this.moduleCtrl.raiseEvent('inSubtemplate.loaded');
      });
    },

    $displayReady(): void {
      kormex.appCtrl.slideInputs();
      kormex.appCtrl.animateTripCards();
    },

    onModuleEvent(event: ModuleEvent): void {
      attempt('TripFinishScript', 'onModuleEvent', () => {
        const { data, moduleCtrl } = this;
        if (event.name === 'tripFinish.backupData') {
          moduleCtrl.setTripFinishData(data);
          const fields = readFields(this.__getPage());
          savedFormStates.set(data.checkOutData, { fields, position: this._getScrollArea().scrollTop });
        } else if (event.name === 'tripFinish.saveData') {
          const [key, value] = event.keyData;
          vanto.utils.Json.setValue(data.checkOutData, key, value);
        } else if (event.name === 'tripFinish.clearData') {
          this._undoSubmissionChanges();
        }
      });
    },

    __getPage(): JQuery {
      return jQuery('#kormex-tripFinish');
    },

    /** Shows a step of the form, and updates the header and footer for it. */
    __updateLayout(stepIndex: number): void {
      const { flow, layout } = this.data;
      const { Json } = vanto.utils;
      const { elementName } = flow.flowElements[stepIndex];
      Json.setValue(layout.header, 'flowNumber', stepIndex + 1);
      Json.setValue(layout, 'footer', this._createFooter(stepIndex));
      Json.setValue(flow, 'state', elementName);
      this.setUIForFlow(elementName);
    },
    /**
     * Returns the state of the buttons in the footer. In the hotel step, the button for the next step stays disabled
     * until the hotel card enables it.
     */
    _createFooter(stepIndex: number): Layout['footer'] {
      const { dataModel, flow, label } = this.data;
      const last = flow.flowElements.length - 1;
      const getStepLabel = (index: number): string => {
        const step = flow.flowElements[index];
        return step ? label.flowNavigation[step.elementName] : '';
      };
      const isHotelIncomplete = flow.flowElements[stepIndex].elementName === 'hotel' && dataModel.enableRight !== true;
      return {
        leftArrowState: stepIndex === 0 ? 'disabled' : '',
        leftArrowDisplayState: stepIndex === 0 ? 'none' : 'block',
        leftArrowLabelText: getStepLabel(stepIndex - 1),
        confirmState: stepIndex < last ? 'disabled' : '',
        confirmDisplayState: stepIndex < last ? 'none' : 'block',
        rightArrowState: stepIndex === last || isHotelIncomplete ? 'disabled' : '',
        rightArrowDisplayState: stepIndex === last ? 'none' : 'block',
        rightArrowLabelText: getStepLabel(stepIndex + 1),
      };
    },

    setUIForFlow(step: TripFinishStep): void {
      jQuery('#airPage, #railPage, #hotelPage, #othersPage').hide();
      jQuery(`#${step}Page`).show();
    },

    _isButtonDisabled(containerId: string): boolean {
      return jQuery(`#${containerId} button`).hasClass('disabled');
    },

    _showStep(index: number): void {
      this.data.flow.currentIndex = index;
      this.__updateLayout(index);
      this._getScrollArea().scrollTop = 0;
      this._refreshScrollAreaAfter(renderDelay);
    },

    _getScrollArea(): HTMLElement {
      return document.getElementById('finishWrapper') as HTMLElement;
    },
    _refreshScrollAreaAfter(time: number): void {
      this.$wait(time, () => this.moduleCtrl.raiseEvent('refresh.Iscroller'));
    },

    goToNextFlowStep(): void {
      if (this._isButtonDisabled('rightArrow')) return;
      attempt('TripFinishScript', 'goToNextFlowStep', () => {
        const { currentIndex, flowElements } = this.data.flow;
        this._saveSelectedAirPayment();
        this._refreshScrollAreaAfter(messageDelay);
        if (currentIndex >= flowElements.length - 1) return;
        if (this._checkStep(flowElements[currentIndex].elementName)) this._showStep(currentIndex + 1);
        else this._scrollToFirstError();
      });
    },

    /**
     * Scrolls to the first error message. If none is visible, the error may be in a collapsed card, so all cards are
     * expanded and the step is checked again.
     */
    _scrollToFirstError(): void {
      const page = this.__getPage();
      const collapsedCards = this.cardConfigs.filter(({ cardCollapsed }) => cardCollapsed);
      if (!findFirstError(page) && collapsedCards.length) {
        const fields = readFields(page);
        for (const config of collapsedCards) vanto.utils.Json.setValue(config, 'cardCollapsed', false);
        restoreFields(page, fields);
        const { currentIndex, flowElements } = this.data.flow;
        this._checkStep(flowElements[currentIndex].elementName);
      }
      findFirstError(page)?.scrollIntoView({ block: 'center' });
    },

    /** Removes the error message of a field that the traveller is correcting. */
    clearFieldError({ target }: vanto.templates.DomEventWrapper): void {
      const field = findField(this.__getPage(), String(target?.getProperty('id')));
      // A date consists of several lists, such as day and month. Remove the error messages of all of them.
      for (const part of field.parent().children('[validators]').get()) jQuery(part).removeError();
      field.closest('.selectError, .inputError').removeClass('selectError inputError');
    },

    _checkStep(step: TripFinishStep): boolean {
      if (step === 'air') return this.__checkAirPageValues();
      if (step === 'rail') return this.__checkRailPageValues();
      if (step === 'hotel') return this.__saveAndCheckHotelPageValues();
      return this.__checkOthersPageValues();
    },

    /** Returns to the previous step, even if the current step has errors. */
    goToPreviousFlowStep(): void {
      if (this._isButtonDisabled('leftArrow')) return;
      attempt('TripFinishScript', 'goToPreviousFlowStep', () => {
        const { currentIndex, flowElements } = this.data.flow;
        if (currentIndex === 0) return;
        const { elementName } = flowElements[currentIndex];
        if (elementName === 'hotel') this.__saveAndCheckHotelPageValues();
        if (elementName === 'others') this.__saveOthersPageValues();
        // A failed booking may have left a backup of the form. Clear it, because restoring it would move the form to
        // the last step again.
        this.moduleCtrl.setTripFinishData(null);
        this._showStep(currentIndex - 1);
      });
    },
  },
});
