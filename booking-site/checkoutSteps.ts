/*
 * Plays the part of the application from the search to the booking, by sending requests through a
 * SiteClient. planScenarioTrip yields a trip plan, openCheckoutForm turns it into a form model,
 * and submitCheckout fills in the form and sends it, while bookTrip runs these steps in one go.
 * The page ticket links the requests: several responses bring a new one, which has to replace the
 * old one in the request that follows. Callers can override any filled-in field through the
 * changes parameter.
 */
import type { CheckoutRequest } from '#kormex/records/booking/CheckoutRequest';
import type { CheckoutResponse } from '#kormex/records/booking/ConfirmationData';
import type { CustomField } from '#kormex/records/booking/CustomField';
import type { FilledField } from '#kormex/records/booking/TravellerInput';
import type { TripFinishModel } from '#kormex/records/booking/TripFinishModel';
import type { TripProducts } from '#kormex/records/booking/TripProducts';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { SearchInput } from '#kormex/records/search/SearchInput';
import type { SummaryJson } from '#kormex/records/tripPlan/SummaryJson';
import type { TripPlanResponse } from '#kormex/records/tripPlan/TripPlan';
import type { CheckoutScenario } from './data/checkoutScenarios';
import { customFields } from './data/customFields';
import { noHotelReasons } from './data/noHotelReasons';
import { projects } from './data/projects';
import type { SiteClient } from './SiteClient';
import { addHotelToPlan, createFareFilter, createSearch, isPriceInPolicy, planTrip } from './shopping';

/** Searches for the trip that `scenario` describes, and adds it to the trip plan. */
export function planScenarioTrip(client: SiteClient, scenario: CheckoutScenario): TripPlanResponse {
  // A scenario without an outbound fare is for a hotel only. If it has no fare for the return, the
  // outbound one is used for both directions.
  const { type = 'AIR', from, to, out, back, hotel } = scenario;
  if (!out) return addHotelToPlan(client, to);
  const search = createSearch(from, to, { searchType: type, timeWindow: '12' });
  const plan = planTrip(client, search, createFareFilter(out), createFareFilter(back ?? out));
  if (!hotel) return plan;
  client.request('initTripSummary', {});
  return addHotelToPlan(client, to);
}

/**
 * Works from the response alone, as the application would. Without json there are no hotels, and a
 * hotel that has a confirmation number doesn't count.
 */
function getTripProducts({ boundTrips, json }: TripPlanResponse): TripProducts {
  const { HOTEL: hotels }: SummaryJson = JSON.parse(json ?? '{}');
  const bounds = (boundTrips ?? []).flatMap((trip) => trip?.boundItineraryList ?? []);
  const flights = bounds.filter(({ productType }) => productType === 'AIR');
  // One entry per flight, true if it is a web fare or ticketless. A plan with one ticketed flight
  // and one web fare gives [false, true], so isAir and isLowCost are both true.
  const isLowCost = flights.map(({ webfare, ticketLessAccess }) => webfare || ticketLessAccess);
  return {
    isAir: isLowCost.includes(false),
    isLowCost: isLowCost.includes(true),
    isRail: bounds.some(({ productType }) => productType === 'RAIL'),
    isHotel: !!hotels?.some((hotel) => !hotel.CONFIRMATION_NUMBER),
  };
}

const getSiteParameter = ({ site, traveller }: SiteClient, name: keyof SiteParameters): unknown =>
  site.parameters[traveller.site][name];

/** Opens the checkout form. If the company requires a project code, selects the first project. */
export function openCheckoutForm(client: SiteClient, plan: TripPlanResponse): TripFinishModel {
  // The model has no products of its own to rely on here, so tripType is worked out from the plan
  // and added to whichever response is returned.
  const tripType = getTripProducts(plan);
  const model = client.request('tripFinish', { pageTicket: plan.pageTicket, tripType });
  const [project] = projects[client.traveller.site] ?? [];
  // Companies without projects are done after tripFinish.
  if (!project) return { ...model, tripType };
  const { code: projectCode, activities } = project;
  // A project may have no activities. The key activityCode is then left out of the request instead
  // of being sent as undefined.
  const [activityCode] = Object.keys(activities);
  const activity = activityCode ? { activityCode } : {};
  // The model from this second response replaces the one from tripFinish.
  return { ...client.request('engagementCodesFlow', { projectCode, ...activity, tripType }), tripType };
}

/**
 * Example values of the company fields that have a pattern. fillMandatoryFields uses the first one
 * for a mandatory field that has no list of values, whichever field it is.
 */
