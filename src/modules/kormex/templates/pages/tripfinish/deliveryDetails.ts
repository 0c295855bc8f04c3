import { formatCompactDate } from '#kormex/js/dates/formatCompactDate';
import type { DeliveryInput, RailIdentification } from '#kormex/records/booking/DeliveryInput';
import { defineMembers } from '#vanto/global/defineMembers';
import { findField, getFieldValue } from './formFields';

interface Form extends modules.kormex.templates.pages.tripfinish.TripFinishScript {}

/** The fields of the checkout data that depend on how the tickets are delivered. */
const details = [
  'document',
  'document2',
  'emailKey',
  'emailValue',
  'mobileKey',
  'mobileValue',
  'RTKLDocument',
  'RTKLConfirmDocument',
  'railDocType',
  'railDocNumber',
  'railDocExpDate',
  'railDocID',
] as const;

/** Reads the details of the selected ticket deliveries from the checkout form. */
export const deliveryDetails = defineMembers<Form>()({
  fetchDateContent(day: string, month: string, year: string): string {
    return `${formatCompactDate(day, month, year)}2359`;
  },

  railMODData(): void {
    const { data, moduleCtrl } = this;
    const { checkOutData, dataModel } = data;
    // A failed booking may have left the details of a delivery that is no longer selected. So delete all details first.
    for (const key of details) delete checkOutData[key];
    if (checkOutData.airMOD === 'ETCKT') checkOutData.document = this._readDocument(1);
    if (checkOutData.airMOD2 === 'ETCKT') checkOutData.document2 = this._readDocument(2);
    if (checkOutData.railMOD === 'RTKL') {
      Object.assign(
        checkOutData,
        dataModel.railProvider === 'SJ' ? this._readTicketlessDocuments() : this._readTicketlessContacts(),
      );
    } else if (checkOutData.railMOD === 'RTIC') {
      Object.assign(checkOutData, this._readTicketMachineDocument());
    }
    // `railMod` is emptied below. So if the traveller submits the form a second time, it is already empty and must not
    // replace the stored copy.
    if (!jQuery.isEmptyObject(checkOutData.railMod)) moduleCtrl.setRailMODData(checkOutData.railMod);
    checkOutData.railMod = {};
    if (dataModel.railProvider === 'SNCF') checkOutData.railProvider = 'SNCF';
  },

  /**
   * Undoes the changes that submitting the form has made to the checkout data and the model, so that the traveller can
   * continue to edit the form.
   */
  _undoSubmissionChanges(): void {
    const { checkOutData, dataModel, isAirTrip } = this.data;
    dataModel.tripType.isAir = isAirTrip;
    const storedDelivery = this.moduleCtrl.getRailMODData();
    if (storedDelivery && jQuery.isEmptyObject(checkOutData.railMod)) checkOutData.railMod = storedDelivery;
  },

  _readFieldValue(name: string): string {
    return getFieldValue(this.__getPage(), name) ?? '';
  },
  _readDate(prefix: 'RTKL' | 'CC' | 'FF'): string {
    const [day, month, year] = ['day', 'month', 'year'].map((part) => this._readFieldValue(prefix + part));
    return this.fetchDateContent(day || '1', month, year);
  },

  _readTicketlessContacts(): DeliveryInput {
    const [emailKey, mobileKey, mobileValue] = ['Email', 'Mobile', 'MobileMobile'].map((name) =>
      this._readFieldValue(name),
    );
    return {
      emailValue: this._readFieldValue('EmailEmail'),
      ...(mobileValue && { mobileValue }),
      ...(emailKey && { emailKey }),
      ...(mobileKey && { mobileKey }),
      rtklDOB: this._readDate('RTKL'),
    };
  },

  _readTicketlessDocuments(): DeliveryInput {
    const name = this._readFieldValue('RTKLdoc');
    return {
      RTKLDocument: { name, code: this._readFieldValue('RTKLDocRef') },
      RTKLConfirmDocument: name === 'EM' ? { name: 'PH', code: this._readFieldValue('RTKLPhoneNumber') } : null,
    };
  },

  _readTicketMachineDocument(): DeliveryInput {
    const page = this.__getPage();
    const railDocType = getFieldValue(page, 'FormIdentifier') as RailIdentification | undefined;
    const identificationName = this._readFieldValue('Identification Name');
    if (railDocType === 'FF') {
      return {
        railDocType,
        railDocNumber: this._readFieldValue('FFIdentification Document Reference'),
        ...(findField(page, 'FFday').length > 0 && { railDocExpDate: this._readDate('FF') }),
        ...(identificationName === 'SNCF' && { railDocID: 'FF_1' }),
      };
    }
    if (railDocType === 'CC') {
      const isNewCard = identificationName === 'a';
      return {
        railDocType,
        railDocNumber: this._readFieldValue('CCIdentification Document Reference'),
        ...(isNewCard && { railDocExpDate: this._readDate('CC') }),
        ...(identificationName && { railDocID: isNewCard ? 'NEW' : identificationName }),
      };
    }
    return railDocType ? { railDocType } : {};
  },
});
