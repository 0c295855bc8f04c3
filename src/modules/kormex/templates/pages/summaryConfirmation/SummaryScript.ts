import { readLocalTime } from '#kormex/js/dates/readLocalTime';
import { listConditionCards } from '#kormex/js/fares/conditionCards';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { warnIfDemoMode } from '#kormex/js/page/warnIfDemoMode';
import { askBeforeDiscardingPlan } from '#kormex/js/page/yesNoQuestions';
import { attempt } from '#kormex/js/shared/attempt';
import { createTrackingRecord } from '#kormex/js/shared/createTrackingRecord';
import { formatPrice, formatTotal } from '#kormex/js/shared/prices';
import { canAddHotel, listEnabledProducts, type Product, startProductSearch } from '#kormex/js/trips/additions';
import { hadFlightsBeforeChange } from '#kormex/js/trips/hadFlightsBeforeChange';
import { listPlannedHotels } from '#kormex/js/trips/listPlannedHotels';
import { listPlanBounds, listTripBounds } from '#kormex/js/trips/planBounds';
import type { PurchaseConditionCardData } from '#kormex/records/fares/PurchaseConditionCardData';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import type { BagTotal } from '#kormex/records/tripPlan/BaggagePrice';
import type { BoundTrip } from '#kormex/records/tripPlan/BoundTrip';
import type { SummaryHotel } from '#kormex/records/tripPlan/SummaryHotel';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';
import { hidePurchaseConditions, refreshPurchaseConditions, showPurchaseConditions } from './conditions';
import { askBeforeCancellingChangedTrip } from './planChanges';
import {
  formatSelectedFlightsPrice,
  formatTripPrice,
  hasSpecialAndRegularFares,
  hasWebAndOtherFares,
} from './planPrices';

/** Whether a part of the trip plan contains flights or trains. The site may send parts that are empty. */
const hasRides = ({ boundItineraryList }: BoundTrip): boolean => !!boundItineraryList?.length;
const isAir = ({ boundItineraryList: [first] }: BoundTrip): boolean => first.productType === 'AIR';
const getDepartureTime = ({ boundItineraryList: [first] }: BoundTrip): number =>
  Date.parse(first.segments[0].departureDate);

type ChangedPlan = NonNullable<ModuleEvent<'summary.summaryDataLoaded'>['obj']>;

