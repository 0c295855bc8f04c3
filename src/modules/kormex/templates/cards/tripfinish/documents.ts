import type { DocumentType, IdentityDocument, Passport } from '#kormex/records/booking/AirDeliveryOffer';
import type { Identification } from '#kormex/records/booking/DeliveryInput';
import type { ProfileCard } from '#kormex/records/User';
import { type FormField, required, requiredNumber } from '#kormex/templates/lib/FieldRow';
import { defineMembers } from '#vanto/global/defineMembers';
import type { DeliveryRow } from './DeliveryRow';
import { findCode } from './findCode';
import { listProgrammes } from './listProgrammes';

interface ModCardScript extends modules.kormex.templates.cards.tripfinish.MODCardScript {}

/**
 * A section of the form for the delivery of tickets. Section "2" is for the return, if its tickets are delivered
 * separately.
 */
export type Section = '1' | '2';

/**
 * The selection lists for the identity document: the type of document (`FOID`), and the credit card (`CCFOID`),
 * frequent-flyer programme (`FFFOID`) or passport (`PPFOID`) that serves as the document.
 */
type DocumentListName = 'FOID' | 'CCFOID' | 'FFFOID' | 'PPFOID';
type SelectionKey = `selected${DocumentListName}${'' | '2'}`;

/** The code of the selected entry in each list. Keys that end in "2" belong to the second section of the form. */
export type DocumentSelections = Partial<Record<SelectionKey, string>>;

const getSelectionKey = (listName: DocumentListName, index: Section): SelectionKey =>
  `selected${listName}${index === '1' ? '' : '2'}`;

/** The code of the option to enter a frequent-flyer programme or passport that isn't in the profile. */
const other = 'NEW';

/** Maps `selected_air_document`, the document preselected by the booking site, to the code of a passport. */
const selectedPassports: Partial<Record<string, string>> = { PP_1: 'P1', PP_2: 'P2' };

const lettersAndDigits = { validators: 'req|alphanum', codes: '350004|350006' };

