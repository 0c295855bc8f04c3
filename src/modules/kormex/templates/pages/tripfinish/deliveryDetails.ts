import { writeDay } from '#kormex/js/shared/writeDay';
import type { DeliveryInput, RailIdentification } from '#kormex/records/booking/DeliveryInput';
import { members } from '#vanto/global/members';
import { findField, findValue } from './formFields';

interface Form extends modules.kormex.templates.pages.tripfinish.TripFinishScript {}

/** What the ways of delivery add to the record. */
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

/** The details of the chosen deliveries, as the page has them. */
export const deliveryDetails = members<Form>()({
  fetchDateContent(day: string, month: string, year: string): string {
    return `${writeDay(day, month, year)}2359`;
  },

  railMODData(): void {
    const { data, moduleCtrl } = this;
    const { checkOutData, dataModel } = data;
    // A Confirm that was refused has left those of another delivery
    for (const key of details) delete checkOutData[key];
    if (checkOutData.airMOD === 'ETCKT') checkOutData.document = this._readDocument(1);
    if (checkOutData.airMOD2 === 'ETCKT') checkOutData.document2 = this._readDocument(2);
    if (checkOutData.railMOD === 'RTKL') {
      Object.assign(checkOutData, dataModel.railProvider === 'SJ' ? this._readReference() : this._readContacts());
    } else if (checkOutData.railMOD === 'RTIC') {
      Object.assign(checkOutData, this._readMachineDocument());
    }
    // A second tap finds it gone already
    if (!jQuery.isEmptyObject(checkOutData.railMod)) moduleCtrl.setRailMODData(checkOutData.railMod);
    checkOutData.railMod = {};
    if (dataModel.railProvider === 'SNCF') checkOutData.railProvider = 'SNCF';
  },

  /** Puts back what Confirm has taken out of the record and the model: the form needs it to be changed. */
  _undoConfirm(): void {
    const { checkOutData, dataModel, hasTickets } = this.data;
    dataModel.tripType.isAir = hasTickets;
    const kept = this.moduleCtrl.getRailMODData();
    if (kept && jQuery.isEmptyObject(checkOutData.railMod)) checkOutData.railMod = kept;
  },

  _readPart(name: string): string {
    return findValue(this.__getPage(), name) ?? '';
  },
  _readDate(prefix: 'RTKL' | 'CC' | 'FF'): string {
    const [day, month, year] = ['day', 'month', 'year'].map((part) => this._readPart(prefix + part));
    return this.fetchDateContent(day || '1', month, year);
  },

  _readContacts(): DeliveryInput {
    const [emailKey, mobileKey, mobileValue] = ['Email', 'Mobile', 'MobileMobile'].map((name) => this._readPart(name));
    return {
      emailValue: this._readPart('EmailEmail'),
      ...(mobileValue && { mobileValue }),
      ...(emailKey && { emailKey }),
      ...(mobileKey && { mobileKey }),
      rtklDOB: this._readDate('RTKL'),
    };
  },

  _readReference(): DeliveryInput {
    const name = this._readPart('RTKLdoc');
    return {
      RTKLDocument: { name, code: this._readPart('RTKLDocRef') },
      RTKLConfirmDocument: name === 'EM' ? { name: 'PH', code: this._readPart('RTKLPhoneNumber') } : null,
    };
  },

  _readMachineDocument(): DeliveryInput {
    const page = this.__getPage();
    const railDocType = findValue(page, 'FormIdentifier') as RailIdentification | undefined;
    const chosen = this._readPart('Identification Name');
    if (railDocType === 'FF') {
      return {
        railDocType,
        railDocNumber: this._readPart('FFIdentification Document Reference'),
        ...(findField(page, 'FFday').length > 0 && { railDocExpDate: this._readDate('FF') }),
        ...(chosen === 'SNCF' && { railDocID: 'FF_1' }),
      };
    }
    if (railDocType === 'CC') {
      const isNew = chosen === 'a';
      return {
        railDocType,
        railDocNumber: this._readPart('CCIdentification Document Reference'),
        ...(isNew && { railDocExpDate: this._readDate('CC') }),
        ...(chosen && { railDocID: isNew ? 'NEW' : chosen }),
      };
    }
    return railDocType ? { railDocType } : {};
  },
});
