import { stop, type TapEvent } from '#kormex/js/page/taps';
import { attempt } from '#kormex/js/shared/attempt';
import type { AirDelivery, AirDeliveryOffer, NamedFlight } from '#kormex/records/booking/AirDeliveryOffer';
import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';
import { type FieldRow, required } from '#kormex/templates/lib/FieldRow';
import { type DocumentChoices, documents, type Section } from './documents';
import { isWithoutTicket } from './isWithoutTicket';
import { railDelivery } from './railDelivery';
import { railDocuments } from './railDocuments';

/** The switch that offers each way to get the tickets, in the order of the list. */
const airDeliveries: [AirDelivery, keyof AirDeliveryOffer][] = [
  ['ACC', 'as_per_agreement_mod'],
  ['PICK', 'pickup'],
  ['ARPT', 'pickup_airport'],
  ['MAIL', 'deliver_to'],
  ['ETCKT', 'e_ticket'],
  ['TKTLS', 'ticketLess'],
];

/** How the tickets reach the traveller, and who they are. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.MODCardScript',
  $dependencies: ['vanto.utils.Date', 'vanto.utils.Json'],
  $fields: {} as { data: TripFinishCardData<'air' | 'rail'> & DocumentChoices },
  $prototype: {
    $dataReady(): void {
      attempt('MODScript', '$dataReady', () => {
        this.$ExpendableCardLayoutScript.$dataReady.call(this);
        const { checkOutData, dataModel } = this.data;
        checkOutData.railMod ??= {};
        if (dataModel.travellerList?.[0]?.dob) checkOutData.rtklDOB = dataModel.travellerList[0].dob;
        this._takeDefaults();
        this.setPassportData(dataModel.passports);
      });
    },

    /** The site's choice counts once: after that the traveller's own stays. */
    _takeDefaults(): void {
      const { checkOutData, dataModel, type } = this.data;
      const { selected_air_mod, selected_air_mod_2, selected_rail_mod, tripType } = dataModel;
      if (selected_air_mod && tripType.isAir) {
        checkOutData.airMOD = selected_air_mod;
        if (selected_air_mod_2) checkOutData.airMOD2 = selected_air_mod_2;
        dataModel.selected_air_mod = null;
      }
      if (selected_rail_mod && tripType.isRail && type === 'rail') {
        checkOutData.railMOD = this.findCode(dataModel.rail_mod ?? [], selected_rail_mod);
        dataModel.selected_rail_mod = null;
      }
    },

    hasAirContent(): boolean {
      const { dataModel, type } = this.data;
      return type === 'air' && (dataModel.tripType.isAir || isWithoutTicket(dataModel));
    },
    hasRailContent(): boolean {
      const { dataModel, type } = this.data;
      return type === 'rail' && dataModel.tripType.isRail && !isEmpty(dataModel.rail_mod);
    },

    getAirMOD(index: Section): AirDelivery | undefined {
      const { airMOD, airMOD2 } = this.data.checkOutData;
      return index === '1' ? airMOD : airMOD2;
    },

    /** Each way's own delivery is the site's choice. */
    describeAirDelivery(index: Section): FieldRow {
      const { checkOutData, dataModel, label } = this.data;
      const offered = airDeliveries.filter(([code, isOffered]) => {
        const isPossible = code !== 'ETCKT' || dataModel.tripType.isAir || !isWithoutTicket(dataModel);
        return dataModel[isOffered] && isPossible && this.shouldAirMODTypeBeDisplayed(code, index);
      });
      const field = {
        id: `airMODSelect${index}`,
        title: label.Headers.MOD,
        value: this.getAirMOD(index),
        prompt: label.EmptySelection,
        options: offered.map(([code]) => ({ code, name: label.airMOD[code].label })),
        checks: required,
        isFixed: !!checkOutData.airMOD2,
        onChange: this.setAirMOD,
        argument: index,
      };
      return { fields: [field], isReadOnly: field.isFixed };
    },
    shouldAirMODTypeBeDisplayed(code: AirDelivery, index: Section): boolean {
      const chosen = this.getAirMOD(index);
      return !chosen || !this.data.dataModel.readonly_air_mod || chosen === code;
    },

    setAirMOD(event: vanto.templates.DomEventWrapper, index: Section): void {
      stop(event);
      const code = event.target?.getValue() as AirDelivery;
      vanto.utils.Json.setValue(this.data.checkOutData, index === '1' ? 'airMOD' : 'airMOD2', code);
      this._measureAgain();
    },

    listFlights(index: Section): NamedFlight[] {
      const { outboundSegments, inboundSegments } = this.data.dataModel;
      return (index === '1' ? outboundSegments : inboundSegments) ?? [];
    },

    hideSectionInfo(_event: TapEvent, index: Section): void {
      jQuery(`#infButtonForSegment${index}`).toggle();
      this.moduleCtrl.raiseEvent('refresh.Iscroller');
    },
    hidePhoneFormattingInfo(): void {
      jQuery('#infButton').toggle();
      this.moduleCtrl.raiseEvent('refresh.Iscroller');
    },

    ...documents,
    ...railDelivery,
    ...railDocuments,
  },
});
