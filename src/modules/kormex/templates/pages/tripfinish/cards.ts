/*
 * Decides from the trip data, the site settings and the summary of the trip which cards appear in
 * the checkout form, and builds the data for several of them. `TripFinishScript` spreads these
 * members into its prototype, so `this` is the whole form, including `data`, `moduleCtrl` and
 * `cardConfigs`. The checks of the form steps call the same conditions, so a change here affects
 * both what is shown and what is validated.
 */
import type { TripFinishCardData, TripFinishStep } from '#kormex/records/booking/TripFinishCardData';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { SummaryJson } from '#kormex/records/tripPlan/SummaryJson';
import { defineMembers } from '#vanto/global/defineMembers';
import { isWithoutTicket } from '../../cards/tripfinish/isWithoutTicket';
import { listAirDeliveries } from '../../cards/tripfinish/listAirDeliveries';
import { listProgrammes } from '../../cards/tripfinish/listProgrammes';

interface Form extends modules.kormex.templates.pages.tripfinish.TripFinishScript {}

type Cards = typeof modules.kormex.templates.cards.tripfinish;
/**
 * Takes the type of the `data` field from a card's script, so that the objects built below must
 * match what the card expects.
 */
type DataOf<Script extends keyof Cards> = InstanceType<Cards[Script]> extends { data: infer Data } ? Data : never;

export type PassCardData = DataOf<'TravelPassCardScript'>;

type PaymentFlag = 'BOOL_DISPLAY_AIR_MOP' | 'BOOL_DISPLAY_RAIL_MOP' | 'BOOL_DISPLAY_WEBFARE_MOP';

