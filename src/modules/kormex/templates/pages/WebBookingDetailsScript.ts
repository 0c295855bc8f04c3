import { formatOperatorNames } from '#kormex/js/fares/operators';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { openAddress } from '#kormex/js/shared/addresses';
import { createTrackingRecord } from '#kormex/js/shared/createTrackingRecord';
import { findCardFee } from '#kormex/js/shared/findCardFee';
import { joinParts } from '#kormex/js/shared/joinWords';
import { parseAmount } from '#kormex/js/shared/prices';
import { listPlanBounds } from '#kormex/js/trips/planBounds';
import type { CardFee } from '#kormex/records/booking/CardFeeDetails';
import type {
  BookedFlight,
  BookingDetails,
  BookingFee,
  BookingPrice,
  GdsBookingDetails,
  WebBookingDetailsModel,
  WebfareConditions,
} from '#kormex/records/booking/WebBookingDetailsModel';
import type { PublicData } from '#kormex/records/PublicData';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';
import type { PriceGroup } from '../lib/PriceGroup';
import {
  formatAmountsToPay,
  formatFare,
  formatFee,
  formatFullPrice,
  formatPriceInBothCurrencies,
  formatTaxes,
} from './webfarePrices';

interface FlightLine {
  flight: string;
  /** The names of the carriers that operate flights for another carrier. */
  operators: string;
}

const feeLabels = {
  CARD: 'creditCardFee',
  14: 'creditCardFee',
  BAG: 'bagsFee',
  PRIO: 'speedyBoardingFee',
} as const;

const addFeeAmount = (fee: CardFee | null | undefined) => fee && { ...fee, amount: findCardFee(fee) ?? 0 };

