/*
 * Checks the details that go with the delivery of train tickets. checkRailDelivery picks the
 * check: RTIC needs an identity document, and RTKL needs contact details whose rules depend on the
 * rail provider. Choices that must come from the lists in the tripFinish response fail through
 * assertValid, while values typed by the traveller throw a Refusal, with 350004 if they are
 * missing and 350011 if they are malformed.
 */
import type { RailDocument } from '#kormex/records/booking/RailOffer';
import type { TripFinishResponse } from '#kormex/records/booking/TripFinishModel';
import { assertValid } from '../InvalidRequest';
import type { Wording } from '../language';
import { Refusal } from '../Refusal';
import { checkCardExpiry } from './cardChecks';
import { checkBirthday } from './checkBirthday';
import type { CheckoutInput } from './input';

const email: Wording = ['E-mail', 'E-mail'];
const phone: Wording = ['Phone number', 'Numéro de téléphone'];
const documentNumber: Wording = ['Identification document', "Pièce d'identification"];

/**
 * A missing list contains nothing, so a code is then never accepted.
 */
const hasDocument = (documents: RailDocument[] | null | undefined, code: string | undefined): boolean =>
  documents?.some(({ docCode }) => docCode === code) ?? false;

/** Checks a date of birth in the format "yyyyMMdd2359". Refuses dates that don't exist, such as "202702312359". */
function checkBirthdayText(text: string | undefined): void {
  // The first element, the whole match, is skipped. Without a match the list is empty and year is
  // undefined, which the next line rejects.
  const [, year, month, day] = /^(\d{4})(\d\d)(\d\d)2359$/.exec(text ?? '') ?? [];
  assertValid(year, 'rtklDOB must have the format yyyyMMdd2359');
  // checkBirthday counts months from 0, so "198702052359" is passed on as 1987, 1, 5.
  checkBirthday(Number(year), Number(month) - 1, Number(day));
}

function checkEmail(address: string | undefined): void {
  if (!address) throw new Refusal(350004, email);
  if (!/^\S+@\S+\.\S+$/.test(address)) throw new Refusal(350011, email);
}

/** Checks that a phone number has the country code of Sweden, Norway, Denmark or Finland. */
function checkNordicPhone(number: string | undefined): void {
  if (!number) throw new Refusal(350004, phone);
  // The number has digits only, with the country code first and no plus sign: "46706112345"
  // passes, "+46706112345" doesn't.
  if (!/^(46|47|45|358)\d{5,}$/.test(number)) throw new Refusal(350011, phone);
}

function checkSwedishTicket(
  { RTKLDocument: document, RTKLConfirmDocument: confirm }: CheckoutInput,
  offer: TripFinishResponse,
): void {
  assertValid(
    hasDocument(offer.RTKLFoidList, document?.name),
    'RTKLDocument.name must be one of the documents returned by tripFinish',
  );
  // With MP the document's code is itself the phone number, and no e-mail address is needed. With
  // other documents the code is an e-mail address, and the phone number comes from the
  // confirmation document. If that is null or an empty object, the number is undefined and is
  // refused as missing.
  const isByPhone = document?.name === 'MP';
  if (!isByPhone) checkEmail(document?.code);
  checkNordicPhone(isByPhone ? document.code : confirm && 'code' in confirm ? confirm.code : undefined);
}

/**
 * The two keys may be left out, but a key that is sent must be among the contacts. The e-mail
 * address is required even without a key; the mobile number is optional.
 */
function checkFrenchTicket(input: CheckoutInput, { RTKLMODValueList: contacts }: TripFinishResponse): void {
  checkBirthdayText(input.rtklDOB);
  assertValid(
    !input.emailKey || hasDocument(contacts, input.emailKey),
    'emailKey must be one of the values returned by tripFinish',
  );
  assertValid(
    !input.mobileKey || hasDocument(contacts, input.mobileKey),
    'mobileKey must be one of the values returned by tripFinish',
  );
  checkEmail(input.emailValue);
  // Accepts 0, 00 or 33 followed by 1 to 15 digits, such as "33612345678".
  if (input.mobileValue && !/^(0|00|33)\d{1,15}$/.test(input.mobileValue)) throw new Refusal(350011, phone);
}

function checkTicketMachineDocument(input: CheckoutInput, offer: TripFinishResponse): void {
  const { railDocType: type, railDocID: id, railDocNumber, railDocExpDate = '' } = input;
  assertValid(hasDocument(offer.SNCFRTICFoidList, type), 'railDocType must be a type returned by tripFinish');
  // Type 00 needs no number, card or expiry date.
  if (type === '00') return;
  if (!railDocNumber) throw new Refusal(350004, documentNumber);
  // A CC document is either a new card or one from the traveller's list. FF isn't looked up in
  // that list.
  assertValid(
    type === 'FF' || id === 'NEW' || hasDocument(offer.RTICMODValueList, id),
    'railDocID must be one of the cards of the traveller',
  );
  // A card picked from the list isn't checked for expiry. For the others, "203005312359" gives the
  // year "2030" and the month "05". A missing date was replaced by an empty text above, so slice
  // still works and checkCardExpiry receives empty texts.
  if (type === 'FF' || id === 'NEW') checkCardExpiry(railDocExpDate.slice(0, 4), railDocExpDate.slice(4, 6));
}

/** Checks the details that the selected delivery method requires for train tickets. */
export function checkRailDelivery(input: CheckoutInput, offer: TripFinishResponse): void {
  if (input.railMOD === 'RTIC') checkTicketMachineDocument(input, offer);
  // A provider other than SJ gets the French check.
  if (input.railMOD === 'RTKL') (offer.railProvider === 'SJ' ? checkSwedishTicket : checkFrenchTicket)(input, offer);
}
