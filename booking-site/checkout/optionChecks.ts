import type { TripFinishResponse } from '#kormex/records/booking/TripFinishModel';
import type { Wording } from '../language';
import { Refusal } from '../Refusal';
import type { Basket } from '../Sessions';
import type { TravellerCall } from '../Topic';
import { demand } from '../Violation';
import { groupWebFares } from './charges';
import { birthday, checkBirthday } from './checkBirthday';
import type { CheckoutInput } from './input';
import { findLuggageOffer } from './luggage';
import { asksSecurityData } from './products';

/**
 * Checks the bags and the priority boarding that were selected for web fares, and the identity documents that the
 * airlines require.
 */
export function checkWebfareOptions(input: CheckoutInput, basket: Basket, offer: TripFinishResponse): void {
  const webFares = groupWebFares(basket).flat();
  const { webfareInfo: options, apis_Information: documents } = offer;
  const isOffered = input.webfareLuggage?.every((choice) => !choice || findLuggageOffer(webFares, choice));
  demand(isOffered ?? true, 'webfareLuggage must be what tripFinish has offered');
  demand(
    Number(input.numberOfBags ?? 0) <= Number(options?.maxBags ?? 0),
    'numberOfBags must not be more than maxBags',
  );
  const names = (options?.prioBoardingData ?? []).map(({ inputname }) => inputname);
  demand(
    (input.prioBoarding ?? []).every(({ name }) => names.includes(name)),
    'prioBoarding must name what is offered',
  );
  demand(
    (input.webfareInput?.length ?? 0) === (documents?.length ?? 0),
    'webfareInput must be all of apis_Information',
  );
}

const gender: Wording = ['Gender', 'Sexe'];

/**
 * Checks the date of birth and the gender, which are required for flights to, from or within the United States. The
 * company's settings can switch this check off.
 */
export function checkSecurityData({ tsaData: data }: CheckoutInput, basket: Basket, call: TravellerCall): void {
  const isAsked = call.site.parameters[call.traveller.site].SITE_TSA_FINISH_TRIP === true && asksSecurityData(basket);
  if (!isAsked) return;
  const { day, month, year } = data?.dateInfo ?? {};
  if (!day || !month || !year) throw new Refusal(350004, birthday);
  checkBirthday(Number(year), Number(month), Number(day));
  if (!data?.gender) throw new Refusal(350004, gender);
}

export function checkReason({ tripReasonDescription }: CheckoutInput, { site, traveller }: TravellerCall): void {
  const isMandatory = site.parameters[traveller.site].SITE_MANDATORY_TRPREAS === 'YES';
  if (isMandatory && !tripReasonDescription) throw new Refusal(350004, ['Trip reason', 'Motif du voyage']);
}
