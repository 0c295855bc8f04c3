import type { PaymentField } from '#kormex/records/booking/HotelGuaranteeOffer';
import type { GuaranteeCardDetails } from '#kormex/records/booking/PaymentInput';
import type { EnglishSections } from '#types/generated/texts';
import { type FieldRow, type FormField, required } from '../../lib/FieldRow';
import { createExpiryFields, getYearsList } from './expiryDate';

type Detail = [
  key: keyof GuaranteeCardDetails,
  part: string,
  autocomplete?: string,
  inputMode?: FormField['inputMode'],
];

/**
 * The details of a credit card and its billing address. Each row contains the key under which the detail is stored, a
 * part of the field's name, and the field's `autocomplete` and `inputmode` attributes.
 */
const details: Detail[] = [
  ['CCExpMonth', 'CCExpMonth'],
  ['CCExpYear', 'CCExpYear'],
  ['CCFirstName', 'CARD_HOLDER_FIRST_NAME', 'cc-given-name'],
  ['CCLastName', 'CARD_HOLDER_LAST_NAME', 'cc-family-name'],
  ['CCNameOnCard', 'CC_NAME_ON_CARD', 'cc-name'],
  ['CCNumber', 'CC_NUMBER', 'cc-number', 'numeric'],
  ['CCDigitCode', 'CCSecurityCode', 'cc-csc', 'numeric'],
  ['CCType', 'CC_COMPANY'],
  ['addressCity', 'CITY_NAME', 'billing address-level2'],
  ['addressName', 'addressName', 'billing name'],
  ['addressCountry', 'COUNTRY_NAME', 'billing country-name'],
  ['addressCompanyName', 'addressCompanyName', 'billing organization'],
  ['addressSt1', 'ADDRESS_FIRSTLINE', 'billing address-line1'],
  ['addressSt2', 'ADDRESS_SECONDLINE', 'billing address-line2'],
  ['addressState', 'STATE_PROVINCE', 'billing address-level1'],
  ['addressZip', 'POSTAL_CODE', 'billing postal-code'],
];

const findCardDetail = (name: string): Detail | undefined => details.find(([, part]) => name.includes(part));

/** Returns the values that are entered in the form, without empty fields. */
export function readCardDetails(form: JQuery): GuaranteeCardDetails {
  const enteredDetails: GuaranteeCardDetails = {};
  for (const field of form.find<HTMLInputElement | HTMLSelectElement>('input, select').get()) {
    const [key] = findCardDetail(field.name) ?? [];
    if (key && field.value) enteredDetails[key] ??= field.value;
  }
  return enteredDetails;
}

/**
 * Creates the form row for a detail that the booking site asks for. The ids of the fields end in `hotelIndex`, the
 * index of the hotel, because the forms of several hotels can be open at once.
 */
export function createPaymentFieldRow(
  field: PaymentField,
  storedDetails: GuaranteeCardDetails,
  hotelIndex: number,
  cardLabels: EnglishSections['tripFinish']['label']['otherCC'],
): FieldRow {
  const { code, description, value } = field;
  const isRequired = field.mandatory === 'Y';
  // A required field without a value must be editable, even if the booking site marks it as read-only.
  const isFixed = field.readOnly === 'Y' && (!isRequired || !!value);
  const label = `${description ?? ''}${isRequired ? '*' : ''}`;
  const checks = isRequired ? required : undefined;
  if (code === 'CC_EXP') {
    const presetDate = { CCExpMonth: value?.slice(4), CCExpYear: value?.slice(0, 4) };
    // If the date can be changed and its year isn't in the list, for example because the card has expired, show the
    // date that the traveller has entered instead.
    const date = isFixed || getYearsList().includes(Number(presetDate.CCExpYear)) ? presetDate : storedDetails;
    const listOptions = { suffix: String(hotelIndex), isFixed, isOptional: !isRequired };
    return { label, fields: createExpiryFields(cardLabels, date, listOptions) };
  }
  const isSecurityCode = code === 'CC_DIGIT_CODE';
  const name = isSecurityCode ? 'CCSecurityCode' : code;
  const [key, , autocomplete, inputMode] = findCardDetail(name) ?? [];
  const formField: FormField = {
    id: name + hotelIndex,
    name,
    type: isSecurityCode ? 'password' : undefined,
    value: value || (key && storedDetails[key]),
    maxLength: isSecurityCode ? 4 : 50,
    autocomplete,
    inputMode,
    checks: isFixed && !isSecurityCode ? undefined : checks,
    isFixed: isFixed && !isSecurityCode,
  };
  return { label, fields: [formField] };
}
