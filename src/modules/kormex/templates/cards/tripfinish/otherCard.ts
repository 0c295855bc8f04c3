import { getFieldValue } from '#kormex/js/page/getFieldValue';
import type { CardType } from '#kormex/records/booking/AirPaymentOffer';
import type { BillingAddress, OtherWebfareCard } from '#kormex/records/booking/PaymentInput';
import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';
import type { CodeAndName } from '#kormex/records/CodeAndName';
import type { ProfileAddress } from '#kormex/records/tripPlan/SummaryTraveller';
import { defineMembers } from '#vanto/global/defineMembers';
import { type FieldRow, type FormField, required, requiredNumber } from '../../lib/FieldRow';
import { createExpiryFields } from './expiryDate';

interface PaymentCardScript extends modules.kormex.templates.cards.tripfinish.PaymentCardScript {}
type Labels = TripFinishCardData['label']['otherCC'];

/** What the card pays for: regular flights ("air") or low-cost flights ("webfare"). */
export type CardKind = 'air' | 'webfare';

/**
 * The ids and keys of the forms for entering a credit card. Both forms can be on the same page, so their ids differ.
 * The validation of the page uses these names, too.
 */
const forms = {
  air: {
    /** The key under which the card is stored once its form has passed validation. */
    saved: 'otherCreditCard',
    types: 'listCC',
    /** The prefix of the field names. */
    prefix: '',
    cardBlock: 'otherCCForm_ID',
    addressList: 'addressType',
    billingBlock: 'billing-address-form',
  },
  webfare: {
    saved: 'otherCreditCardWeb',
    types: 'webFareListCC',
    prefix: 'wf_',
    cardBlock: 'otherWebCCForm_ID',
    addressList: 'webf_addressType',
    billingBlock: 'billing-address-formWeb',
  },
} as const;

/** The code of the option to enter an address that isn't in the profile. */
const otherAddress = 'AIR_1';

type BillingField = [
  key: keyof BillingAddress,
  profileKey: Exclude<keyof ProfileAddress, 'ADDRESS_ID' | 'name'>,
  label: keyof Labels,
  maxLength: number,
  autocomplete: string,
  checks?: FormField['checks'],
];
const billingFields: BillingField[] = [
  ['addressName', 'NAME', 'AddrName', 50, 'name', required],
  ['addressCompanyName', 'COMPANY_NAME', 'AddrCompanyName', 50, 'organization'],
  ['addressSt1', 'FIRST_ADDRESS_LINE', 'AddrStr1', 100, 'address-line1', required],
  ['addressSt2', 'SECOND_ADDRESS_LINE', 'AddrStr2', 100, 'address-line2'],
  ['addressZip', 'ZIP_CODE', 'AddrZip', 50, 'postal-code', required],
  ['addressCity', 'CITY', 'AddrCity', 100, 'address-level2', required],
  ['addressState', 'STATE', 'AddrState', 4, 'address-level1'],
  ['addressCountry', 'COUNTRY', 'AddrCountry', 100, 'country-name', required],
];

const isCompleteAddress = ({ FIRST_ADDRESS_LINE, CITY, COUNTRY, TYPE }: ProfileAddress): boolean =>
  ![FIRST_ADDRESS_LINE, CITY, COUNTRY, TYPE].some(isEmpty);

