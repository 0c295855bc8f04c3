import { attempt } from '#kormex/js/shared/attempt';
import type { Identification } from '#kormex/records/booking/DeliveryInput';
import type { OtherCard, OtherWebfareCard } from '#kormex/records/booking/PaymentInput';
import { members } from '#vanto/global/members';
import { isWithoutTicket } from '../../cards/tripfinish/isWithoutTicket';
import { isSiteChoice } from '../../cards/tripfinish/siteChoices';
import { storedCards } from '../../cards/tripfinish/storedCards';
import { checkForm, findField, findValue, isValid, readForm } from './formFields';

interface Form extends modules.kormex.templates.pages.tripfinish.TripFinishScript {}

/** The flights have two deliveries when the way back has its own. */
type DeliveryNumber = 1 | 2;

/** The list that says which card, programme or passport a document is. */
const detailFields: Partial<Record<string, string>> = { CC: 'CCFOID', FF: 'FFFOID', PP: 'PPFOID' };

const numberFields: Partial<Record<string, string>> = { CC: 'FOIDCCNUMBER', FF: 'FOIDFFVALUE', PP: 'FOIDPPVALUE' };
const findNumberField = (type: string): string => numberFields[type] ?? 'FOIDDOCNUM';

/** An address that is typed, not one of the profile. */
const isTypedAddress = (type?: string): boolean => type === 'AIR_1' || type === 'LCC_1';

