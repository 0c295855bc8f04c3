import { createTrackingRecord } from '#kormex/js/shared/createTrackingRecord';
import { formatCurrencyFirstPrice } from '#kormex/js/shared/prices';
import type { FareFamilyContent } from '#kormex/records/FareFamilyContent';
import type { FlightServices } from '#kormex/records/FlightServices';
import type {
  FareFamilyBean,
  FareFamilyLink,
  FareFamilyRequest,
  FareFamilyServiceInfo,
} from '#kormex/records/fares/FareFamilyDescription';
import type { PlanMiniRulesRequest } from '#kormex/records/fares/MiniRule';
import type { MultipleFaresModel, MultipleFaresRequest } from '#kormex/records/fares/MultipleFares';
import type { FirstCategory, SecondCategory } from '#kormex/records/fares/PurchaseCondition';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import { serviceCategories } from '#kormex/records/serviceCategories';
import type { ServiceFlight, ServicesRequest } from '#kormex/records/tripPlan/AvailableServices';
import type { BoundItinerary, PlanBound } from '#kormex/records/tripPlan/BoundTrip';
import type { FareFamilySegments } from '#kormex/records/tripPlan/SummaryJson';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import { readResponse } from '../server/readResponse';
import type { ResponseModel, ResponseTo } from '../server/responses';

/** Receives the alternative fares, or null and the errors. These errors haven't been shown to the traveller yet. */
type FaresCallback = (model: (MultipleFaresModel & ResponseModel) | null, errors: ServerMessage[]) => void;

type AnyBound = BoundItinerary | PlanBound | null | undefined;

const isFlight = (bound: AnyBound): boolean => bound?.productType === 'AIR';
/**
 * Whether the bound is a train or a low-cost flight (a web fare). These are sold separately from the other flights in a
 * trip plan.
 */
const isSoldSeparately = (bound: AnyBound): boolean =>
  bound?.productType === 'RAIL' || (!!bound && 'webfare' in bound && bound.webfare);

