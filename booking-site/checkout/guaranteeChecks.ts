/*
 * Refuses a checkout whose hotel guarantees are incomplete. The offered hotels are matched by
 * position with the traveller's selections, and the details of each selected card are then checked
 * against the fields that the offer requires. Missing or malformed details throw a `Refusal`,
 * while a choice that wasn't offered fails `assertValid`.
 */
import type { HotelGuaranteeOffer, PaymentField } from '#kormex/records/booking/HotelGuaranteeOffer';
import type { GuaranteeCardDetails } from '#kormex/records/booking/PaymentInput';
import { type GuaranteeField, guaranteeFields } from '../data/guarantees';
import { assertValid } from '../InvalidRequest';
import type { Wording } from '../language';
import { Refusal } from '../Refusal';
import { checkCardExpiry, checkCardNumber, checkSecurityCode } from './cardChecks';
import type { CheckoutInput } from './input';

/** The name under which the application sends each field. */
const inputFieldNames: Record<GuaranteeField, keyof GuaranteeCardDetails> = {
  CC_NUMBER: 'CCNumber',
  CC_EXP: 'CCExpYear',
  CC_DIGIT_CODE: 'CCDigitCode',
  CC_NAME_ON_CARD: 'CCNameOnCard',
  CARD_HOLDER_FIRST_NAME: 'CCFirstName',
  CARD_HOLDER_LAST_NAME: 'CCLastName',
  ADDRESS_FIRSTLINE: 'addressSt1',
  POSTAL_CODE: 'addressZip',
  CITY_NAME: 'addressCity',
  COUNTRY_NAME: 'addressCountry',
};

function checkCardDetails(card: GuaranteeCardDetails, fields: PaymentField[]): void {
  for (const { code, mandatory, value } of fields) {
    const field = code as GuaranteeField;
    // A mandatory field may stay empty in the input if the offer already holds a value for it.
    if (mandatory === 'Y' && !value && !card[inputFieldNames[field]]) throw new Refusal(350004, guaranteeFields[field]);
  }
  // Optional details are checked too once they are filled in. The conditions matter because
  // `checkSecurityCode`, for one, refuses an empty code.
  if (card.CCNumber) checkCardNumber(card.CCNumber);
  if (card.CCDigitCode) checkSecurityCode(card.CCDigitCode);
  if (card.CCExpYear && card.CCExpMonth) checkCardExpiry(card.CCExpYear, card.CCExpMonth);
}

/**
 * Checks that the traveller has selected a guarantee for each hotel that offers a choice, with all details that the
 * selected card requires.
 */
export function checkGuarantees({ hotelList = [] }: CheckoutInput, offer: HotelGuaranteeOffer): void {
  const guarantee: Wording = ['Hotel guarantee', "Garantie de la réservation d'hôtel"];
  for (const [index, hotelOptions] of (offer.hotelsMopList ?? []).entries()) {
    // Skipped entries still count: if entry 0 is null, the hotel at index 1 is compared with
    // `hotelList[1]`.
    if (!hotelOptions) continue;
    const { providerId, paymentOptions } = hotelOptions;
    const selectedGuarantee = hotelList[index];
    if (!selectedGuarantee) throw new Refusal(350004, guarantee);
    const option = paymentOptions?.find(
      ({ code, type }) => code === selectedGuarantee.value && type === selectedGuarantee.type,
    );
    assertValid(option, `hotelList.${index} must be one of the options returned by tripFinish`);
    const card = selectedGuarantee.otherCC ?? {};
    // For any other code, the option itself lists the required fields. For this one, they depend
    // on the provider and the type of the entered card.
    if (option.code !== 'GUAR_HOTEL_1') {
      checkCardDetails(card, option.mopFields ?? []);
      continue;
    }
    const types = offer.mopDetails?.find((details) => details.providerId === providerId)?.hotelMopDetails;
    const type = types?.find(({ code }) => code === card.CCType);
    assertValid(type, `hotelList.${index}.otherCC.CCType must be one of the card types returned by tripFinish`);
    checkCardDetails(card, type.mopFields ?? []);
  }
}