/** Asks the traveller to accept the final prices and conditions of a trip with low-cost flights. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.WebBookingDetailsScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    data: PublicData & { webfarePurchaseDetailsToDisplay: { currentDetails?: WebfareConditions | null } };
    dataModel: WebBookingDetailsModel;
    summaryData: TripPlan | null | undefined;
    isAccepted: boolean;
  },
  $prototype: {
    $dataReady(): void {
      const { moduleCtrl } = this;
      this.dataModel = moduleCtrl.getConfirmationData() as WebBookingDetailsModel;
      this.summaryData = moduleCtrl.getSummaryData();
      this.data.webfarePurchaseDetailsToDisplay = {};
      this.isAccepted = false;
      moduleCtrl.tracePageView(createTrackingRecord('MOB_WebBookingDetails'));
    },
    $viewReady(): void {
      this.moduleCtrl.tracePageView({ ...createTrackingRecord('MOB_WebbookingDetails'), category: 'KORMEX' });
    },

    createFlightLines(flights: BookedFlight[]): FlightLine[] {
      return flights.map(({ company, tripNumber, origin, destination }) => {
        const route = joinParts('/', origin?.cityName, destination?.cityName);
        const flight = joinParts(' - ', joinParts(' ', company?.name, tripNumber), route);
        return { flight, operators: this.getOperatorNames(tripNumber) };
      });
    },
    /**
     * Finds the outbound or return in the trip plan that contains the given flight. Returns the names of the carriers
     * that operate its flights on behalf of other carriers.
     */
    getOperatorNames(tripNumber?: string | null): string {
      const bound = listPlanBounds(this.summaryData).findLast(({ segments }) =>
        segments.some((segment) => String(segment.tripNumber) === String(tripNumber)),
      );
      return formatOperatorNames(bound?.segments ?? []);
    },

    /** Returns the card fee of each booking that has one. The list is empty if the site has card fees switched off. */
    createCardFeeGroups(): PriceGroup[] {
      if (this.moduleCtrl.getSiteParameters()?.SITE_OB_FEE_ACTIVATION !== true) return [];
      const label = this.moduleRes.res.ObFeesDetails.label.airlineCreditCardFee;
      return (this.dataModel.listGDSBookingDetails ?? [])
        .filter(({ obFeeBookingPrice }) => obFeeBookingPrice)
        .map(({ obFeeBookingPrice, preferredObFeeBookingPrice }) => ({
          label,
          prices: formatPriceInBothCurrencies(
            addFeeAmount(preferredObFeeBookingPrice),
            addFeeAmount(obFeeBookingPrice),
          ),
        }));
    },

    /** Describes the total price, which is "N/A" if the booking site doesn't provide it. */
    createTotalGroup(prices: string[] = []): PriceGroup {
      const { totalPrice } = this.moduleRes.res.webBookingDetails.label;
      return { label: totalPrice, prices: prices.length ? prices : ['N/A'], isTotal: true };
    },
    createGdsTotalGroup({ preferredBookingPrice, nativeBookingPrice }: GdsBookingDetails): PriceGroup {
      return this.createTotalGroup(formatPriceInBothCurrencies(preferredBookingPrice, nativeBookingPrice));
    },
    createFareAndTaxGroups(booking: BookingDetails): PriceGroup[] {
      const { price, taxes } = this.moduleRes.res.webBookingDetails.label;
      const groups = [
        { label: price, prices: formatFare(booking) },
        { label: taxes, prices: formatTaxes(booking) },
      ];
      return groups.filter(({ prices }) => prices.length);
    },
    createFullPriceGroup(booking: BookingDetails): PriceGroup {
      return this.createTotalGroup(formatFullPrice(booking));
    },
    listAmountsToPay(): string[] {
      return formatAmountsToPay(this.dataModel);
    },

    /** Describes the fees of a low-cost carrier. Leaves out fees whose amounts are all missing or 0. */
    createFeeGroups(index: number): PriceGroup[] {
      return this.getFeesForAWebfare(index)
        .filter((fees) => fees.some(({ amount }) => !isEmpty(amount) && parseAmount(amount) !== 0))
        .map((fees) => ({ label: this.getFeeTypeLabel(fees[0].type), prices: formatFee(fees) }));
    },
    getFeesForAWebfare(index: number): BookingFee[][] {
      const { preferredBookingPrice, nativeBookingPrice } = this.dataModel.listWebfareBookingDetails?.[index] ?? {};
      return this.getFeeForCurrencies(this.getFeeForCurrencies([], preferredBookingPrice), nativeBookingPrice);
    },
    /** Adds the fees of a price to the groups of the same type. If there are no groups yet, each fee starts one. */
    getFeeForCurrencies(groups: BookingFee[][], price: BookingPrice | null | undefined): BookingFee[][] {
      const fees = price?.listFee ?? [];
      if (!groups.length) return fees.map((fee) => [fee]);
      return groups.map((group) => [...group, ...fees.filter(({ type }) => type === group[0].type)]);
    },
    getFeeTypeLabel(type: string): string {
      return this.moduleRes.res.webBookingDetails.label.feeType[
        feeLabels[type as keyof typeof feeLabels] ?? 'otherFee'
      ];
    },

    /**
     * Returns the URL of the carrier's web page with its conditions, if it is known. Returns undefined if the trip has
     * low-cost fares, whose conditions are shown on this page.
     */
    getCarrierTermsUrl(): string | undefined {
      if (this.data.dataModel?.displayWebfare) return undefined;
      const [trip] = this.summaryData?.boundTripsToDisplay ?? [];
      return carrierTerms[trip?.boundItineraryList[0]?.segments[0]?.company.code ?? ''];
    },
    displayPurchaseConditions(event: TapEvent, index?: number): void {
      stop(event);
      if (!this.data.dataModel?.displayWebfare) {
        openAddress(this.getCarrierTermsUrl());
        return;
      }
      const details = index === undefined ? null : this.dataModel.webfarePurchaseList?.[index];
      vanto.utils.Json.setValue(this.data.webfarePurchaseDetailsToDisplay, 'currentDetails', details ?? null);
      jQuery('#purchaseLayer').show();
    },
    closePurchaseConditions(event: TapEvent): void {
      stop(event);
      jQuery('#purchaseLayer').hide();
    },

    onAcceptanceChange(isAccepted: boolean): void {
      this.isAccepted = isAccepted;
      jQuery('#summaryConfirmButton').prop('disabled', !isAccepted).toggleClass('disabled', !isAccepted);
    },
    clickCheckout(event: TapEvent): void {
      stop(event);
      if (!this.isAccepted) return;
      this.moduleCtrl.bookingEntryPoint('checkout', { pageTicket: this.dataModel.pageTicket, isLowCostSubmit: true });
    },
  },
});