/** The forms for a card that isn't in the profile, and for its billing address. */
export const otherCard = defineMembers<PaymentCardScript>()({
  getCardForm: (kind: CardKind) => forms[kind],

  _getSavedCard(kind: CardKind): Partial<OtherWebfareCard> {
    return this.data.checkOutData[forms[kind].saved] ?? {};
  },
  _getCardTypes(kind: CardKind): CardType[] {
    return this.data.dataModel[forms[kind].types] ?? [];
  },

  createCardRows(kind: CardKind): FieldRow[] {
    const { prefix, addressList } = forms[kind];
    const labels = this.data.label.otherCC;
    const card = this._getSavedCard(kind);
    const typeField: FormField = {
      id: `${prefix}CCType`,
      options: this._getCardTypes(kind).map(({ code, description }) => ({ code, name: description ?? '' })),
      value: card.CCType,
      onChange: kind === 'air' ? this.removeFocus : this.onCCTypeChange,
    };
    const numberField: FormField = {
      id: `${prefix}CCNumber`,
      value: card.CCNumber,
      maxLength: 20,
      inputMode: 'numeric',
      autocomplete: 'cc-number',
      checks: requiredNumber,
    };
    const nameField: FormField = {
      id: `${prefix}CCName`,
      value: card.CCName,
      maxLength: 40,
      autocomplete: 'cc-name',
      capitals: 'words',
      checks: required,
    };
    const addressField: FormField = {
      id: addressList,
      options: this.getAddress(),
      value: card.addressType,
      onChange: this.onAddressChange,
      argument: kind,
    };
    return [
      { label: labels.CCType, fields: [typeField] },
      { label: labels.Number, fields: [numberField] },
      { label: labels.Exp, fields: createExpiryFields(labels, card, { prefix }) },
      { label: labels.NameOnCard, fields: [nameField] },
      ...(kind === 'webfare' && this.showCVVSection() ? [this._createWebfareSecurityCodeRow(card)] : []),
      { label: this.moduleRes.res.hotel.label.Address, fields: [addressField] },
    ];
  },

  /**
   * Whether the form for low-cost flights has a field for the security code. It has one if the first card type for
   * regular flights supports this code.
   */
  showCVVSection(): boolean {
    return !!this.data.dataModel.listCC?.[0]?.cvv_supported;
  },
  _createWebfareSecurityCodeRow({ CCType, CCSecurityCode }: Partial<OtherWebfareCard>): FieldRow {
    const row = this.createSecurityCodeRow(CCSecurityCode);
    return { ...row, id: 'cvvWebFareSection', isHidden: !this._isSecurityCodeSupported(CCType) };
  },
  /**
   * Whether a card type needs its security code. If no type is selected yet, returns the result for the first type,
   * because the list shows that type.
   */
  _isSecurityCodeSupported(selectedType?: string): boolean {
    const types = this._getCardTypes('webfare');
    return (types.find(({ code }) => code === selectedType) ?? types[0])?.cvv_supported !== false;
  },
  /**
   * Shows the field for the security code only if the selected card type needs it. A hidden code stays in the field,
   * but isn't sent.
   */
  onCCTypeChange(): void {
    const isNeeded = this._isSecurityCodeSupported(getFieldValue('wf_CCType'));
    jQuery('#cvvWebFareSection').toggle(isNeeded).find('input').prop('disabled', !isNeeded);
    this.removeFocus();
  },
  removeFocus(): void {
    (document.activeElement as HTMLElement | null)?.blur();
  },

  _getProfileAddresses(): ProfileAddress[] {
    const [traveller] = this.moduleCtrl.getSummaryData()?.json?.TRAVELLER_INFORMATION ?? [];
    return (traveller?.LIST_ADDRESS_INFORMATION ?? []).filter(Boolean);
  },
  /** Returns the traveller's own addresses, followed by the option to enter another one. */
  getAddress(): CodeAndName[] {
    const { Address1, Address2, DefineAddress } = this.data.label.otherCC;
    const names: Record<string, string | undefined> = { USER_1: Address1, USER_2: Address2 };
    const profileAddresses = this._getProfileAddresses().filter(isCompleteAddress);
    return [
      ...profileAddresses.map(({ ADDRESS_ID, name }) => ({ code: ADDRESS_ID, name: names[ADDRESS_ID] ?? name ?? '' })),
      { code: otherAddress, name: DefineAddress },
    ];
  },

  isOtherAddressSelected(kind: CardKind): boolean {
    return (this._getSavedCard(kind).addressType ?? this.getAddress()[0].code) === otherAddress;
  },
  /**
   * Creates the fields of the billing address. For an address from the profile, the fields are hidden but filled, as
   * they are sent with the card.
   */
  createBillingAddressRows(kind: CardKind): FieldRow[] {
    const card = this._getSavedCard(kind);
    const [firstAddress] = this.getAddress();
    const address = this._getProfileAddresses().find(({ ADDRESS_ID }) => ADDRESS_ID === firstAddress.code);
    return billingFields.map(([key, profileKey, label, maxLength, autocomplete, checks]) => {
      const value = card.addressType ? card[key] : address?.[profileKey];
      const id = forms[kind].prefix + key;
      const field = {
        id,
        value,
        maxLength,
        autocomplete: `billing ${autocomplete}`,
        capitals: 'words',
        checks,
      } as const;
      const labelText = this.data.label.otherCC[label];
      return { label: key === 'addressState' ? this.formatAddrState(labelText) : labelText, fields: [field] };
    });
  },
  /** Adds a line break after the last slash of the label, which is too long for one line. */
  formatAddrState: (label: string): string => label.replace(/\/(?=[^/]*$)/, '/<br>'),

  onAddressChange(_event: unknown, kind: CardKind): void {
    const { prefix, addressList, billingBlock } = forms[kind];
    const selectedCode = getFieldValue(addressList);
    const address = this._getProfileAddresses().find(({ ADDRESS_ID }) => ADDRESS_ID === selectedCode);
    if (address) {
      for (const [key, profileKey] of billingFields) jQuery(`#${prefix}${key}`).val(address[profileKey] ?? '');
    }
    jQuery(`#${billingBlock}`).toggle(selectedCode === otherAddress);
    this._refreshScrollerAfterResize();
  },
});
