/*
 * Validates the shape of the checkout form's data with valibot. The groups of fields are plain
 * objects of entries, not schemas, so that checkoutInput can spread them into one flat strict
 * object, which rejects keys that no group lists. The schemas look at one field or nested object
 * at a time. Rules that join fields or need the response of tripFinish are left to functions that
 * take the parsed CheckoutInput, such as checkRailDelivery and checkWebfareOptions.
 */
import * as v from 'valibot';
import { filledText } from '../fields';

const text = v.optional(v.string());
const optionalFilledText = v.optional(filledText);
const flag = v.optional(v.boolean());
/**
 * Twelve digits: year, month and day, then 2359 or 0000, as in "198702052359". The first eight are
 * only checked to be digits, so whether the date exists has to be tested elsewhere.
 */
const day = v.pipe(v.string(), v.regex(/^\d{8}(2359|0000)$/));

export const tripType = v.strictObject({
  isAir: v.boolean(),
  isLowCost: v.boolean(),
  isRail: v.boolean(),
  isHotel: v.boolean(),
});

/**
 * Kept as plain entries, because both the card and the hotel guarantee spread them into their own
 * strict objects.
 */
const address = {
  addressName: text,
  addressCompanyName: text,
  addressSt1: text,
  addressSt2: text,
  addressZip: text,
  addressCity: text,
  addressState: text,
  addressCountry: text,
};

/**
 * The month needs its leading zero: "05" passes, while "5" and "13" fail. The year has four
 * digits.
 */
const enteredCard = {
  CCType: filledText,
  CCNumber: filledText,
  CCExpMonth: v.pipe(v.string(), v.regex(/^(0[1-9]|1[0-2])$/)),
  CCExpYear: v.pipe(v.string(), v.regex(/^\d{4}$/)),
};

const otherCard = { ...enteredCard, CCName: filledText, addressType: filledText, ...address };

/**
 * For a guarantee the card fields may be left out, but one that is sent must still match its
 * pattern. v.partial works on a schema, so the entries are wrapped in v.object and then unpacked
 * again. A guarantee with just CCDigitCode is therefore accepted.
 */
const guarantee = v.strictObject({
  value: filledText,
  type: v.string(),
  otherCC: v.optional(
    v.strictObject({
      ...v.partial(v.object(enteredCard)).entries,
      CCNameOnCard: text,
      CCFirstName: text,
      CCLastName: text,
      CCDigitCode: text,
      ...address,
    }),
  ),
});

/**
 * CCSecurityCode is accepted for the web fare card but rejected for otherCreditCard, because both
 * objects are strict. hotelListMOP has to be sent as null; leaving it out fails.
 */
const payment = {
  airMOP: optionalFilledText,
  otherCreditCard: v.optional(v.strictObject(otherCard)),
  webfareMOP: optionalFilledText,
  otherCreditCardWeb: v.optional(v.strictObject({ ...otherCard, CCSecurityCode: text })),
  displayCVVSection: flag,
  CCDigitCode: text,
  railMOP: optionalFilledText,
  hotelMOP: text,
  hotelList: v.optional(v.array(guarantee)),
  hotelListMOP: v.null(),
  useTravelPass: flag,
  travelPassSelected: text,
};

const airDelivery = v.optional(v.picklist(['ACC', 'PICK', 'ARPT', 'MAIL', 'ETCKT', 'TKTLS']));

/**
 * The keys number and detail must be present, even if they are null. isOtherCC takes a boolean or
 * the text "true", but not the text "false".
 */
const identification = v.strictObject({
  type: v.picklist(['CC', 'FF', 'PP', 'OT', 'DL', 'NI', 'AB', '']),
  number: v.nullable(v.string()),
  detail: v.nullable(v.string()),
  isOtherCC: v.optional(v.union([v.boolean(), v.literal('true')])),
});

/**
 * railMOD and railMod are two different fields: the first is the optional delivery method, the
 * second a mandatory empty object. RTKLConfirmDocument may also be an empty object, so code that
 * reads it must test for the key "code" first.
 */
const delivery = {
  airMOD: airDelivery,
  document: v.nullish(identification),
  airMOD2: airDelivery,
  document2: v.nullish(identification),
  railMOD: optionalFilledText,
  railMod: v.strictObject({}),
  railProvider: v.optional(v.literal('SNCF')),
  rtklDOB: text,
  emailKey: optionalFilledText,
  emailValue: text,
  mobileKey: optionalFilledText,
  mobileValue: optionalFilledText,
  RTKLDocument: v.optional(v.strictObject({ name: v.string(), code: v.string() })),
  RTKLConfirmDocument: v.nullish(
    v.union([v.strictObject({ name: v.literal('PH'), code: v.string() }), v.strictObject({})]),
  ),
  railDocType: v.optional(v.picklist(['00', 'CC', 'FF'])),
  railDocNumber: text,
  railDocExpDate: v.optional(day),
  railDocID: optionalFilledText,
};

