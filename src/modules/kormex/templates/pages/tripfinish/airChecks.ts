import { attempt } from '#kormex/js/shared/attempt';
import type { Identification } from '#kormex/records/booking/DeliveryInput';
import type { OtherCard, OtherWebfareCard } from '#kormex/records/booking/PaymentInput';
import { defineMembers } from '#vanto/global/defineMembers';
import { isWithoutTicket } from '../../cards/tripfinish/isWithoutTicket';
import { isPreselectedBySite } from '../../cards/tripfinish/sitePreselection';
import { storedCardCodes } from '../../cards/tripfinish/storedCardCodes';
import { checkForm, findField, getFieldValue, isFieldValid, readForm } from './formFields';

interface Form extends modules.kormex.templates.pages.tripfinish.TripFinishScript {}

/** Identifies a ticket delivery. Number 2 is the delivery for the inbound flights, if they have their own. */
type DeliveryNumber = 1 | 2;

/**
 * The names of the lists in which the traveller selects a credit card (CC), frequent-flyer programme (FF) or passport
 * (PP).
 */
const detailFields: Partial<Record<string, string>> = { CC: 'CCFOID', FF: 'FFFOID', PP: 'PPFOID' };

const numberFields: Partial<Record<string, string>> = { CC: 'FOIDCCNUMBER', FF: 'FOIDFFVALUE', PP: 'FOIDPPVALUE' };
const getDocumentNumberFieldName = (type: string): string => numberFields[type] ?? 'FOIDDOCNUM';

/** Whether the traveller enters the billing address in the form, instead of using the address from the profile. */
const isEnteredAddressType = (type?: string): boolean => type === 'AIR_1' || type === 'LCC_1';