/** The fields for the document that identifies the holder of an e-ticket. */
export const documents = defineMembers<ModCardScript>()({
  /** Returns the identity document that is stored for a section of the form. */
  _getDocument(index: Section): Identification | null | undefined {
    const { document, document2 } = this.data.checkOutData;
    return index === '1' ? document : document2;
  },
  _clearDocument(index: Section): void {
    delete this.data.checkOutData[index === '1' ? 'document' : 'document2'];
  },

  createDocumentRows(index: Section): DeliveryRow[] {
    const { dataModel } = this.data;
    const { airDefaultFoidValues, FOID_enabled, foidList } = dataModel;
    const documentTypes = (foidList ?? []).filter(({ code }) => code !== 'FF' || listProgrammes(dataModel).length > 0);
    if (!FOID_enabled || documentTypes.length === 0) return [];
    const preferredCodes = [
      this.data[getSelectionKey('FOID', index)],
      this._getDocument(index)?.type,
      airDefaultFoidValues?.[0]?.code,
    ];
    const type =
      documentTypes.find(({ code }) => code === findCode(documentTypes, ...preferredCodes)) ?? documentTypes[0];
    const options = documentTypes.map(({ code, name }) => ({ code, name: name ?? '' }));
    const documentTypeField = {
      id: `docType${index}`,
      value: type.code,
      options,
      onChange: this.setFOID,
      argument: index,
    };
    return [
      { label: this.data.label.DocumentType, fields: [documentTypeField] },
      ...this._createDocumentDetailRows(type, index),
    ];
  },
  _createDocumentDetailRows(type: IdentityDocument, index: Section): DeliveryRow[] {
    if (type.code === 'CC') return this._createCreditCardRows(index);
    if (type.code === 'FF') return this._createProgrammeRows(index);
    if (type.code === 'PP' && !isEmpty(this.data.dataModel.passports)) return this._createPassportRows(index);
    const field: FormField = {
      // The validation expects a passport number in the field `FOIDPPVALUE`, even if the profile has no passports.
      id: (type.code === 'PP' ? 'FOIDPPVALUE' : 'FOIDDOCNUM') + index,
      name: `docNumber${index}`,
      value: this._getDocument(index)?.number ?? (type.id === 'PP' ? '' : type.value),
      capitals: 'characters',
      checks: lettersAndDigits,
    };
    return [{ label: this.data.label.DocumentNumber, fields: [field] }];
  },

  /**
   * Creates the fields for a credit card that serves as the document. The list contains the cards of the profile,
   * followed by the card types. The traveller selects a card type to enter a card that isn't in the profile.
   */
  _createCreditCardRows(index: Section): DeliveryRow[] {
    const { dataModel, label } = this.data;
    const { airDefaultFoidValues, listCC, selected_air_document } = dataModel;
    const document = this._getDocument(index);
    const cards = this._getProfileCards();
    const cardTypes = listCC ?? [];
    const options = [
      ...cards.map(({ id, description }) => ({ code: id, name: description || this.getCCDescription(id) })),
      ...cardTypes.map(({ code, description }) => ({
        code,
        name: label.otherCardOfType.replace('{0}', () => description ?? ''),
      })),
    ];
    const [profileDocument] = airDefaultFoidValues ?? [];
    const preferredCodes = [
      this.data[getSelectionKey('CCFOID', index)],
      document?.detail,
      selected_air_document,
      cards[0]?.id,
    ];
    const selectedCode = findCode(options, ...preferredCodes, profileDocument?.vendor) ?? options[0]?.code;
    const isOtherCard = cardTypes.some(({ code }) => code === selectedCode);
    const profileNumber = profileDocument?.vendor === selectedCode && !document?.number ? profileDocument?.value : null;
    const cardNumber = cards.find(({ id }) => id === selectedCode)?.accountNumber || profileNumber;
    const cardField = { id: `CCFOID${index}`, value: selectedCode, options, onChange: this.setCCFOID, argument: index };
    const numberField: FormField = cardNumber
      ? { id: `storedNumber${index}`, name: 'docNumber', value: cardNumber, isFixed: true }
      : {
          id: `FOIDCCNUMBER${index}`,
          name: 'docNumber',
          value: document?.number,
          inputMode: 'numeric',
          autocomplete: 'cc-number',
          checks: requiredNumber,
        };
    const marker: FormField[] = isOtherCard ? [{ id: 'FOIDIsOtherCC', type: 'hidden', value: 'true' }] : [];
    return [
      { label: label.otherCC.CCType, fields: [cardField] },
      { label: label.otherCC.Number, fields: [numberField, ...marker] },
    ];
  },
  /** Returns the cards of the profile that can identify the traveller. The company's own card ("GHOST_1") can't. */
  _getProfileCards(): ProfileCard[] {
    return (this.moduleCtrl.getUser()?.creditCards ?? []).filter(({ id }) => id !== 'GHOST_1');
  },
  getCCDescription(id: string): string {
    const names: Record<string, { label: string } | undefined> = this.data.label.airMOP;
    return names[id]?.label ?? '';
  },

  _createProgrammeRows(index: Section): DeliveryRow[] {
    const { dataModel, label } = this.data;
    const { name, other: otherName, value: numberName } = label.frequentFlyer;
    const programmes = listProgrammes(dataModel);
    const options = [
      ...programmes.map((programme) => ({ code: programme.code ?? '', name: programme.name ?? '' })),
      { code: other, name: otherName },
    ];
    const document = this._getDocument(index);
    const preferredCodes = [this.data[getSelectionKey('FFFOID', index)], document?.detail, document && other];
    const selectedCode = findCode(options, ...preferredCodes) ?? options[0].code;
    const storedNumber = programmes.find(({ code }) => (code ?? '') === selectedCode)?.value;
    return [
      {
        label: name,
        fields: [{ id: `FFFOID${index}`, value: selectedCode, options, onChange: this.setFFFOID, argument: index }],
      },
      { label: numberName, fields: [this._createNumberField(`FOIDFFVALUE${index}`, storedNumber, document?.number)] },
    ];
  },

  _createPassportRows(index: Section): DeliveryRow[] {
    const { dataModel, label } = this.data;
    const passports = (dataModel.passports ?? []).filter(({ number }) => number);
    const options = [
      ...passports.map(({ code, passportName = '' }) => ({ code, name: passportName })),
      { code: other, name: label.frequentFlyer.other },
    ];
    const document = this._getDocument(index);
    const preselectedCode = selectedPassports[dataModel.selected_air_document ?? ''];
    const preferredCodes = [
      this.data[getSelectionKey('PPFOID', index)],
      document?.detail,
      document ? other : preselectedCode,
    ];
    const selectedCode = findCode(options, ...preferredCodes) ?? other;
    const storedNumber = passports.find(({ code }) => code === selectedCode)?.number;
    const enteredNumber = document?.detail === other ? document.number : '';
    return [
      {
        label: label.documentType.PP.label,
        fields: [{ id: `PPFOID${index}`, value: selectedCode, options, onChange: this.setPPFOID, argument: index }],
      },
      {
        label: label.otherCC.Number,
        fields: [this._createNumberField(`FOIDPPVALUE${index}`, storedNumber, enteredNumber)],
      },
    ];
  },
  setPassportData(passports?: Passport[] | null): void {
    const { label } = this.data.label.documentType.PP;
    for (const [position, passport] of (passports ?? []).entries()) passport.passportName = `${label} ${position + 1}`;
  },

  /** Creates the field for the number of a document. A number from the profile can't be changed here. */
  _createNumberField(id: string, storedNumber?: string | null, enteredNumber?: string | null): FormField {
    const field: FormField = { id, name: 'docNumber', capitals: 'characters' };
    return storedNumber
      ? { ...field, value: storedNumber, isFixed: true }
      : { ...field, value: enteredNumber, checks: required };
  },

  setFOID(event: vanto.templates.DomEventWrapper, index: Section): void {
    const { data } = this;
    data[getSelectionKey('CCFOID', index)] = this._getProfileCards()[0]?.id;
    this.setUsedPassportNumber(index);
    this._selectDocument(event, 'FOID', index);
  },
  setUsedPassportNumber(index: Section): void {
    this.data[getSelectionKey('PPFOID', index)] = this.data.dataModel.passportUsed ?? undefined;
  },
  setCCFOID(event: vanto.templates.DomEventWrapper, index: Section): void {
    this._selectDocument(event, 'CCFOID', index);
  },
  setFFFOID(event: vanto.templates.DomEventWrapper, index: Section): void {
    this._selectDocument(event, 'FFFOID', index);
  },
  setPPFOID(event: vanto.templates.DomEventWrapper, index: Section): void {
    this._selectDocument(event, 'PPFOID', index);
  },
  /** Stores the entry selected in a list, and discards the document that was stored for the previous selection. */
  _selectDocument(event: vanto.templates.DomEventWrapper, listName: DocumentListName, index: Section): void {
    const type = jQuery(`#docType${index}`).val() as DocumentType;
    this._clearDocument(index);
    this.data[getSelectionKey('FOID', index)] = type;
    this.data[getSelectionKey(listName, index)] = event.target?.getValue();
    this.$refresh({ section: `FOIDDetails${index}` });
    this._refreshScrollerAfterResize();
  },
});