const person = { user_id: filledText, first_name: filledText, last_name: filledText, community_id: filledText };

/**
 * Both variants are strict, so an approver has either all the approval fields or none of them. One
 * with just some of them matches neither variant.
 */
const approver = v.union([
  v.strictObject({
    ...person,
    approvalFlowCommunity: filledText,
    approvalFlowcode: filledText,
    approvalFlowtype: filledText,
    approvalRemainingSteps: v.number(),
    traveller_ID: filledText,
    approvalGroupCode: v.nullable(v.string()),
  }),
  v.strictObject(person),
]);

/**
 * The prefix ties the type of the name to the pattern that is tested. With "CUSTOM_FIELD",
 * "CUSTOM_FIELD_VALUE_12_1" passes, but "PROVIDER_CUSTOM_FIELD_VALUE_12_1" fails because the
 * pattern is anchored at the start.
 */
const filledField = <Prefix extends string>(prefix: Prefix) =>
  v.strictObject({
    name: v.custom<`${Prefix}_VALUE_${number}_1`>(
      (name) => typeof name === 'string' && new RegExp(`^${prefix}_VALUE_\\d+_1$`).test(name),
    ),
    code: v.string(),
  });

/**
 * An entry is null, empty, or three parts such as "AB|0|CD".
 */
const associations = v.array(v.nullable(v.pipe(v.string(), v.regex(/^$|^\w\w\|\d+\|\w\w$/))));

const luggage = v.strictObject({ boundIndex: v.number(), luggageCode: filledText, airlinesStatus: v.boolean() });

/**
 * A trip reason of 25 characters passes and one of 26 fails. numberOfBags is a text or the number
 * 0, so readers must convert it before they compare. Entries of webfareLuggage may be null, which
 * checkWebfareOptions skips.
 */
const traveller = {
  approver: v.optional(approver),
  tripName: v.nullish(v.string()),
  tripReasonDescription: v.nullish(v.pipe(v.string(), v.maxLength(25))),
  tsaData: v.optional(
    v.strictObject({
      middleName: v.string(),
      dateInfo: v.strictObject({
        day: v.string(),
        month: v.string(),
        year: v.string(),
        monthNames: v.pipe(v.array(filledText), v.length(12)),
      }),
      gender: v.picklist(['M', 'F', '']),
    }),
  ),
  arrayToSave: v.record(v.string(), v.string()),
  CustomFields: v.optional(v.array(filledField('CUSTOM_FIELD'))),
  ProviderCustomFields: v.optional(v.array(filledField('PROVIDER_CUSTOM_FIELD'))),
  frequentFlyerData: v.array(
    v.strictObject({ airLineCode: filledText, value: v.nullable(v.string()), code: v.optional(v.string()) }),
  ),
  airLineCodeList: v.optional(v.array(filledText)),
  frequentFlyerAssociationList: v.optional(associations),
  sFrequentFlyerAssociationList: v.nullish(associations),
  numberOfBags: v.optional(v.union([v.string(), v.literal(0)])),
  lccProviderList: v.nullish(v.union([v.string(), v.array(v.string())])),
  prioBoarding: v.optional(v.array(v.strictObject({ name: filledText, code: v.picklist([0, 1]) }))),
  webfareLuggage: v.optional(v.array(v.nullable(luggage))),
};

/**
 * Only the end of applicationURL is checked, so the host may vary.
 */
const requestDetails = {
  pageTicket: filledText,
  tripType,
  action: v.picklist(['BOOK', 'APPROVAL']),
  isLowCost: v.boolean(),
  isTLATicketless: flag,
  mixedTpcAndAir: v.picklist([1, 2]),
  hotelCount: v.optional(v.number()),
  webfareInput: v.optional(
    v.array(v.strictObject({ documentType: filledText, providerInfo: filledText, dob: v.optional(day) })),
  ),
  applicationURL: v.pipe(v.string(), v.endsWith('/portalApp/application')),
  appName: filledText,
  appVersion: v.string(),
  osVersion: filledText,
  deviceName: filledText,
};

/**
 * isModificationFlow is either true or absent; false is rejected.
 */
const flowState = {
  isModificationFlow: v.optional(v.literal(true)),
  isObFeesFlowDone: flag,
  justification: v.nullish(v.strictObject({ code: v.string(), text: v.string() })),
  noHoteljustificationComplete: flag,
};

/** The input shared by the actions that follow the submission of the checkout form, including the booking itself. */
export const checkoutInput = v.strictObject({ ...payment, ...delivery, ...traveller, ...requestDetails, ...flowState });

export type CheckoutInput = v.InferOutput<typeof checkoutInput>;