/** Determines which cards the checkout form shows for the trip, and provides their data. */
export const cards = defineMembers<Form>()({
  createCardData<Step extends TripFinishStep>(type: Step, cardTitle: string): TripFinishCardData<Step> {
    const { checkOutData, dataModel, label } = this.data;
    const config = { cardTitle, cardCollapsed: false };
    // The same object goes into the list and into the card's data. `_scrollToFirstError` expands
    // collapsed cards through this list, which would have no effect on the card if it held a copy.
    this.cardConfigs.push(config);
    return { type, dataModel, label, checkOutData, config };
  },

  /**
   * Whether there is something to pay for. If a booked trip is being changed, its flights or trains may already be paid
   * for.
   */
  _isPaymentNeeded(flag: PaymentFlag): boolean {
    // Only an explicit `false` in the summary switches the payment off. A missing flag, or a
    // missing summary, means that payment is needed.
    return !this.moduleCtrl.getSummaryToPnr() || this._getSummaryJson()[flag] !== false;
  },
  _getSummaryJson(): SummaryJson {
    return this.moduleCtrl.getSummaryData()?.json ?? {};
  },

  /** Whether all flights are low-cost flights. */
  isPureWebfare(): boolean {
    const { AIR, WEB_FARE } = this._getSummaryJson();
    return !isEmpty(WEB_FARE) && isEmpty(AIR);
  },

  /** Whether the traveller has to select a means of payment and a ticket delivery. A travel pass can replace both. */
  isMOPMODContentRequired(): boolean {
    // `maskModMop` hides the payment and delivery for flights. Without a special program, both are
    // required.
    return !this.data.dataModel.specialProgram?.maskModMop;
  },

  /**
   * Whether there is a means of payment to show. If the site doesn't offer any to select from, it may have selected one
   * itself.
   */
  _hasPaymentMethod(product: 'air' | 'rail' | 'webfare'): boolean {
    const { checkOutData, dataModel } = this.data;
    const { as_per_agreement_mop, call_me, cc, invoicing_corp, rail_mop, userCC, webfareCC } = dataModel;
    const paymentOptions = {
      air: as_per_agreement_mop || call_me || invoicing_corp || cc,
      rail: !isEmpty(rail_mop),
      webfare: !isEmpty(webfareCC) || !isEmpty(userCC) || dataModel.readonly_webfare_mop === false,
    };
    // The product is part of the property names: 'air' reads `selected_air_mop` and `airMOP`. A
    // payment that is already stored in `checkOutData` is enough to keep the card visible.
    return !!(paymentOptions[product] || dataModel[`selected_${product}_mop`] || checkOutData[`${product}MOP`]);
  },

  hasAirPayment(): boolean {
    const { display_air_mop, tripType } = this.data.dataModel;
    // Low-cost flights alone also count here. If `BOOL_DISPLAY_AIR_MOP` is false, but `WEB_FARE`
    // is filled and `AIR` is empty, a payment is still needed.
    const isPaymentNeeded = this._isPaymentNeeded('BOOL_DISPLAY_AIR_MOP') || this.isPureWebfare();
    const isPaymentRequired = !!display_air_mop && this.isMOPMODContentRequired() && isPaymentNeeded;
    // Without regular flights, this card offers the payment for the low-cost flights.
    // `hasWebfarePayment` therefore requires both kinds of flights, so that the second card only
    // appears next to the first.
    return isPaymentRequired && this._hasPaymentMethod(tripType.isAir ? 'air' : 'webfare');
  },
  getHeaderName(): string {
    const { isAir, isLowCost } = this.data.dataModel.tripType;
    const { MODAirline, MOP } = this.data.label.Headers;
    if (isAir && isLowCost) return MODAirline;
    return isAir || isLowCost ? MOP : '';
  },
  hasWebfarePayment(): boolean {
    const { isAir, isLowCost } = this.data.dataModel.tripType;
    const isPaymentRequired =
      isAir && isLowCost && this.isMOPMODContentRequired() && this._isPaymentNeeded('BOOL_DISPLAY_WEBFARE_MOP');
    return isPaymentRequired && this._hasPaymentMethod('webfare');
  },
  hasAirDelivery(): boolean {
    const { dataModel } = this.data;
    const hasDeliveryOptions = dataModel.tripType.isAir && !isEmpty(dataModel.list_air_mod);
    // A ticketless trip doesn't need entries in `list_air_mod`, but `listAirDeliveries` must still
    // return at least one delivery.
    const isDeliveryRequired = (hasDeliveryOptions || isWithoutTicket(dataModel)) && this.isMOPMODContentRequired();
    return isDeliveryRequired && listAirDeliveries(dataModel).length > 0;
  },
  hasFrequentFlyerProgramme(): boolean {
    const { dataModel } = this.data;
    const hasProgramme = listProgrammes(dataModel).length > 0;
    return this._isSiteSettingOn('SITE_USE_FREQFLY_SHARING') && hasProgramme && dataModel.tripType.isAir;
  },
  _isSiteSettingOn(name: keyof SiteParameters): boolean {
    // Only the boolean `true` counts as on. Settings with text values, such as 'YES', must be
    // compared separately, as in `createTripNameCardData`.
    return this.moduleCtrl.getSiteParameters()?.[name] === true;
  },

  hasRailPayment(): boolean {
    const { display_rail_mop } = this.data.dataModel;
    // `maskModMop` isn't considered here, so it doesn't hide the payment for trains.
    return !!display_rail_mop && this._isPaymentNeeded('BOOL_DISPLAY_RAIL_MOP') && this._hasPaymentMethod('rail');
  },

  createHotelCardData(): DataOf<'HotelMOPCardScript'> {
    const card = this.createCardData('hotel', this.data.label.Headers.MOP);
    return { ...card, flowElements: this.data.flow.flowElements };
  },

  /**
   * Returns the data for the card with the trip name and the description of the trip reason. Both are filled in if they
   * are already known.
   */
  createTripNameCardData(): DataOf<'TripNameCardScript'> {
    const { checkOutData, dataModel } = this.data;
    const { SITE_DISPLAY_TRPREAS, SITE_MANDATORY_TRPREAS } = this.moduleCtrl.getSiteParameters() ?? {};
    // Details of the trip reason take precedence over the values in `checkOutData`, and empty
    // texts are skipped too. The name is read-only only if the reason has both a `detail` and a
    // `tripDetailDescription`. With just the latter, the name is filled in but can be edited.
    const reason = dataModel.trip?.tripReason;
    return {
      tripReason: reason?.value || reason?.name || '',
      tripName: reason?.tripDetailDescription || checkOutData.tripName || '',
      tripReasonDescription: reason?.detail || checkOutData.tripReasonDescription || '',
      tripNameReadOnly: !!(reason?.detail && reason.tripDetailDescription),
      isTripReasonDescriptionMandatory: SITE_MANDATORY_TRPREAS === 'YES',
      isTripReasonDescriptionEnabled: SITE_DISPLAY_TRPREAS === 'YES' || SITE_DISPLAY_TRPREAS === 'TRUE',
    };
  },

  hasSecurityData(): boolean {
    // Both flags are compared strictly, so the card stays hidden if either is missing from the
    // summary.
    const { BOOL_TSA_PANEL_DISP_1, BOOL_TSA_CHKBOX_DISP_1 } = this._getSummaryJson();
    return (
      BOOL_TSA_PANEL_DISP_1 === true &&
      BOOL_TSA_CHKBOX_DISP_1 === false &&
      this._isSiteSettingOn('SITE_TSA_FINISH_TRIP')
    );
  },

  createCustomFieldsCardData(cfType: 'CF' | 'providerCF'): DataOf<'CustomFieldsCardScript'> {
    const { CustomFields, MandatoryField, ProviderCustomFields } = this.data.label;
    const title = cfType === 'CF' ? CustomFields : ProviderCustomFields;
    return { ...this.createCardData('others', `${title} (*${MandatoryField})`), cfType };
  },

  hasLuggage(): boolean {
    // A list with only empty entries counts as no luggage: `[null, null]` gives false.
    return this._isSiteSettingOn('SITE_WF_NEW_LUGGAGE_FWK') && !!this.data.dataModel.listWebfareluggages?.some(Boolean);
  },
  hasWebfareOptions(): boolean {
    const { tripType, TLATicketless, webfareInfo } = this.data.dataModel;
    // The conversion to text treats the number 0 and the text '0' alike. A missing `maxBags` isn't
    // zero, so the check continues.
    if (!tripType.isLowCost || TLATicketless || !webfareInfo || String(webfareInfo.maxBags) === '0') return false;
    return !isEmpty(webfareInfo.slistBagProviders) || webfareInfo.prioBoardingSupported;
  },
});