/** The trip plan page: shows what the traveller is about to book, and what it costs. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.summaryConfirmation.SummaryScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    /**
     * The trip plan that the page shows. Replacing `plan` refreshes the page. The plan is the controller's record and
     * not a copy, because later steps read the fields that this page adds to it.
     */
    shown: { plan: TripPlan };
    isAccepted: boolean;
    isWarningDisplayed?: boolean;
  },
  $prototype: {
    getScrollAreaId(): string {
      return 'summaryWrapper';
    },

    $dataReady(): void {
      const { moduleCtrl } = this;
      if (moduleCtrl.getSummaryToPnr()) kormex.appCtrl.firstClickFromPnr = false;
      const plan = this._getPlanToShow();
      this._setTripsToDisplay(plan, this._listTripsToShow(plan));
      this.shown = { plan };
      this.isAccepted = false;
      moduleCtrl.restoreFormAfterAddition();
    },
    $viewReady(): void {
      this.moduleCtrl.tracePageView(createTrackingRecord('MOB_Summary'));
    },
    $displayReady(): void {
      kormex.appCtrl.animateTripCards();
    },
    $afterRefresh(): void {
      this._warnAboutSncfConnections();
    },

    /**
     * If the trip plan combines flights with trains of the railway SNCF, warns that SNCF isn't liable for missed
     * connections. The warning is shown once, and not when the traveller returns from the terms of a hotel.
     */
    _warnAboutSncfConnections(): void {
      const { moduleCtrl } = this;
      const bounds = listPlanBounds(this.shown.plan);
      const types = new Set(bounds.map(({ productType }) => productType));
      const hasSncfTrain = bounds.some(({ segments }) => segments.some(({ company }) => company?.name === 'SNCF'));
      if (this.isWarningDisplayed || types.size < 2 || !hasSncfTrain) return;
      if (moduleCtrl.getPurcConditionFromSummary()) return;
      this.isWarningDisplayed = true;
      const localizedMessage = this.moduleRes.res.summary.label.sncfWarning;
      const messages = [{ localizedMessage, message: localizedMessage, code: '', type: 'W' }];
      if (localizedMessage) moduleCtrl.raiseEvent({ name: 'warning.display', messages });
    },

    /**
     * Returns the trip plan to show. If the current plan is empty, returns the plan to which flights or trains were
     * last added, if there is one.
     */
    _getPlanToShow(): TripPlan {
      const { moduleCtrl } = this;
      const plan = moduleCtrl.getSummaryData() ?? {};
      const isEmpty = !listTripBounds(plan.boundTrips).length && !plan.json?.HOTEL?.length;
      return (isEmpty && moduleCtrl.getAirSummaryData()) || plan;
    },
    /**
     * Returns the parts of the trip plan that contain flights or trains. If a subscriber or travel-pass fare is
     * combined with another fare, the second part can repeat a flight of the first part. The second part is then
     * omitted.
     */
    _listTripsToShow({ boundTrips }: TripPlan): BoundTrip[] {
      const trips = (boundTrips ?? []).filter(hasRides);
      const [first] = trips;
      const areFlightsRepeated = trips.length === 2 && first.boundItineraryList.length > 1 && trips.every(isAir);
      return areFlightsRepeated && hasSpecialAndRegularFares(this.moduleCtrl) ? [first] : trips;
    },
    _setTripsToDisplay(plan: TripPlan, trips: BoundTrip[]): void {
      plan.boundTripsToDisplay = this.isMixedWebfare() ? this._combineFlights(plan, trips) : trips;
    },
    /** Combines all flights into one part of the trip plan, which comes before the trains. */
    _combineFlights(plan: TripPlan, trips: BoundTrip[]): BoundTrip[] {
      const sortedTrips = [...trips].sort((one, other) => getDepartureTime(one) - getDepartureTime(other));
      const flights = sortedTrips.filter(isAir);
      plan.boundItineraryList = listTripBounds(flights);
      const prices = flights.flatMap((trip) => trip.prices ?? []);
      return [{ boundItineraryList: plan.boundItineraryList, prices }, ...sortedTrips.filter((trip) => !isAir(trip))];
    },

    isMixedWebfare(): boolean {
      const { moduleCtrl } = this;
      const { AIR, WEB_FARE } = moduleCtrl.getSummaryData()?.json ?? {};
      if (hadFlightsBeforeChange(moduleCtrl) && AIR?.length && WEB_FARE?.length) return true;
      return hasWebAndOtherFares(moduleCtrl);
    },

    listConditionCards(): PurchaseConditionCardData[] {
      return listConditionCards(this.moduleRes.res.purchaseCondition.label, 'Standard');
    },
    onCloseClick(event: TapEvent): void {
      stop(event);
      hidePurchaseConditions();
    },

    onModuleEvent(event: ModuleEvent): void {
      if (event.name === 'summary.showWarning') askBeforeDiscardingPlan(this.moduleCtrl);
      else if (event.name === 'summary.summaryDataLoaded' && event.obj) this._showChangedPlan(event.obj);
      else if (event.name === 'purchaseConditions.standardPurchaseConditionsError') hidePurchaseConditions();
      else if (event.name === 'purchaseConditions.miniRulesAvailable.loaded') {
        refreshPurchaseConditions();
        showPurchaseConditions();
      }
    },
    /**
     * Shows the trips that remain after a deletion. `data` is the new trip plan. If it is missing, the current plan is
     * kept.
     */
    _showChangedPlan({ data, boundTripsToDisplay }: ChangedPlan): void {
      this._setTripsToDisplay(data ?? this.shown.plan, boundTripsToDisplay.filter(hasRides));
      this.isAccepted = false;
      if (data) vanto.utils.Json.setValue(this.shown, 'plan', data);
      else this.$refresh();
      this.moduleCtrl.raiseEvent('summary.loaded');
    },

    /**
     * Returns the price to show on a card, or null if another card already shows it. A card with flights usually shows
     * the total price of all flights.
     */
    getTotalPrice(index: number): string | null {
      const formatCardPrice = (): string | null => {
        const { moduleCtrl } = this;
        const { plan } = this.shown;
        const trip = plan.boundTripsToDisplay?.[index];
        if (!trip) return null;
        if (!isAir(trip)) return formatTripPrice(trip);
        if (hasSpecialAndRegularFares(moduleCtrl)) return formatSelectedFlightsPrice(moduleCtrl);
        if (index > 0 && this.isMixedWebfare()) return null;
        const [total] = plan.json?.TRIP?.LIST_FLIGHT_PRICE ?? [];
        return total ? formatPrice(total.TOTAL_AMOUNT, total.CURRENCY.CODE) : formatTripPrice(trip);
      };
      return attempt('SummaryScript', 'getTotalPrice', formatCardPrice) ?? null;
    },
    getHotels(): SummaryHotel[] {
      return listPlannedHotels(this.shown.plan);
    },
    /** Returns the total price of the trip plan and, if there is one, the same total in a second currency. */
    formatTotals(): string[] {
      const { plan } = this.shown;
      const totalsWithBags = this.getTotalPriceForTrip();
      if (totalsWithBags) {
        return totalsWithBags.map(({ displayedAmount, currency }) => formatTotal(displayedAmount, currency.code));
      }
      const [mainTotal, other] = plan.json?.TRIP?.LIST_TRIP_PLAN_PRICE ?? [];
      const otherTotal = formatTotal(other?.TOTAL_AMOUNT, other?.CURRENCY.CODE);
      return [
        formatTotal(
          isEmpty(plan.totalAmount) ? mainTotal?.TOTAL_AMOUNT : plan.totalAmount,
          plan.totalAmountCurrency || mainTotal?.CURRENCY.CODE,
        ),
        otherTotal && `(${otherTotal})`,
      ];
    },
    /** Returns the totals that include bags, or null if the site doesn't sell bags or sends no such totals. */
    getTotalPriceForTrip(): BagTotal[] | null {
      const { SITE_MOB_ENABLE_BAG, SITE_SPEC_SERV_CHARGEABLE } = this.moduleCtrl.getSiteParameters() ?? {};
      if (SITE_MOB_ENABLE_BAG !== true || SITE_SPEC_SERV_CHARGEABLE !== true) return null;
      const { bagPrices } = this.shown.plan;
      return bagPrices?.length ? bagPrices : null;
    },

    listAvailableProducts(): Product[] {
      const products = listEnabledProducts(this.moduleCtrl.getSiteParameters() ?? {});
      return kormex.appCtrl.isDemoMode() ? products.filter((product) => product !== 'HOTEL') : products;
    },
    canBeAdded(product: Product): boolean {
      return product === 'HOTEL' ? this.isHotelRequired() : this.isMenuRequired(product);
    },
    /** Whether another hotel can be added. The site limits the number of hotels, and deleted hotels still count. */
    isHotelRequired(): boolean {
      const hotelCount = this.shown.plan.json?.HOTEL?.length ?? 0;
      return canAddHotel(hotelCount, this.moduleCtrl.getSiteParameters() ?? {});
    },
    /**
     * Whether flights or trains can be added. This is only possible if the trip plan has none of that kind yet. If a
     * booked trip is being changed, the site must also allow it.
     */
    isMenuRequired(product: 'AIR' | 'RAIL'): boolean {
      const { json } = this.shown.plan;
      if (listPlanBounds(this.shown.plan).some(({ productType }) => productType === product)) return false;
      if (!this.moduleCtrl.getSummaryToPnr()) return true;
      const permissions = json?.TRIP?.PERMISSIONS?.PERMISSION_BY_ELEMENT_TYPE ?? [];
      return permissions.some(({ TYPE, ADD_DISABLED }) => TYPE === product && ADD_DISABLED === false);
    },
    onMenuTap(_event: TapEvent, [product]: [Product]): void {
      const { moduleCtrl } = this;
      if (warnIfDemoMode(moduleCtrl)) return;
      const [hotel] = this.getHotels();
      const { CITY_CODE, CITY_NAME, LOCATION_CODE } = hotel?.B_LOCATION ?? {};
      const stay = hotel && {
        place: { cityCode: CITY_CODE ?? '', cityName: CITY_NAME ?? '', locationCode: LOCATION_CODE ?? '' },
        from: readLocalTime(hotel.B_DATE),
        to: readLocalTime(hotel.E_DATE),
      };
      const reason = this.shown.plan.json?.TRIP?.TRIP_REASON?.CODE;
      startProductSearch(moduleCtrl, product, reason, product === 'HOTEL' ? undefined : stay);
    },

    isDeleteTripAllowed(): boolean {
      return !!this.shown.plan.json?.TRIP?.PERMISSIONS?.IS_CANCELLATION_ALLOWED;
    },
    onDeleteTripClick(): void {
      const { moduleCtrl } = this;
      if (!moduleCtrl.getSummaryToPnr()) askBeforeDiscardingPlan(moduleCtrl);
      else askBeforeCancellingChangedTrip(moduleCtrl, this.moduleRes.res.tripCancel.label.CancelBooked);
    },

    isHotelPurchaseConditionsVisibleForTrip(): boolean {
      const isNew = !this.moduleCtrl.getSummaryToPnr();
      return this.getHotels().some((hotel) => isNew || !hotel.CONFIRMATION_NUMBER);
    },
    /**
     * Returns the names of the companies that sell rooms on behalf of hotels. The traveller also has to accept the
     * terms of these companies.
     */
    getAggregatorNames(): string[] {
      const hotels = this.isHotelPurchaseConditionsVisibleForTrip() ? this.getHotels() : [];
      return [...new Set(hotels.flatMap(({ SOURCE, COMPANY }) => (SOURCE === 'LEISURE' && COMPANY?.NAME) || []))];
    },
    isAirPurchaseConditionsVisibleForTrip(): boolean {
      const { boundTrips, json } = this.shown.plan;
      const flights = listPlanBounds(this.shown.plan).filter(({ productType }) => productType === 'AIR');
      const hasTickets = flights.length > 0 && !listTripBounds(boundTrips)[0]?.ticketLessAccess;
      if (!hadFlightsBeforeChange(this.moduleCtrl) || !json?.PNR?.length)
        return hasTickets && !flights.some(({ webfare }) => webfare);
      if (json.SPECIAL_PROGRAM_TPC) return true;
      return hasTickets && json.PNR.some(({ FARE_ELEMENT }) => FARE_ELEMENT?.PURCHASE_COND_AVAILABLE === true);
    },
    hasConditionsToAccept(): boolean {
      return this.isHotelPurchaseConditionsVisibleForTrip() || this.isAirPurchaseConditionsVisibleForTrip();
    },
    setConditionsAccepted(isAccepted: boolean): void {
      this.isAccepted = isAccepted;
      jQuery('#summaryConfirmButton').prop('disabled', !isAccepted).toggleClass('disabled', !isAccepted);
    },
    onConfirmClick(): void {
      const { moduleCtrl } = this;
      if (this.hasConditionsToAccept() && !this.isAccepted) return;
      moduleCtrl.bookingEntryPoint('tripFinish');
      moduleCtrl.setHotelList(this.getHotels());
    },
  },
});
