import { changesBookedFlights } from '#kormex/js/trips/changesBookedFlights';
import { members } from '#vanto/global/members';
import { findOnlyPass } from '../../cards/tripfinish/findOnlyPass';
import type { PassCardData } from './cards';

interface Form extends modules.kormex.templates.pages.tripfinish.TripFinishScript {}

/** Travel passes, which pay for flights in place of a means of payment. */
export const travelPass = members<Form>()({
  getUseTPC(): boolean {
    const { checkOutData, dataModel } = this.data;
    const { useTpcByDefault, useMEPByDefault } = dataModel.specialProgram ?? {};
    return checkOutData.useTravelPass === true || !!useTpcByDefault || !!useMEPByDefault;
  },

  isThereOnePassCard(): boolean {
    return !!findOnlyPass(this.data.dataModel.specialProgram);
  },

  /** Names the only pass, which is then used. */
  getDefaultPassCardLabel(): string {
    const { checkOutData, dataModel, label } = this.data;
    const { specialProgram } = dataModel;
    const { PassCardPersonal, PassCardCorporate, PassCardEPassCorporate } = label.TPC;
    const pass = findOnlyPass(specialProgram);
    if (!pass) return '';
    checkOutData.useTravelPass = true;
    if (specialProgram?.listMEPCard?.includes(pass)) return `${PassCardEPassCorporate} ${pass.number}`;
    return `${pass.type === 'PTP' ? PassCardPersonal : PassCardCorporate} ${pass.number}`;
  },

  /** The record outlives the page, so that the switch stands as it did when the traveller comes back. */
  describePassCard(): PassCardData | undefined {
    const { data } = this;
    const { specialProgram } = data.dataModel;
    if (!specialProgram) return undefined;
    this.getDefaultPassCardLabel();
    data.passCard ??= {
      multiPassCard: !this.isThereOnePassCard(),
      specialProgram,
      label: data.label,
      config: { cardTitle: data.label.Headers.PassCard, cardCollapsed: false },
    };
    return data.passCard;
  },

  /** Nothing when the card has no switch. */
  _isPassSwitchOn(): boolean | undefined {
    const { passCard } = this.data;
    if (!passCard || passCard.multiPassCard || passCard.specialProgram.readOnlyTPC) return undefined;
    return passCard.switchVal === 1;
  },

  /** For each flight of the plan, whether it has a travel-pass fare. */
  _listPassFares(): boolean[] {
    return (this.moduleCtrl.getPriceList() ?? [])
      .filter(({ recommendation }) => recommendation.productType === 'AIR')
      .map(({ price }) => price.listSpecialProgram?.[0]?.code === 'TPC');
  },

  /** The flights can be paid by travel pass alone. */
  __isOnlyTpc(): boolean {
    if (changesBookedFlights(this.moduleCtrl) && !isUndefined(this._readSummary().SPECIAL_PROGRAM_TPC)) return true;
    const flights = this._listPassFares();
    return flights.length > 0 && flights.every(Boolean);
  },

  /** One way is paid by travel pass, the other is not. */
  __isMixedTpcAndAir(): boolean {
    const isMixed = !this.__isOnlyTpc() && this._listPassFares().includes(true);
    this.data.checkOutData.mixedTpcAndAir = isMixed ? 1 : 2;
    return isMixed;
  },

  __saveTravelPassOptions(): void {
    const { checkOutData, dataModel } = this.data;
    if (!dataModel.specialProgram) return;
    checkOutData.useTravelPass = this._isPassSwitchOn() ?? checkOutData.useTravelPass;
    const pass = findOnlyPass(dataModel.specialProgram);
    checkOutData.travelPassSelected = (checkOutData.useTravelPass && pass?.id) || '';
  },
});
