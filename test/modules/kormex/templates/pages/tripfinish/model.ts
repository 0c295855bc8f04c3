/*
 * Supplies the data on which the checkout tests run: a form model, a trip summary and the flights
 * of the trip. Changes passed to createModel are spread last and replace whole top-level values,
 * so a changed `tripType` or `webfareInfo` has to be complete. Most of the model is built anew at
 * each call, which keeps changes made by one test out of the next.
 */
import type { PaymentField } from '#kormex/records/booking/HotelGuaranteeOffer';
import type { RailDocument } from '#kormex/records/booking/RailOffer';
import type { TripFinishModel } from '#kormex/records/booking/TripFinishModel';
import type { BoundItinerary } from '#kormex/records/tripPlan/BoundTrip';
import type { SummaryJson } from '#kormex/records/tripPlan/SummaryJson';

/**
 * Creates the data of a checkout form with nearly every card. The trip has flights, low-cost flights, a train and a
 * hotel.
 */
export const createModel = (changes: Partial<TripFinishModel> = {}): TripFinishModel => ({
  tripType: { isAir: true, isLowCost: true, isRail: true, isHotel: true },
  display_air_mop: true,
  cc: true,
  call_me: true,
  userCC: [{ code: 'CC_1', name: 'Company card' }],
  listCC: [{ code: 'VI', description: 'Visa', cvv_supported: true }],
  webFareListCC: [{ code: 'VI', description: 'Visa', cvv_supported: true }],
  webfareCC: [{ code: 'CC_1', name: 'Company card', CVVSupported: true }],
  readonly_webfare_mop: false,
  list_air_mod: ['ACC', 'ETCKT'],
  as_per_agreement_mod: true,
  e_ticket: true,
  FOID_enabled: true,
  foidList: [
    { code: 'PP', id: 'PP', name: 'Passport', value: null, vendor: null },
    { code: 'DL', id: 'DL', name: 'Driving licence', value: null, vendor: null },
    { code: 'OT', id: null, name: null, value: null, vendor: null },
  ],
  frequentFlyer: [{ airLineCode: 'AF', code: 'FF_1', name: 'Flying <b>Blue</b>', value: '1234567' }],
  display_rail_mop: true,
  rail_mop: [
    { code: 'CC_1', name: 'Company card' },
    { code: 'INV', name: 'Invoice' },
  ],
  rail_mod: [
    { code: 'RPIC', name: 'Pick up at the agency' },
    { code: 'RTIC', name: 'Pick up at a ticket machine' },
  ],
  railProvider: 'SNCF',
  SNCFRTICFoidList: ['00', 'CC'].map((code) => createDocument(code, code === 'CC' ? 'Credit card' : 'No document')),
  RTICMODValueList: [],
  hotelsMopList: [
    {
      providerId: 'HRS',
      paymentOptions: [
        { code: 'GUAR_HOTEL_2', name: 'Agency', type: 'AG' },
        { code: 'GUAR_HOTEL_1', name: 'Another card', type: 'CC' },
      ],
    },
  ],
  mopDetails: [
    {
      providerId: 'HRS',
      hotelMopDetails: ['AX', 'VI'].map((code) => ({ code, description: code, mopFields: [cardNumber] })),
    },
  ],
  trip: { tripReason: { code: 'M', name: 'Meeting' } },
  travel_approver: ['Feld', 'Moreau'].map((last_name, index) => ({
    user_id: `U${index}`,
    first_name: 'Marcus',
    last_name,
    community_id: 'NORDMAIN',
    approvalFlowCommunity: 'NORDMAIN',
    approvalFlowcode: 'F1',
    approvalFlowtype: 'NUMBER',
    approvalRemainingSteps: 1,
    traveller_ID: 'T1',
    approvalGroupCode: null,
  })),
  customList: [
    createCustomField(3, 'Cost centre', 'FREE_TEXT', { mandatory: true, value: 'A1' }),
    createCustomField(11, 'Project', 'LIST', { valuesList: [] }),
    createCustomField(2, 'Team', 'LIST', {
      valuesList: [
        { code: 'N', name: 'North' },
        { code: 'S', name: 'South' },
      ],
    }),
  ],
  providerCustomList: [createCustomField(3, 'Order number', 'PATTERN', { value: '77' })],
  webfareInfo: {
    slistBagProviders: 'EZY',
    defaultBagsNumber: 1,
    maxBags: 2,
    prioBoardingSupported: true,
    prioBoardingData: [{ airline: 'easyJet', label: 'Speedy', inputname: 'PRIO_1' }],
  },
  ...changes,
});

/**
 * This object is shared by both hotel cards in all models. The page adds the position of the hotel
 * to the code, so tests fill in "CC_NUMBER0".
 */
const cardNumber: PaymentField = {
  code: 'CC_NUMBER',
  description: 'Number',
  mandatory: 'Y',
  readOnly: 'N',
  dispFinishing: 'Y',
};

/**
 * Stands below createModel although that uses it, which works because createModel is not called
 * until the module has loaded.
 */
const createDocument = (docCode: string, docName: string): RailDocument => ({
  docCode,
  docId: null,
  docName,
  docNumber: null,
});

/**
 * Taken from the model's list, so that the two cannot drift apart; NonNullable is needed because
 * the list is optional.
 */
type CustomField = NonNullable<TripFinishModel['customList']>[number];

/**
 * `more` is spread last and can replace any default. The same id may appear in both custom lists:
 * number 3 is "customField_3" for the company and "customField_PROVIDER_3" for the provider.
 */
export function createCustomField(
  id: number,
  label: string,
  type: CustomField['type'],
  more: Partial<CustomField> = {},
): CustomField {
  return { id, label, type, mandatory: false, readOnly: false, value: null, description: null, ...more };
}

/**
 * The cast allows a summary with just the few values that the form tests need.
 */
export const summary: SummaryJson = {
  AIR: [{}],
  WEB_FARE: [{}],
  HOTEL: [{ HOTEL: { NAME: 'Lock House' }, B_LOCATION: { CITY_NAME: 'Amsterdam' } }],
  BOOL_TSA_PANEL_DISP_1: true,
  BOOL_TSA_CHKBOX_DISP_1: false,
} as unknown as SummaryJson;

/**
 * The default applies to a missing argument but not to null, so a bound can also be created whose
 * `webfare` is null.
 */
const createBound = (code: string, name: string, webfare: boolean | null = false): BoundItinerary =>
  ({
    productType: 'AIR',
    webfare,
    segments: [{ company: { code, name }, origin: {}, destination: {} }],
  }) as unknown as BoundItinerary;

/**
 * One trip whose bounds cover the three values of `webfare`: false for AF, null for KL and true
 * for U2.
 */
export const flights = [
  {
    boundItineraryList: [
      createBound('AF', 'Air France'),
      createBound('KL', 'KLM', null),
      createBound('U2', 'easyJet', true),
    ],
  },
];
