import type { CardType } from '#kormex/records/booking/AirPaymentOffer';
import type { OtherCard } from '#kormex/records/booking/PaymentInput';
import { assertValid } from '../InvalidRequest';
import type { Wording } from '../language';
import { Refusal } from '../Refusal';

/**
 * Whether the text is a possible card number. The last digit of a card number is a check digit, which follows from the
 * others.
 */
function isValidCardNumber(number: string): boolean {
  const digits = [...number].reverse().map(Number);
  const sum = digits.reduce((total, digit, index) => total + (index % 2 ? (digit * 2) % 9 || digit : digit), 0);
  return /^\d{13,19}$/.test(number) && sum % 10 === 0;
}

const number: Wording = ['Card number', 'Numéro de carte'];
const code: Wording = ['Security code', 'Code de sécurité'];
const expiry: Wording = ['Expiration date', "Date d'expiration"];
const address: Wording = ['Billing address', 'Adresse de facturation'];

/**
 * Refuses a card that has expired. A card is valid until its expiry month has ended in all time zones, which is at noon
 * UTC on the first day of the next month.
 */
export function checkCardExpiry(year: string, month: string): void {
  const end = Date.UTC(Number(year), Number(month), 1, 12);
  if (end <= Date.now()) throw new Refusal(350011, expiry);
}

export function checkSecurityCode(securityCode: string | undefined): void {
  if (!securityCode) throw new Refusal(350004, code);
  if (!/^\d{3,4}$/.test(securityCode)) throw new Refusal(350011, code);
}

export function checkCardNumber(cardNumber: string): void {
  if (!isValidCardNumber(cardNumber)) throw new Refusal(350011, number);
}

/** Checks a card that the traveller has entered. The card number must never be stored or quoted in a message. */
export function checkCard(card: OtherCard | undefined, types: CardType[] | null | undefined): void {
  if (!card) throw new Refusal(350004, number);
  const isOffered = types?.some((type) => type.code === card.CCType);
  assertValid(isOffered, 'CCType must be one of the card types returned by tripFinish');
  checkCardNumber(card.CCNumber);
  checkCardExpiry(card.CCExpYear, card.CCExpMonth);
  if (card.addressType !== 'AIR_1') return;
  const { addressName, addressSt1, addressZip, addressCity, addressCountry } = card;
  const isFilled = [addressName, addressSt1, addressZip, addressCity, addressCountry].every(Boolean);
  if (!isFilled) throw new Refusal(350004, address);
}
