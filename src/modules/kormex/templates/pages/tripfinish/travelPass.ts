import { changesBookedFlights } from '#kormex/js/trips/changesBookedFlights';
import { members } from '#vanto/global/members';
import { findOnlyPass } from '../../cards/tripfinish/findOnlyPass';
import type { PassCardData } from './cards';

interface Form extends modules.kormex.templates.pages.tripfinish.TripFinishScript {}

/** A chosen price, as far as it tells of travel passes; not every result has them. */
interface PricedBound {
  recommendation?: { productType: string };
  price?: { listSpecialProgram?: { code: string }[] | null };
}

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

  _listPrices(): PricedBound[] {
    return (this.moduleCtrl.getPriceList() ?? []) as PricedBound[];
  },
  /** How many travel-pass programmes the chosen prices have. */
  _countPassProgrammes(): number {
    return this._listPrices()
      .map(({ price }) => price?.listSpecialProgram ?? [])
      .filter(([first]) => first?.code === 'TPC')
      .reduce((sum, { length }) => sum + length, 0);
  },

  /** The flights can be paid by travel pass alone. */
  __isOnlyTpc(): boolean {
    const { moduleCtrl } = this;
    if (changesBookedFlights(moduleCtrl) && !isUndefined(this._readSummary().SPECIAL_PROGRAM_TPC)) return true;
    if (moduleCtrl.getSiteParameters()?.SITE_ACTIVATE_OSS !== true || moduleCtrl.isClassicSearchActive()) return false;
    const flights = this._listPrices().filter(({ recommendation }) => recommendation?.productType === 'AIR');
    return !!moduleCtrl.getPriceList() && flights.length === this._countPassProgrammes();
  },

  /** One way is paid by travel pass, the other is not. */
  __isMixedTpcAndAir(): boolean {
    const isMixed = !this.__isOnlyTpc() && this._countPassProgrammes() % 2 === 1;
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