/** Requests information about a fare: its conditions and services, and alternative fares for the same flights. */
export const fareQuestions = defineMembers<Controller>()({
  multipleFares(request: MultipleFaresRequest, callback: FaresCallback): void {
    this._submitJsonRequest('multipleFares', request, { fn: this.__multipleFaresCallback, args: callback });
  },
  /**
   * Passes the alternative fares to the callback. If `isClassicSearchActive` returns false, the traveller can continue
   * without them, so errors from the booking site are passed to the callback instead of being shown.
   */
  __multipleFaresCallback(response: ResponseTo<'multipleFares'>, callback: FaresCallback): void {
    const errors = response.error || response.noResponseReason ? [] : readResponse(response).errors;
    if (errors.length > 0 && !this.isClassicSearchActive()) {
      callback(null, errors);
      return;
    }
    const model = this.__handleResponse(response);
    if (!model) return;
    callback(model, []);
  },

  getPurChaseConditionsForCodes(first: FirstCategory, second: SecondCategory): void {
    const request = {
      CATEGORY_1: first,
      CATEGORY_2: second,
      pageTicket: this.getPageTicket(),
      pricingSolutionId: this.__getPricingSolutionId(),
    };
    this.raiseEvent({ name: 'purchaseCondition.conditionLoading', code: first });
    this._submitJsonRequest('retrievePurcCond', request, { fn: this.__showPurchaseConditions, args: first });
  },
  __showPurchaseConditions(response: ResponseTo<'retrievePurcCond'>, code: FirstCategory): void {
    const obj = this.__handleResponse(response)?.purcCondtions;
    if (obj?.length) this.raiseEvent({ name: 'purchaseCondition.conditionLoaded', obj, code });
    else this.raiseEvent({ name: 'purchaseCondition.errorDuringLoad', code });
  },
  /**
   * Returns the ID of the price whose conditions are requested. For a flight combined with one train or low-cost
   * flight, this is the price of the regular flight.
   */
  __getPricingSolutionId(): string | undefined {
    const { boundItineraryList, outbound, inbound, pricingSolutionsIds } = this.getSummaryData() ?? {};
    const [first, second]: AnyBound[] = boundItineraryList ?? [outbound, inbound];
    const [firstId, secondId, thirdId] = pricingSolutionsIds ?? [];
    if (!thirdId && isFlight(first) && isSoldSeparately(second)) return firstId || undefined;
    if (!thirdId && isSoldSeparately(first) && isFlight(second)) return secondId || firstId || undefined;
    return this.getBoundPricingId() || undefined;
  },

  retrieveMiniRules(input: PlanMiniRulesRequest): void {
    this.raiseEvent('miniRules.loading');
    input.pageTicket = this.getPageTicket();
    this._submitJsonRequest('retrieveMiniRules', input, { fn: this.__showMiniRules });
  },
  __showMiniRules(response: ResponseTo<'retrieveMiniRules'>): void {
    const model = this.__handleResponse(response);
    if (!model) return;
    this.raiseEvent('miniRules.loaded');
    this.data.minirules = model.minirules;
    vanto.utils.Json.setValue(kormex, 'condtionId', model.minirules);
    jQuery('.overlay, #validation').show();
  },

  fareFamilyDescription({ fareFamilyBeanList }: FareFamilyRequest): void {
    const callback = { fn: this.__showFareFamilies, args: fareFamilyBeanList };
    this._submitJsonRequest('fareFamilyDescription', { fareFamilyBeanList }, callback);
  },
  __showFareFamilies(response: ResponseTo<'fareFamilyDescription'>, flights: FareFamilyBean[]): void {
    const model = this.__handleResponse(response);
    if (!model) return;
    const families: FareFamilyContent[] = [];
    for (const { fareFamilyCode, fareFamilyServiceInfos } of model.fareFamilyServiceContents ?? []) {
      const associatedSegments = flights.filter((flight) => flight.fareFamilyCode === fareFamilyCode);
      const isKnown = families.some((family) => family.fareFamilyCode === fareFamilyCode);
      if (associatedSegments.length === 0 || isKnown) continue;
      const createCategoryEntry = (category: string): [string, FareFamilyServiceInfo[]] => [
        category,
        (fareFamilyServiceInfos ?? []).filter(({ type }) => type === category),
      ];
      const fareFamilyCategorized = Object.fromEntries(serviceCategories.map(createCategoryEntry));
      families.push({ fareFamilyCode, associatedSegments, fareFamilyCategorized });
    }
    this._data.fareFamilyContentsToBeDisplayed = families;
    this.raiseEvent('fareFamilyContentView.display');
  },

  /** Requests the bags that can be bought for the given flights. */
  servicesAvailibility(request: ServicesRequest): void {
    this.tracePageView(createTrackingRecord('MOB_Baggage'));
    this.raiseEvent('baggage.loading');
    this._submitJsonRequest('servicesAvailiability', request, {
      fn: this.__showBagServices,
      args: request.ServiceList,
    });
  },
  /** Shows the bags that can be bought. The response contains one list, which applies to each of the flights. */
  __showBagServices(response: ResponseTo<'servicesAvailiability'>, flights: ServiceFlight[]): void {
    const model = this.__handleResponse(response);
    if (!model) return;
    this.setBaggageServices(model);
    const bags = model.list_service?.filter(({ categoryCode }) => categoryCode === 'BAG');
    const services = bags?.map(({ name, serviceKey }) => {
      const price = model.list_price?.find((entry) => entry.serviceKey === serviceKey);
      return { baggageName: name, price: formatCurrencyFirstPrice(price) };
    });
    this._data.baggageServicesToBeDisplayed = flights.map(
      ({ mktAirline, flightNumber, depLocation, arrLocation }): FlightServices => ({
        heading: `${mktAirline} ${flightNumber} / ${depLocation} > ${arrLocation}`,
        services,
      }),
    );
    this.raiseEvent('catalogServicesView.display');
  },

  /**
   * Requests the description of a fare family that is shown in the trip plan. The plan contains only the name of the
   * fare family, which the booking site accepts in place of the code.
   */
  transformFareFamilyContent({ fareFamilyName, segmentInfo }: FareFamilyLink): void {
    this.raiseEvent('fareFamily.loading');
    const flight = { ...segmentInfo, fareFamilyName: '', fareFamilyCode: fareFamilyName };
    this.fareFamilyDescription({ fareFamilyBeanList: [flight] });
  },
  getFareFamilyInfo(): FareFamilySegments[] {
    const fares = (this.getSummaryData()?.json?.PNR ?? []).flatMap((part) => part.LIST_FARE_ELEMENT_BREAKDOWN ?? []);
    const families = fares.flatMap((fare) => fare.LIST_TRAVELLER_TYPE?.[0]?.LIST_FARE_FAMILY_DESC_SEGMENT ?? []);
    const isBooked = this.getCurrentLayout() === 'kormex/tripConfirmation';
    return families.length === 0 && isBooked ? (this.getFareFamilySegments() ?? []) : families;
  },
  getFareFamilyName(segmentNumber: number | string): string | null {
    const number = Number.parseInt(String(segmentNumber), 10);
    const hasSegment = ({ LIST_SEGMENT_ID }: FareFamilySegments): boolean =>
      LIST_SEGMENT_ID.some(({ SEGMENT_ID }) => SEGMENT_ID === number);
    return this.getFareFamilyInfo().find(hasSegment)?.FARE_FAMILY_NAME ?? null;
  },
});