/** Checks and stores the payment and ticket delivery for the flights. */
export const airChecks = defineMembers<Form>()({
  __checkAirPageValues(): boolean {
    const check = (): boolean => {
      const { dataModel } = this.data;
      const { tripType } = dataModel;
      this._discardUnusedCards();
      const results = [
        !tripType.isAir || this._checkAirPayment(),
        !this._needsTravelPass() || this._checkTravelPass(),
        this._checkAirDelivery(),
        !(tripType.isLowCost || isWithoutTicket(dataModel)) || this._checkWebfarePayment(),
      ];
      return results.every(Boolean);
    };
    return attempt('TripFinishScript', '__checkAirPageValues', check) ?? false;
  },

  /**
   * Discards the details of an entered credit card if the traveller has selected another payment since, so that they
   * aren't sent.
   */
  _discardUnusedCards(): void {
    const { checkOutData } = this.data;
    if (checkOutData.airMOP !== 'AIR_1') delete checkOutData.otherCreditCard;
    if (checkOutData.webfareMOP !== 'LCC_1') delete checkOutData.otherCreditCardWeb;
  },

  /**
   * Checks that a travel pass is selected or, if there is only one, switched on. The switch can't show an error
   * message, so it is highlighted instead.
   */
  _checkTravelPass(): boolean {
    const { passCard } = this.data;
    if (passCard?.options.length && !passCard.selectedId) {
      checkForm(this.__getPage().find('#travelPassForm'));
      return false;
    }
    const isSelectionMissing = this._isPassSwitchOn() === false;
    this.__getPage().find('.travelPass').toggleClass('selectError', isSelectionMissing);
    return !isSelectionMissing;
  },

  /**
   * Stores the payment method that is selected in the list. The device may have changed the selection without raising a
   * change event.
   */
  _saveSelectedAirPayment(): void {
    const { checkOutData } = this.data;
    const selectedPayment = getFieldValue(this.__getPage(), 'airMOPSelect');
    if (selectedPayment !== undefined && selectedPayment !== (checkOutData.airMOP ?? '')) {
      vanto.utils.Json.setValue(checkOutData, 'airMOP', selectedPayment);
    }
  },

  /**
   * Checks the payment for the flights. No payment is needed if the form doesn't ask for one, or if a travel pass pays
   * for all flights. If the traveller has entered a credit card anyway, the card is checked.
   */
  _checkAirPayment(): boolean {
    if (!this.hasAirPayment()) return true;
    const { airMOP } = this.data.checkOutData;
    const isCardEntered = ['CCNumber', 'CCName'].some((name) => getFieldValue(this.__getPage(), name));
    if (this.__isOnlyTpc() && !isCardEntered) return true;
    if (airMOP) return airMOP !== 'AIR_1' || this.__checkAirMOPOtherCC();
    checkForm(this.__getPage().find('#mopCardForAir'));
    return false;
  },

  __checkAirMOPOtherCC(): boolean {
    const form = this.__getPage().find('#airFormCCAndBillingAddr');
    const isAddressEntered = isEnteredAddressType(getFieldValue(form, 'addressType'));
    if (!checkForm(isAddressEntered ? form : form.find('#otherCCForm_ID'))) return false;
    this.data.checkOutData.otherCreditCard = readForm(form) as unknown as OtherCard;
    return true;
  },

  _checkAirDelivery(): boolean {
    const { checkOutData } = this.data;
    const isDeliverySelected = checkOutData.airMOD && checkOutData.airMOD2 !== '';
    const isDeliveryNeeded = this.hasAirDelivery() && !this._isPaidByPass();
    if (isDeliverySelected || !isDeliveryNeeded) return this._checkIdentityDocuments();
    for (const number of [1, 2]) checkForm(this.__getPage().find(`#modCardForAir${number}`));
    return false;
  },
  /** Whether a travel pass pays for the flights. It can't pay for ticketless flights. */
  _isPaidByPass(): boolean {
    return this.__isOnlyTpc() && !isWithoutTicket(this.data.dataModel);
  },
  /**
   * Checks the identity documents for both ticket deliveries. If the first document is invalid, the second one isn't
   * checked.
   */
  _checkIdentityDocuments(): boolean {
    const { airMOD, airMOD2 } = this.data.checkOutData;
    const isFirstDocumentValid = airMOD !== 'ETCKT' || this.__checkAirMODETicket(1);
    return isFirstDocumentValid && (airMOD2 !== 'ETCKT' || this.__checkAirMODETicket(2));
  },

  __checkAirMODETicket(number: DeliveryNumber): boolean {
    const page = this.__getPage();
    const list = findField(page, `docType${number}`);
    if (!this.data.dataModel.FOID_enabled || list.length === 0) return true;
    const document = this._readDocument(number);
    const isSelectedBySite = isPreselectedBySite(this.data, number === 1 ? 'airMOD' : 'airMOD2');
    if (!document.number && isSelectedBySite && this._isPaidByPass()) return true;
    list.parent().toggleClass('inputError', !document.type);
    if (!document.type) return false;
    if (!isFieldValid(findField(page, getDocumentNumberFieldName(document.type) + number))) return false;
    const isOtherCC = (getFieldValue(page, 'FOIDIsOtherCC') as 'true' | undefined) ?? false;
    this.data.checkOutData[number === 1 ? 'document' : 'document2'] = { ...document, isOtherCC };
    return true;
  },
  _readDocument(number: DeliveryNumber): Identification {
    const readDeliveryField = (name: string): string | null => getFieldValue(this.__getPage(), name + number) || null;
    const type = (readDeliveryField('docType') ?? '') as Identification['type'];
    const value = readDeliveryField(getDocumentNumberFieldName(type));
    const isMasked = type === 'FF' && !!value?.includes('XXXXX');
    const list = detailFields[type];
    return { type, number: isMasked ? null : value, detail: list ? readDeliveryField(list) : null };
  },

  _checkWebfarePayment(): boolean {
    const { webfareMOP } = this.data.checkOutData;
    if (!webfareMOP) {
      if (!this._isPaymentNeeded('BOOL_DISPLAY_WEBFARE_MOP')) return true;
      return this.__getPage().find('#webfareMOPSelect-wrapper').addClass('selectError').length === 0;
    }
    if (storedCardCodes.includes(webfareMOP)) return this.__checkWebfareMOPCCSecurityCode();
    return webfareMOP !== 'LCC_1' || this.__checkWebfareMOPOtherCC();
  },

  __checkWebfareMOPCCSecurityCode(): boolean {
    const form = this.__getPage().find('#formCCSecurityCode');
    if (!checkForm(form)) return false;
    this.data.checkOutData.CCDigitCode = getFieldValue(form, 'CCSecurityCode');
    return true;
  },

  __checkWebfareMOPOtherCC(): boolean {
    const form = this.__getPage().find('#webfareFormCCAndBillingAddr');
    const isAddressEntered = isEnteredAddressType(getFieldValue(form, 'webf_addressType'));
    if (!checkForm(isAddressEntered ? form : form.find('#otherWebCCForm_ID'))) return false;
    const card = Object.entries(readForm(form)).map(([name, value]) => [name.replace(/^(webf|wf)_/, ''), value]);
    this.data.checkOutData.otherCreditCardWeb = Object.fromEntries(card) as unknown as OtherWebfareCard;
    return true;
  },
});
