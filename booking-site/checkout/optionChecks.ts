/*
 * Checks the optional and personal details of a checkout against the trip plan, the response of
 * tripFinish and the company's settings. Input that contradicts what tripFinish offered fails
 * through assertValid, whereas a detail that the traveller left out throws a Refusal with a code
 * and the name of the field. The functions return nothing and change nothing, so they can run in
 * any order before the booking.
 */
import type { TripFinishResponse } from '#kormex/records/booking/TripFinishModel';
import { assertValid } from '../InvalidRequest';
import type { Wording } from '../language';
import { Refusal } from '../Refusal';
import type { TripPlan } from '../Sessions';
import type { TravellerContext } from '../Topic';
import { groupWebFaresByOffer } from './charges';
import { birthday, checkBirthday } from './checkBirthday';
import type { CheckoutInput } from './input';
import { findLuggageOffer } from './luggage';
import { needsSecurityData } from './products';

/**
 * Checks the bags and the priority boarding that were selected for web fares, and the identity documents that the
 * airlines require.
 */
export function checkWebfareOptions(input: CheckoutInput, plan: TripPlan, offer: TripFinishResponse): void {
  // Flattened, because the boundIndex of a bag counts the web fares across all offers.
  const webFares = groupWebFaresByOffer(plan).flat();
  const { webfareInfo: options, apis_Information: documents } = offer;
  const isOffered = input.webfareLuggage?.every((selection) => !selection || findLuggageOffer(webFares, selection));
  assertValid(isOffered ?? true, 'webfareLuggage must contain only luggage options returned by tripFinish');
  // A missing maxBags counts as 0, so no bag can then be added. Text that isn't a number becomes
  // NaN, which fails the comparison too.
  assertValid(
    Number(input.numberOfBags ?? 0) <= Number(options?.maxBags ?? 0),
    'numberOfBags must not be more than maxBags',
  );
  const boardingFieldNames = (options?.prioBoardingData ?? []).map(({ inputname }) => inputname);
  assertValid(
    (input.prioBoarding ?? []).every(({ name }) => boardingFieldNames.includes(name)),
    'prioBoarding must contain only fields returned by tripFinish',
  );
  // Compares just the number of entries, so two required documents need two entries, and none are
  // allowed if no documents are required.
  assertValid(
    (input.webfareInput?.length ?? 0) === (documents?.length ?? 0),
    'webfareInput must have as many entries as apis_Information',
  );
}

const gender: Wording = ['Gender', 'Sexe'];

/**
 * Checks the date of birth and the gender, which are required for flights to, from or within the United States. The
 * company's settings can switch this check off.
 */
export function checkSecurityData({ tsaData: data }: CheckoutInput, plan: TripPlan, context: TravellerContext): void {
  const isRequired =
    context.site.parameters[context.traveller.site].SITE_TSA_FINISH_TRIP === true && needsSecurityData(plan);
  if (!isRequired) return;
  // The month counts from 0, unlike in checkBirthdayText, which subtracts 1 before it calls
  // checkBirthday. January is the text "0", which is truthy and so passes the test for missing
  // values.
  const { day, month, year } = data?.dateInfo ?? {};
  if (!day || !month || !year) throw new Refusal(350004, birthday);
  checkBirthday(Number(year), Number(month), Number(day));
  // The schema accepts an empty gender, so it has to be refused here.
  if (!data?.gender) throw new Refusal(350004, gender);
}

export function checkTripReason({ tripReasonDescription }: CheckoutInput, { site, traveller }: TravellerContext): void {
  const isMandatory = site.parameters[traveller.site].SITE_MANDATORY_TRPREAS === 'YES';
  // Null, undefined and an empty text all count as missing.
  if (isMandatory && !tripReasonDescription) throw new Refusal(350004, ['Trip reason', 'Motif du voyage']);
}