const patternExamples = Object.values(customFields).flatMap(({ company }) =>
  company.flatMap(({ pattern }) => pattern ?? []),
);

/** Fills in the mandatory custom fields. */
const fillMandatoryFields = <Prefix extends string>(prefix: Prefix, fields: CustomField[] | null | undefined) =>
  (fields ?? [])
    .filter(({ mandatory, readOnly }) => mandatory && !readOnly)
    .map(
      ({ id, valuesList }): FilledField<Prefix> => ({
        name: `${prefix}_VALUE_${id}_1`,
        code: valuesList?.[0]?.code ?? patternExamples[0].example,
      }),
    );

/**
 * Builds the fields for flights from the preselected values, falling back on the first choice.
 * Spreading false, null or undefined adds nothing, so each condition decides whether its keys
 * appear at all.
 */
function createAirCheckoutFields({ tripType, ...model }: TripFinishModel): Partial<CheckoutRequest> {
  const { specialProgram: pass, list_air_mod, selected_air_mod_2, airDefaultFoidValues, passports } = model;
  const [defaultDocument] = airDefaultFoidValues ?? [];
  // A passport is identified by the code of the traveller's first passport, other documents by
  // their own id.
  const detail = defaultDocument?.code === 'PP' ? passports?.[0]?.code : defaultDocument?.id;
  const document =
    model.FOID_enabled && defaultDocument ? { type: defaultDocument.code, number: null, detail: detail ?? null } : null;
  // Ticketless flights still need a delivery method, unless web fares are displayed. A pass with
  // maskModMop leaves out both the payment and the delivery method.
  const hasDelivery = tripType.isAir || (model.TLATicketless && !model.displayWebfare);
  return {
    document,
    ...(pass && { useTravelPass: true, travelPassSelected: pass.listTPCCard?.[0].id }),
    ...(tripType.isAir && !pass?.maskModMop && { airMOP: model.selected_air_mop ?? model.userCC?.[0].code }),
    ...(hasDelivery && !pass?.maskModMop && { airMOD: model.selected_air_mod ?? list_air_mod?.[0] }),
    ...(selected_air_mod_2 && { airMOD2: selected_air_mod_2, document2: document }),
    ...(tripType.isLowCost && { webfareMOP: model.selected_webfare_mop ?? undefined, CCDigitCode: '737' }),
  };
}

/**
 * Selects the first guarantee that is offered for each hotel. Adds a security code, because a card from the traveller's
 * profile may require one.
 */
const createHotelCheckoutFields = ({ hotelsMopList }: TripFinishModel): Partial<CheckoutRequest> => ({
  hotelMOP: '',
  hotelCount: hotelsMopList?.length,
  hotelList: hotelsMopList?.map((options) => {
    // Each hotel needs at least one payment option, because taking the first element of an empty
    // list apart throws an error.
    const [{ code, type }] = options?.paymentOptions ?? [];
    return { value: code, type, otherCC: { CCDigitCode: '737' } };
  }),
});

/**
 * Falls back on the first payment and delivery method if none is preselected.
 */
function createRailCheckoutFields(model: TripFinishModel): Partial<CheckoutRequest> {
  const { rail_mod, RTICMODValueList, SNCFRTICFoidList, default_delivery_document: type } = model;
  const railMOD = model.selected_rail_mod ?? rail_mod?.[0].code;
  const [card] = RTICMODValueList ?? [];
  // RTKLConfirmDocument must overwrite the empty object that createCheckoutRequest sets, so these
  // fields have to be spread after it. The stored card is read only for the document type CC,
  // which requires RTICMODValueList to have an entry.
  return {
    railMOP: model.selected_rail_mop ?? model.rail_mop?.[0].code,
    railMOD,
    ...(SNCFRTICFoidList && railMOD === 'RTIC' && { railDocType: type ?? '00' }),
    ...(model.RTKLFoidList && {
      RTKLDocument: { name: 'EM', code: model.RTKLFoidList[0].docNumber ?? '' },
      RTKLConfirmDocument: { name: 'PH', code: '46706112345' },
    }),
    ...(type === 'CC' && { railDocID: card.docCode, railDocNumber: card.docNumber ?? '' }),
  };
}

/** The passenger data that is required only for flights to, from or within the United States. */
const tsaData: CheckoutRequest['tsaData'] = {
  middleName: '',
  dateInfo: { day: '5', month: '2', year: '1987', monthNames: Array(12).fill('Month') },
  gender: 'F',
};

/**
 * Creates the data that the checkout form sends if the traveller keeps the preselected values and otherwise selects the
 * first choice.
 */
