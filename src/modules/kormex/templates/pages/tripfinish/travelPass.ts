import { joinWords } from '#kormex/js/shared/joinWords';
import { hadFlightsBeforeChange } from '#kormex/js/trips/hadFlightsBeforeChange';
import type { PassCard } from '#kormex/records/booking/AirPaymentOffer';
import { defineMembers } from '#vanto/global/defineMembers';
import { findOnlyPass } from '../../cards/tripfinish/findOnlyPass';
import type { PassCardData } from './cards';

interface Form extends modules.kormex.templates.pages.tripfinish.TripFinishScript {}

/** Handles travel passes, with which travellers can pay for flights. */
export const travelPass = defineMembers<Form>()({
  getUseTPC(): boolean {
    const { checkOutData, dataModel } = this.data;
    const { useTpcByDefault, useMEPByDefault } = dataModel.specialProgram ?? {};
    return checkOutData.useTravelPass === true || !!useTpcByDefault || !!useMEPByDefault;
  },

  /** Whether a travel pass is required, because some of the fares can't be paid for in any other way. */
  _needsTravelPass(): boolean {
    return this.__isOnlyTpc() || this._getPassFareFlags().includes(true) || !this.isMOPMODContentRequired();
  },
  hasPassCard(): boolean {
    return this.getUseTPC() || !this.isMOPMODContentRequired();
  },

  isThereOnePassCard(): boolean {
    return !!findOnlyPass(this.data.dataModel.specialProgram);
  },

  /** Returns the name of the travel pass if there is only one, and marks it as used in `checkOutData`. */
  getDefaultPassCardLabel(): string {
    const { checkOutData, dataModel } = this.data;
    const pass = findOnlyPass(dataModel.specialProgram);
    if (!pass) return '';
    checkOutData.useTravelPass = true;
    return this._formatPassName(pass);
  },
  _formatPassName(pass: PassCard): string {
    const { PassCardPersonal, PassCardCorporate, PassCardEPassCorporate } = this.data.label.TPC;
    const isEPass = this.data.dataModel.specialProgram?.listMEPCard?.includes(pass);
    const name = pass.type === 'PTP' ? PassCardPersonal : PassCardCorporate;
    return joinWords(isEPass ? PassCardEPassCorporate : name, pass.number);
  },

  /**
   * Returns the data for the card with the travel passes. The same record is used again when the traveller returns to
   * the page, so that the switch on the card keeps its state.
   */
  createPassCardData(): PassCardData | undefined {
    const { data } = this;
    const { specialProgram } = data.dataModel;
    if (!specialProgram) return undefined;
    this.getDefaultPassCardLabel();
    const { listTPCCard, listMEPCard } = specialProgram;
    const multiPassCard = !this.isThereOnePassCard();
    const passes = multiPassCard && this._needsTravelPass() ? [...(listTPCCard ?? []), ...(listMEPCard ?? [])] : [];
    data.passCard ??= {
      multiPassCard,
      specialProgram,
      options: passes.map((pass) => ({ code: pass.id, name: this._formatPassName(pass) })),
      label: data.label,
      config: { cardTitle: data.label.Headers.PassCard, cardCollapsed: false },
    };
    return data.passCard;
  },

  /** Whether the travel pass is switched on, or undefined if the card has no switch. */
  _isPassSwitchOn(): boolean | undefined {
    const { passCard } = this.data;
    if (!passCard || passCard.multiPassCard || passCard.specialProgram.readOnlyTPC) return undefined;
    return passCard.switchVal === 1;
  },

  /** Returns, for each flight of the trip plan, whether it has a travel-pass fare. */
  _getPassFareFlags(): boolean[] {
    return (this.moduleCtrl.getPriceList() ?? [])
      .filter(({ recommendation }) => recommendation.productType === 'AIR')
      .map(({ price }) => price.listSpecialProgram?.[0]?.code === 'TPC');
  },

  /** Whether all flights can be paid for with a travel pass. */
  __isOnlyTpc(): boolean {
    if (hadFlightsBeforeChange(this.moduleCtrl) && !isEmpty(this._getSummaryJson().SPECIAL_PROGRAM_TPC)) return true;
    const flights = this._getPassFareFlags();
    return flights.length > 0 && flights.every(Boolean);
  },

  /** Whether a travel pass pays for some flights but not for all. Also stores the result in `checkOutData`. */
  __isMixedTpcAndAir(): boolean {
    const isMixed = !this.__isOnlyTpc() && this._getPassFareFlags().includes(true);
    this.data.checkOutData.mixedTpcAndAir = isMixed ? 1 : 2;
    return isMixed;
  },

  __saveTravelPassOptions(): void {
    const { checkOutData, dataModel, passCard } = this.data;
    if (!dataModel.specialProgram) return;
    checkOutData.useTravelPass = !!passCard?.selectedId || (this._isPassSwitchOn() ?? checkOutData.useTravelPass);
    const id = passCard?.selectedId ?? findOnlyPass(dataModel.specialProgram)?.id;
    checkOutData.travelPassSelected = (checkOutData.useTravelPass && id) || '';
  },
});