/** Whether the flights can be paid and their tickets delivered. */
export const airChecks = members<Form>()({
  __checkAirPageValues(): boolean {
    const check = (): boolean => {
      const { dataModel } = this.data;
      const { tripType } = dataModel;
      this._dropOtherCards();
      const results = [
        !tripType.isAir || this._checkAirPayment(),
        !this._needsPass() || this._checkPass(),
        this._checkAirDelivery(),
        !(tripType.isLowCost || isWithoutTicket(dataModel)) || this._checkWebfarePayment(),
      ];
      return results.every(Boolean);
    };
    return attempt('TripFinishScript', '__checkAirPageValues', check) ?? false;
  },

  /** A card that was typed is not sent once another payment is chosen. */
  _dropOtherCards(): void {
    const { checkOutData } = this.data;
    if (checkOutData.airMOP !== 'AIR_1') delete checkOutData.otherCreditCard;
    if (checkOutData.webfareMOP !== 'LCC_1') delete checkOutData.otherCreditCardWeb;
  },

  /** There is no message for a switch that is off: a frame shows which one is meant. */
  _checkPass(): boolean {
    const { passCard } = this.data;
    if (passCard?.choices.length && !passCard.chosen) {
      checkForm(this.__getPage().find('#travelPassForm'));
      return false;
    }
    const isMissing = this._isPassSwitchOn() === false;
    this.__getPage().find('.travelPass').toggleClass('selectError', isMissing);
    return !isMissing;
  },

  /** A list that the phone shows as chosen may never have told of a change. */
  _takeAirPayment(): void {
    const { checkOutData } = this.data;
    const chosen = findValue(this.__getPage(), 'airMOPSelect');
    if (chosen !== undefined && chosen !== (checkOutData.airMOP ?? '')) {
      vanto.utils.Json.setValue(checkOutData, 'airMOP', chosen);
    }
  },

  /**
   * What the traveller is not asked can't be missing; so it is below, too. Where a travel pass pays for all flights,
   * nothing more is needed, but what is typed counts.
   */
  _checkAirPayment(): boolean {
    if (!this.hasAirPayment()) return true;
    const { airMOP } = this.data.checkOutData;
    const isTyped = ['CCNumber', 'CCName'].some((name) => findValue(this.__getPage(), name));
    if (this.__isOnlyTpc() && !isTyped) return true;
    if (airMOP) return airMOP !== 'AIR_1' || this.__checkAirMOPOtherCC();
    checkForm(this.__getPage().find('#mopCardForAir'));
    return false;
  },

  __checkAirMOPOtherCC(): boolean {
    const form = this.__getPage().find('#airFormCCAndBillingAddr');
    const isTyped = isTypedAddress(findValue(form, 'addressType'));
    if (!checkForm(isTyped ? form : form.find('#otherCCForm_ID'))) return false;
    this.data.checkOutData.otherCreditCard = readForm(form) as unknown as OtherCard;
    return true;
  },

  _checkAirDelivery(): boolean {
    const { checkOutData } = this.data;
    const isChosen = checkOutData.airMOD && checkOutData.airMOD2 !== '';
    const isNeeded = this.hasAirDelivery() && !this._isPaidByPass();
    if (isChosen || !isNeeded) return this._checkDocuments();
    for (const number of [1, 2]) checkForm(this.__getPage().find(`#modCardForAir${number}`));
    return false;
  },
  /** A travel pass pays for no flight without a ticket. */
  _isPaidByPass(): boolean {
    return this.__isOnlyTpc() && !isWithoutTicket(this.data.dataModel);
  },
  /** Of two wrong documents the first one is told. */
  _checkDocuments(): boolean {
    const { airMOD, airMOD2 } = this.data.checkOutData;
    const isFirstRight = airMOD !== 'ETCKT' || this.__checkAirMODETicket(1);
    return isFirstRight && (airMOD2 !== 'ETCKT' || this.__checkAirMODETicket(2));
  },

  __checkAirMODETicket(number: DeliveryNumber): boolean {
    const page = this.__getPage();
    const list = findField(page, `docType${number}`);
    if (!this.data.dataModel.FOID_enabled || list.length === 0) return true;
    const document = this._readDocument(number);
    const isOfSite = isSiteChoice(this.data, number === 1 ? 'airMOD' : 'airMOD2');
    if (!document.number && isOfSite && this._isPaidByPass()) return true;
    list.parent().toggleClass('inputError', !document.type);
    if (!document.type) return false;
    if (!isValid(findField(page, findNumberField(document.type) + number))) return false;
    const isOtherCC = (findValue(page, 'FOIDIsOtherCC') as 'true' | undefined) ?? false;
    this.data.checkOutData[number === 1 ? 'document' : 'document2'] = { ...document, isOtherCC };
    return true;
  },
  _readDocument(number: DeliveryNumber): Identification {
    const read = (name: string): string | null => findValue(this.__getPage(), name + number) || null;
    const type = (read('docType') ?? '') as Identification['type'];
    const value = read(findNumberField(type));
    const isMasked = type === 'FF' && !!value?.includes('XXXXX');
    const list = detailFields[type];
    return { type, number: isMasked ? null : value, detail: list ? read(list) : null };
  },

  _checkWebfarePayment(): boolean {
    const { webfareMOP } = this.data.checkOutData;
    if (!webfareMOP) {
      if (!this._canPay('BOOL_DISPLAY_WEBFARE_MOP')) return true;
      return this.__getPage().find('#webfareMOPSelect-wrapper').addClass('selectError').length === 0;
    }
    if (storedCards.includes(webfareMOP)) return this.__checkWebfareMOPCCSecurityCode();
    return webfareMOP !== 'LCC_1' || this.__checkWebfareMOPOtherCC();
  },

  __checkWebfareMOPCCSecurityCode(): boolean {
    const form = this.__getPage().find('#formCCSecurityCode');
    if (!checkForm(form)) return false;
    this.data.checkOutData.CCDigitCode = findValue(form, 'CCSecurityCode');
    return true;
  },

  __checkWebfareMOPOtherCC(): boolean {
    const form = this.__getPage().find('#webfareFormCCAndBillingAddr');
    const isTyped = isTypedAddress(findValue(form, 'webf_addressType'));
    if (!checkForm(isTyped ? form : form.find('#otherWebCCForm_ID'))) return false;
    const card = Object.entries(readForm(form)).map(([name, value]) => [name.replace(/^(webf|wf)_/, ''), value]);
    this.data.checkOutData.otherCreditCardWeb = Object.fromEntries(card) as unknown as OtherWebfareCard;
    return true;
  },
});