export function createCheckoutRequest(model: TripFinishModel, changes: Partial<CheckoutRequest> = {}): CheckoutRequest {
  const { tripType, travel_approver, infos, trip } = model;
  // An approver alone isn't enough: the info code 66110 turns the request into a plain booking.
  const needsApproval = travel_approver?.length && !infos?.some(({ code }) => code === '66110');
  // Later keys win, so the order matters: defaults first, then the fields per product, and the
  // caller's changes last. isAir is switched off for ticketless flights in the request, but
  // createAirCheckoutFields still sees the value from the model.
  return {
    pageTicket: model.pageTicket,
    tripType: { ...tripType, isAir: tripType.isAir && !model.TLATicketless },
    action: needsApproval ? 'APPROVAL' : 'BOOK',
    isLowCost: tripType.isLowCost,
    isTLATicketless: model.TLATicketless,
    mixedTpcAndAir: 2,
    RTKLConfirmDocument: {},
    ...createAirCheckoutFields(model),
    ...(tripType.isRail && createRailCheckoutFields(model)),
    ...(tripType.isHotel && createHotelCheckoutFields(model)),
    approver: travel_approver?.[0],
    tripName: trip?.tripReason?.tripDetailDescription,
    tripReasonDescription: trip?.tripReason?.detail ?? 'Site visit',
    tsaData,
    webfareInput: model.apis_Information?.map(({ documentType, providerInfo }) => ({
      documentType: documentType ?? '',
      providerInfo,
    })),
    CustomFields: fillMandatoryFields('CUSTOM_FIELD', model.customList),
    ProviderCustomFields: fillMandatoryFields('PROVIDER_CUSTOM_FIELD', model.providerCustomList),
    hotelListMOP: null,
    railMod: {},
    arrayToSave: {},
    frequentFlyerData: [],
    applicationURL: 'http://demo.example/portalApp/application',
    appName: 'KoRM_Mobile',
    appVersion: '0.0',
    osVersion: '0',
    deviceName: 'Non_Mobile',
    ...changes,
  };
}

/**
 * Gives a reason for not booking a hotel if the company requires one. Returns the fields to change in the checkout
 * request.
 */
function justifyMissingHotel(client: SiteClient, request: CheckoutRequest): Partial<CheckoutRequest> {
  // Nothing is sent if the company doesn't ask for a reason or the trip has a hotel.
  if (getSiteParameter(client, 'SITE_JUSTIFY_NOHOTEL') !== 'Y' || request.tripType.isHotel) return {};
  // The first request has no justification and finds out whether one is needed. If the response
  // lists no justifications, the step is complete and just the new page ticket is kept.
  const { justifications, pageTicket } = client.request('noHotelJustification', { ...request, justification: null });
  if (!justifications) return { noHoteljustificationComplete: true, pageTicket };
  const justification = { code: Object.keys(noHotelReasons)[0], text: 'With my sister' };
  // Uses the page ticket of the first response, not the one in the original request.
  const response = client.request('noHotelJustification', { ...request, pageTicket, justification });
  return { justification, pageTicket: response.pageTicket };
}

/** Submits the checkout form, completes the steps that the site requires before the booking, and books the trip. */
export function submitCheckout(
  client: SiteClient,
  model: TripFinishModel,
  changes: Partial<CheckoutRequest> = {},
): CheckoutResponse {
  const filled = createCheckoutRequest(model, changes);
  // The justification is spread last, so its page ticket replaces the one from the form.
  const request = { ...filled, ...justifyMissingHotel(client, filled) };
  // Must come before the fee and the booking, as both send the page ticket that this response
  // returns.
  if (request.isLowCost) request.pageTicket = client.request('checkoutWebfare', request).pageTicket;
  // Reads isAir from the request, where it is false for ticketless flights, so these skip the fee
  // step.
  const hasFee = getSiteParameter(client, 'SITE_OB_FEE_ACTIVATION') === true && request.tripType.isAir;
  if (hasFee) client.request('checkoutOBFeesfare', request);
  // The flag tells the site that the fee step has been completed, so it is added only after that
  // request was sent.
  return client.request('checkout', { ...request, ...(hasFee && { isObFeesFlowDone: true }) });
}

/** Searches for a trip, adds it to the trip plan and books it. */
export const bookTrip = (
  client: SiteClient,
  search: SearchInput,
  changes: Partial<CheckoutRequest> = {},
  isWanted = isPriceInPolicy,
): CheckoutResponse => submitCheckout(client, openCheckoutForm(client, planTrip(client, search, isWanted)), changes);
