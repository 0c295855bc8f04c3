import { readLocalTime } from '#kormex/js/dates/readLocalTime';
import { hasBagPrices } from '#kormex/js/fares/enquiries';
import { formatRawPrice } from '#kormex/js/shared/prices';
import { listPlanBounds } from '#kormex/js/trips/planBounds';
import { findPricingSolutionId } from '#kormex/js/trips/pricingSolutions';
import { formatRoute, formatTripParts } from '#kormex/js/trips/tripParts';
import type { BoundItinerary } from '#kormex/records/tripPlan/BoundTrip';
import type { PlanElement } from '#kormex/records/tripPlan/SummaryJson';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';
import type { BagsData } from './BaggageCardScript';
import { getBookedBags } from './bookedBags';
import { deletePart } from './planChanges';
import { hasWebAndOtherFares } from './planPrices';
import type { PartData } from './SummaryPartScript';
import type { ElementCardData } from './SummaryTripProductElementScript';

type ProductType = 'AIR' | 'WEB_FARE' | 'RAIL';

interface ProductCardData extends PartData {
  /** The formatted price, or null if this card doesn't show one. */
  title: string | null;
  itinerary: BoundItinerary[];
  plan: TripPlan;
}

const formatBoundRoute = ({ itinerary: { origin, destination } }: BoundItinerary): string =>
  formatRoute(origin.cityName, destination.cityName);

const canBeDeleted = ({ PERMISSIONS }: PlanElement): boolean => !PERMISSIONS || PERMISSIONS.IS_CANCELLATION_ALLOWED;

/** Shows the flights or trains that are bought together, with their price. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.summaryConfirmation.SummaryTripProductScript',
  $fields: {} as { data: ProductCardData; type: ProductType },
  $prototype: {
    $dataReady(): void {
      const { itinerary, plan } = this.data;
      this.type = this.getDatatype(itinerary[itinerary.length - 1]);
      // The site numbers all flights of the trip plan consecutively. So the first flight on this card gets the number
      // after the last flight on the cards above.
      const bounds = listPlanBounds(plan);
      const previousRides = bounds.slice(0, bounds.indexOf(itinerary[0])).flatMap(({ segments }) => segments);
      kormex.segmentNumber = 1 + previousRides.filter(({ type }) => type !== 'RAIL').length;
    },

    getDatatype({ productType, webfare }: BoundItinerary): ProductType {
      return productType === 'AIR' && webfare ? 'WEB_FARE' : productType;
    },
    createElementCardData(bound: BoundItinerary): ElementCardData {
      const hasConditions = this.getDatatype(bound) === 'AIR' && !bound.ticketLessAccess;
      return {
        bound,
        solutionId: hasConditions ? findPricingSolutionId(this.data.plan, bound) : undefined,
        type: this.getDatatype(bound),
        title: formatBoundRoute(bound),
        iconShow: true,
        cardDate: true,
        dateToDisplay: readLocalTime(bound.segments[0].departureDate),
      };
    },

    /** Whether this card combines web fares, which are fares of low-cost carriers, with other air fares. */
    isMixedWebfare(): boolean {
      const { SITE_ACTIVATE_OSS, SITE_FORCE_SV_DEFAULT_FG } = this.moduleCtrl.getSiteParameters() ?? {};
      return SITE_ACTIVATE_OSS === true && SITE_FORCE_SV_DEFAULT_FG === true && hasWebAndOtherFares(this.moduleCtrl);
    },

    getPrices(): string[] {
      return [this.data.title ?? ''];
    },

    /**
     * Describes everything that is deleted together with this card: all trains, all flights, or only the flights with
     * the same type of fare.
     */
    describe(): string {
      const { type, moduleCtrl } = this;
      const kind = type === 'RAIL' ? 'RAIL' : 'AIR';
      const isFareTypeIgnored = !!moduleCtrl.getSummaryToPnr() || this.isMixedWebfare();
      const deletedBounds = listPlanBounds(this.data.plan).filter((bound) =>
        isFareTypeIgnored ? bound.productType === kind : this.getDatatype(bound) === type,
      );
      return formatTripParts(kind, deletedBounds.map(formatBoundRoute), this.moduleRes.res);
    },
    /**
     * Whether the flights or trains on this card can be deleted. If a booked trip is being changed, the booking site
     * decides this.
     */
    isDeleteIconVisibleForElement(): boolean {
      const { moduleCtrl, type } = this;
      if (!moduleCtrl.getSummaryToPnr()) return true;
      const { AIR, WEB_FARE, RAIL } = moduleCtrl.getSummaryData()?.json ?? {};
      if (type === 'RAIL') return !!RAIL?.length && RAIL.every(canBeDeleted);
      const [webFare] = WEB_FARE ?? [];
      const canDeleteWebFare = !webFare || webFare.PERMISSIONS?.IS_CANCELLATION_ALLOWED === true;
      return canDeleteWebFare && (AIR?.[0]?.LIST_ITINERARY ?? []).every(canBeDeleted);
    },
    deleteElement(): void {
      const isWholeAir = this.type !== 'RAIL' && this.isMixedWebfare();
      deletePart(this.moduleCtrl, { type: isWholeAir ? 'WHOLE_AIR' : this.type }, this.describe());
    },

    /**
     * Whether the traveller can add bags to the flights on this card. This isn't possible if there are bags already.
     */
    canAddBags(): boolean {
      const { itinerary } = this.data;
      const [{ webfare, ticketLessAccess }] = itinerary;
      const hasFlight = itinerary.some((bound) => this.getDatatype(bound) === 'AIR');
      return (
        hasFlight &&
        (webfare || !ticketLessAccess) &&
        hasBagPrices(this.moduleCtrl.getSiteParameters()) &&
        !this.getBagsData()
      );
    },
    onAdditionalBaggage(): void {
      if (this.type !== 'RAIL') this.moduleCtrl.onAdditionalBaggage({ type: this.type });
    },
    getBagsData(): BagsData | null {
      const { moduleCtrl, type } = this;
      if (type === 'RAIL') return null;
      const added = moduleCtrl.getBaggagePrice();
      if (!added) return getBookedBags(moduleCtrl);
      const [price] = moduleCtrl.getPriceSelection()?.baggagePriceList ?? [];
      return {
        title: formatRawPrice(price?.totalAmount, price?.currencyCode),
        bags: added.baggageInput?.BaggageList ?? [],
      };
    },

    __onDangerousGoodsClick(): void {
      jQuery('.overlay, #dangerousLayer').show();
    },
  },
});
