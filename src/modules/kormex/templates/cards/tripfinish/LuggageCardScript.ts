import { listFlightBounds } from '#kormex/js/trips/planBounds';
import type { Amount } from '#kormex/records/Amount';
import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';
import type { LuggageOption } from '#kormex/records/booking/WebfareOffer';
import type { FieldRow } from '#kormex/templates/lib/FieldRow';

/** The bags that can be added to the outbound or the return. Some of them may be for the whole trip. */
interface LuggageBound {
  location: string;
  airlinesStatus: boolean;
  luggageList: LuggageOption[];
}

/** Compares two indexes as strings, since the booking site may send an index as a string. */
const isSameIndex = (index: Amount | undefined, position: number): boolean => String(index) === String(position);

/** Lets the traveller select bags for low-cost flights, separately for the outbound and the return. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.LuggageCardScript',
  $fields: {} as { data: TripFinishCardData<'others'>; luggageDetails: LuggageBound[] },
  $prototype: {
    $dataReady(): void {
      this.$ExpendableCardLayoutScript.$dataReady.call(this);
      const flights = listFlightBounds(this.moduleCtrl.getSummaryData(), true);
      this.luggageDetails = this._createLuggageBounds(
        flights.map(({ segments }) => {
          const [{ origin }] = segments;
          return [origin, ...segments.map(({ destination }) => destination)].map(({ cityCode }) => cityCode).join('-');
        }),
      );
    },

    /**
     * Returns the bags for each bound (outbound or return). The booking site sends either one list per bound or a
     * single list for all. Several lists are ignored unless there is exactly one for each bound.
     */
    _createLuggageBounds(routes: string[]): LuggageBound[] {
      const luggageOffers = this.data.dataModel.listWebfareluggages ?? [];
      if (luggageOffers.length > 1 && luggageOffers.length !== routes.length) return [];
      return routes.map((route, position) => {
        if (luggageOffers.length > 1) {
          const boundOffer = luggageOffers[position];
          const luggageList = (isSameIndex(boundOffer?.boundIndex, position) && boundOffer?.list_luggages) || [];
          return { location: route, airlinesStatus: true, luggageList };
        }
        const [boundOffer] = luggageOffers;
        const isForWholeTrip = ({ boundType }: LuggageOption): boolean =>
          boundType === 'ITI' && isSameIndex(boundOffer?.boundIndex, position);
        const luggageList = (boundOffer?.list_luggages ?? []).filter(
          (bag) => isSameIndex(bag.boundId, position) || isForWholeTrip(bag),
        );
        const lastBag = luggageList.at(-1);
        return {
          location: lastBag && isForWholeTrip(lastBag) ? routes.join(' ') : route,
          airlinesStatus: luggageList.some(isForWholeTrip),
          luggageList,
        };
      });
    },

    createLuggageRows(): FieldRow[] {
      const { checkOutData, label } = this.data;
      return this.luggageDetails.flatMap(({ location, luggageList }, position) => {
        if (luggageList.length === 0) return [];
        const bagOptions = luggageList.map(({ luggageCode, luggageName }) => ({
          code: luggageCode,
          name: this.getLuggageName(luggageName),
        }));
        const field = {
          id: `webfareLuggage${position}`,
          value: checkOutData.webfareLuggage?.[position]?.luggageCode,
          options: [{ code: '', name: '' }, ...bagOptions],
          onChange: this.webfareLuggageSelection,
          argument: position,
        };
        return { label: `${label.BagsOptions} ${location}`, isStacked: true, fields: [field] };
      });
    },
    /** Shortens the name of a bag: "1 (1 bag, 20 kg: 35.00 EUR total)" becomes "1 bag, 20 kg: 35.00 EUR". */
    getLuggageName(text: string): string {
      return text.slice(3, -1).replace(' total', '');
    },

    webfareLuggageSelection({ target }: vanto.templates.DomEventWrapper, position: number): void {
      const { checkOutData } = this.data;
      const luggageCode = target?.getValue();
      const { airlinesStatus } = this.luggageDetails[position];
      checkOutData.webfareLuggage ??= [];
      checkOutData.webfareLuggage[position] = luggageCode
        ? { boundIndex: position, luggageCode, airlinesStatus }
        : null;
    },
  },
});
