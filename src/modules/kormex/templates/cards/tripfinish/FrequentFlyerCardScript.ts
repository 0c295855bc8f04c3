import { stop } from '#kormex/js/page/taps';
import { joinParts } from '#kormex/js/shared/joinWords';
import { listAirlines } from '#kormex/js/trips/planBounds';
import type { FrequentFlyerProgramme } from '#kormex/records/booking/AirDeliveryOffer';
import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';
import type { Company } from '#kormex/records/search/Company';
import type { FieldRow } from '#kormex/templates/lib/FieldRow';
import { listProgrammes } from './listProgrammes';

const formatProgramme = ({ name, value }: FrequentFlyerProgramme): string => joinParts(' - ', name, value);

/**
 * For each airline of the trip, shows the frequent-flyer programme in which the traveller is a member. If there is
 * none, the traveller can select another programme.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.FrequentFlyerCardScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    data: TripFinishCardData;
    /** The airlines of the trip without duplicates, in the order of the trip. */
    airlines: Company[];
  },
  $prototype: {
    $dataReady(): void {
      this.$ExpendableCardLayoutScript.$dataReady.call(this);
      const companies = listAirlines(this.moduleCtrl.getSummaryData());
      this.airlines = companies.filter(({ code }, index) => companies.findIndex((one) => one.code === code) === index);
      const codes = this.airlines.map(({ code }) => code);
      vanto.utils.Json.setValue(this.data.checkOutData, 'airLineCodeList', codes);
    },

    /** Returns the airline's frequent-flyer programme if the traveller is a member of it. */
    _findJoinedProgramme({ code, name }: Company): FrequentFlyerProgramme | undefined {
      return listProgrammes(this.data.dataModel).find(
        (programme) => programme.airLineCode === code && (programme.name || '') === (name || ''),
      );
    },
    getJoinedProgrammeTexts(): string[] {
      return this.airlines.flatMap((airline) => {
        const programme = this._findJoinedProgramme(airline);
        return programme ? formatProgramme(programme) : [];
      });
    },

    /**
     * Creates a selection list for each airline whose programme the traveller hasn't joined. The list offers the
     * programmes that the traveller has joined, since the flights can be credited to one of them.
     */
    createProgrammeRows(): FieldRow[] {
      if (!listProgrammes(this.data.dataModel).length) return [];
      const selectedProgrammes = this.data.checkOutData.frequentFlyerAssociationList ?? [];
      return this.airlines.flatMap((airline, index) => {
        if (this._findJoinedProgramme(airline)) return [];
        const programmes = (this.data.dataModel.frequentFlyer ?? []).flatMap((programme, programmeIndex) =>
          programme
            ? {
                code: [programme.airLineCode, programmeIndex + 1, airline.code].join('|'),
                name: formatProgramme(programme),
              }
            : [],
        );
        const field = {
          id: `FF_Association${index}`,
          value: selectedProgrammes[index],
          options: [{ code: '', name: this.moduleRes.res.filter.label.None }, ...programmes],
          onChange: this.setFFN,
          argument: index,
        };
        return { label: airline.name || airline.code, fields: [field] };
      });
    },
    setFFN(event: vanto.templates.DomEventWrapper, index: number): void {
      stop(event);
      const { checkOutData } = this.data;
      const selectedProgrammes = [...(checkOutData.frequentFlyerAssociationList ?? [])];
      selectedProgrammes[index] = event.target?.getValue() ?? '';
      vanto.utils.Json.setValue(checkOutData, 'frequentFlyerAssociationList', selectedProgrammes);
    },
  },
});
