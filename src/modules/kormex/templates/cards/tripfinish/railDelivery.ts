import { formatCompactDate } from '#kormex/js/dates/formatCompactDate';
import { parseLocalDate } from '#kormex/js/dates/parseLocalDate';
import { stop } from '#kormex/js/page/taps';
import type { DateParts, RailDeliveryForm } from '#kormex/records/booking/RailDeliveryForm';
import type { RailDocument } from '#kormex/records/booking/RailOffer';
import type { CodeAndName } from '#kormex/records/CodeAndName';
import { type FormField, required } from '#kormex/templates/lib/FieldRow';
import { defineMembers } from '#vanto/global/defineMembers';
import type { DeliveryRow } from './DeliveryRow';
import { createNumberOptions, getMonthNames } from './dateLists';
import { createExpiryChecks } from './expiryDate';
import { findCode } from './findCode';
import { isPreselectedBySite } from './sitePreselection';

interface ModCardScript extends modules.kormex.templates.cards.tripfinish.MODCardScript {}

type Contact = 'Email' | 'Mobile';
/**
 * A date in the form: the date of birth ("RTKL"), or the expiry date of a credit card ("CC") or frequent-traveller card
 * ("FF").
 */
type RailDate = 'RTKL' | 'CC' | 'FF';

/**
 * The codes of e-mail addresses and mobile numbers: `stored` for those in the profile, `added` for a new one. `type`
 * identifies the entry in `SNCFRTKLFoidList` that contains the default.
 */
const contactCodes = {
  Email: { stored: ['E1', 'E2', 'E3'], added: 'DELIV_E1', type: 'EM' },
  Mobile: { stored: ['M1', 'M2'], added: 'DELIV_M1', type: 'MP' },
} as const;
const selectionKeys = {
  Email: 'emailSelected',
  Mobile: 'mobileSelected',
  FormIdentifier: 'formIdentifierSelected',
} as const;
const newContactKeys = { Email: 'emailSelectedForNew', Mobile: 'mobileSelectedForNew' } as const;
const dateKeys = { RTKL: 'bDate', CC: 'expiryCC', FF: 'expiryFF' } as const;

/** The attributes and validation rules of the fields for an e-mail address and a phone number. */
const contactFields = {
  Email: {
    type: 'email',
    autocomplete: 'email',
    capitals: 'none',
    checks: { validators: 'req|email', codes: '350004|1011' },
  },
  Mobile: { type: 'tel', autocomplete: 'tel', checks: { validators: 'PhSNCFValidFormat:15', codes: '350007' } },
} satisfies Record<Contact, Partial<FormField>>;
const phoneWithCountry = { validators: 'req|PhValidFormat', codes: '350004|PhValidationErrorMessage' };
const referenceLength = 54;

/**
 * Removes the spaces from a phone number, and replaces "+" or "00" at its start with `prefix`. For example, the British
 * country code is "0044" for the railway SNCF and "44" for SJ.
 */
const formatPhone = (number: string, prefix: '00' | ''): string =>
  number.replace(/\s/g, '').replace(/^(\+|00)/, prefix);

const splitDate = (date: Date): DateParts => ({
  day: date.getDate(),
  month: date.getMonth(),
  year: date.getFullYear(),
});

/** Formats a date for the hidden field with which it is validated. In this format, January is month 0. */
const formatDateForValidation = ({ day, month, year }: Partial<DateParts>): string =>
  formatCompactDate(day ?? '', month ?? '', year ?? '');

/** The fields for the delivery of train tickets. They depend on the selected delivery option and on the railway. */
export const railDelivery = defineMembers<ModCardScript>()({
  createRailDeliveryRow(): DeliveryRow {
    const { checkOutData, dataModel, label } = this.data;
    const { rail_mod, readonly_rail_mod } = dataModel;
    const { railMOD } = checkOutData;
    const isPreselected = isPreselectedBySite(this.data, 'railMOD');
    const field = {
      id: 'railMODSelect',
      title: label.Headers.MOD,
      value: railMOD,
      prompt: label.EmptySelection,
      options: (rail_mod ?? []).filter(({ code }) => !isPreselected || !readonly_rail_mod || code === railMOD),
      checks: required,
      isFixed: isPreselected && !!this.moduleCtrl.getSummaryToPnr() && !!kormex.appCtrl.isRailInitialElement,
      onChange: this.setRailMOD,
    };
    return { fields: [field] };
  },
  setRailMOD(event: vanto.templates.DomEventWrapper): void {
    stop(event);
    vanto.utils.Json.setValue(this.data.checkOutData, 'railMOD', event.target?.getValue());
    this._refreshScrollerAfterResize();
  },

  createRailDetailRows(): DeliveryRow[] {
    const { checkOutData, dataModel } = this.data;
    if (checkOutData.railMOD === 'RTIC') return this.createMachineDocumentRows();
    if (checkOutData.railMOD !== 'RTKL') return [];
    if (dataModel.railProvider === 'SJ') return this._createSjIdentificationRows();
    const birthday = this.createDateRow('RTKL', this.data.label.dob);
    return [birthday, ...this._createContactRows('Email'), ...this._createContactRows('Mobile')];
  },

  /** Returns the state of the fields for train tickets. It is preserved when the page is rendered again. */
  getRailForm(): RailDeliveryForm {
    this.data.checkOutData.railMod ??= {};
    return this.data.checkOutData.railMod;
  },

  _createContactRows(kind: Contact): DeliveryRow[] {
    const { dataModel, label } = this.data;
    const { stored, added, type } = contactCodes[kind];
    const storedCodes: readonly string[] = stored;
    const entries = (dataModel.RTKLMODValueList ?? []).filter(
      ({ docCode, docNumber }) => docCode === added || (docNumber && storedCodes.includes(docCode)),
    );
    if (entries.length === 0) return [];
    const options = this.createDocumentOptions(entries);
    const { docId, readOnly } = dataModel.SNCFRTKLFoidList?.find(({ docCode }) => docCode === type) ?? {};
    // Preselect an entry if there is no choice: the list is read-only, or its only entry comes from the profile.
    const isPreselected = readOnly || (entries.length === 1 && entries[0].docCode !== added);
    const selectedCode =
      this.getRailForm()[selectionKeys[kind]] ?? (isPreselected ? findCode(options, docId, entries[0].docCode) : null);
    const selectedEntry = entries.find(({ docCode }) => docCode === selectedCode);
    const contactField: FormField = {
      id: kind,
      value: selectedEntry?.docCode,
      prompt: this.moduleRes.res.engagementCode.label.emptyOption,
      options,
      checks: required,
      isFixed: readOnly,
      onChange: this.setRailModDetail,
      argument: kind,
    };
    const rows: DeliveryRow[] = [{ label: kind === 'Email' ? label.email : label.mphone, fields: [contactField] }];
    return selectedEntry
      ? [...rows, this._createContactFieldRow(kind, selectedEntry, selectedEntry.docCode === added)]
      : rows;
  },
  createDocumentOptions(entries: RailDocument[]): CodeAndName[] {
    return entries.map(({ docCode, docName }) => ({ code: docCode, name: docName || this.getCCDescription(docCode) }));
  },

  /**
   * Creates the field for an e-mail address or a phone number. An entry from the profile can't be changed here, so it
   * isn't validated.
   */
  _createContactFieldRow(kind: Contact, { docNumber }: RailDocument, isNew: boolean): DeliveryRow {
    const { email, mphone, text6, text7, supportedFormatsR, text8, text9 } = this.data.label;
    const title = kind === 'Email' ? email : mphone;
    const field: FormField = {
      ...contactFields[kind],
      ...(!isNew && { isFixed: true, checks: undefined }),
      id: kind + kind,
      title,
      placeholder: title,
      value: isNew ? this.getRailForm()[newContactKeys[kind]] : docNumber,
      onChange: kind === 'Email' ? this.setDetail : this.setPhone,
      argument: newContactKeys[kind],
    };
    return { fields: [field], help: kind === 'Mobile' ? [text6, text7, supportedFormatsR, text8, text9] : undefined };
  },

  /**
   * Creates the fields that identify the traveller for the railway SJ: either a mobile number, or an e-mail address
   * with a phone number that receives the confirmation.
   */
  _createSjIdentificationRows(): DeliveryRow[] {
    const { checkOutData, dataModel, label } = this.data;
    const { RTKLDocument, RTKLConfirmDocument } = checkOutData;
    const form = this.getRailForm();
    const offeredDocuments = dataModel.RTKLFoidList ?? [];
    const fixedDocuments = offeredDocuments.filter(({ readOnly }) => readOnly && dataModel.read_only_FOID);
    const documents = (fixedDocuments.length > 0 ? fixedDocuments : offeredDocuments).map((document) => ({
      ...document,
      docCode: document.docCode || 'EM',
    }));
    const findDocument = (code?: string): RailDocument | undefined => documents.find(({ docCode }) => docCode === code);
    const selectedDocument =
      findDocument(form.selectedRTKL) ?? findDocument(RTKLDocument?.name) ?? findDocument('EM') ?? documents[0];
    if (!selectedDocument) return [];
    const isPhone = selectedDocument.docCode === 'MP';
    const documentField: FormField = {
      id: 'RTKLdoc',
      name: 'docType',
      value: selectedDocument.docCode,
      options: this.createDocumentOptions(documents),
      onChange: this.setRTKLFOID,
    };
    const referenceField = this._createReferenceField(
      'RTKLDocRef',
      isPhone,
      isPhone ? undefined : selectedDocument.docName || label.email,
    );
    const currentReference = form.RTKLDocRef ?? RTKLDocument?.code ?? selectedDocument.docNumber;
    referenceField.value = isPhone ? formatPhone(currentReference ?? '', '') : currentReference;
    const rows: DeliveryRow[] = [{ label: label.FormOfIdentification, fields: [documentField] }];
    const formatHints = [label.supportedFormats, label.text1, label.text2, label.text3, label.text4, label.text5];
    if (isPhone) return [...rows, { label: label.PhoneNumber, fields: [referenceField], help: formatHints }];

    const phoneField = this._createReferenceField('RTKLPhoneNumber', true);
    const storedPhone = selectedDocument.associatedDocuments?.filter(({ docCode }) => docCode === 'PH').at(-1);
    phoneField.value = formatPhone(
      form.RTKLPhoneNumber ?? RTKLConfirmDocument?.code ?? storedPhone?.docNumber ?? '',
      '',
    );
    const confirmationField = {
      id: 'confirmationDoc',
      name: 'docType',
      value: 'PH',
      options: [{ code: 'PH', name: label.Phone }],
    };
    return [
      ...rows,
      { fields: [referenceField] },
      { label: label.ConfirmTo, fields: [confirmationField] },
      { label: label.PhoneNumber, fields: [phoneField], help: formatHints },
    ];
  },
  _createReferenceField(id: 'RTKLDocRef' | 'RTKLPhoneNumber', isPhone: boolean, title?: string): FormField {
    return {
      ...(isPhone ? { ...contactFields.Mobile, checks: phoneWithCountry } : contactFields.Email),
      id,
      title,
      placeholder: title,
      maxLength: referenceLength,
      onChange: isPhone ? this.setPhone : this.setDetail,
      argument: id,
    };
  },
  /**
   * Changes how the traveller is identified, for example by e-mail address, and clears the details entered for the
   * previous choice.
   */
  setRTKLFOID(event: vanto.templates.DomEventWrapper): void {
    const { checkOutData } = this.data;
    delete checkOutData.RTKLDocument;
    delete checkOutData.RTKLConfirmDocument;
    const changes = { selectedRTKL: event.target?.getValue(), RTKLDocRef: undefined, RTKLPhoneNumber: undefined };
    this.changeRailForm(changes);
  },

  setRailModDetail(
    { target }: vanto.templates.DomEventWrapper,
    list: keyof typeof selectionKeys | 'Identification Name',
  ): void {
    const code = target?.getValue();
    if (list === 'Identification Name') this.selectRailCard(code);
    else this.changeRailForm({ [selectionKeys[list]]: code });
  },
  /** Stores changes to the form and refreshes its details, because the form may now need other fields. */
  changeRailForm(changes: RailDeliveryForm): void {
    Object.assign(this.getRailForm(), changes);
    this.$refresh({ section: 'railDetails' });
    this._refreshScrollerAfterResize();
  },
  /** Stores the value that the traveller has entered, without refreshing the form. */
  setDetail(event: vanto.templates.DomEventWrapper, key: keyof RailDeliveryForm): void {
    Object.assign(this.getRailForm(), { [key]: event.target?.getValue() });
  },

  /**
   * Stores a phone number. When the traveller leaves the field, the number is shown in the format in which it is sent.
   */
  setPhone(
    event: vanto.templates.DomEventWrapper,
    key: 'mobileSelectedForNew' | 'RTKLDocRef' | 'RTKLPhoneNumber',
  ): void {
    const { target, type } = event;
    const prefix = key === 'mobileSelectedForNew' ? '00' : '';
    if (type === 'change') target?.setValue(formatPhone(target.getValue() ?? '', prefix));
    this.setDetail(event, key);
  },

  /** Creates the selection lists for the day, month and year of a date. The expiry date of a credit card has no day. */
  createDateRow(type: RailDate, label: string, isFixed = false): DeliveryRow {
    const formLabels = this.data.label;
    const date = this._getRailDate(type);
    const { day, month, year } = date;
    const thisYear = new Date().getFullYear();
    const listsByPart = {
      day: { value: day, options: createNumberOptions(1, 31) },
      month: {
        value: month === undefined ? month : month + 1,
        options: getMonthNames().map((name, index) => ({ code: String(index + 1), name })),
      },
      year: {
        value: year,
        options: isFixed
          ? createNumberOptions(Number(year), Number(year))
          : createNumberOptions(thisYear, thisYear + (type === 'RTKL' ? -99 : 39)),
      },
    };
    const parts = type === 'CC' ? (['month', 'year'] as const) : (['day', 'month', 'year'] as const);
    const fields = parts.map((part) => ({
      id: type + part,
      title: `${label}: ${formLabels[part]}`,
      prompt: formLabels[part],
      ...listsByPart[part],
      value: findCode(listsByPart[part].options, listsByPart[part].value?.toString()),
      isFixed,
      checks: part === 'year' && type !== 'RTKL' && !isFixed ? createExpiryChecks(`${type}month`) : undefined,
      onChange: this.setDate,
      argument: [type, part],
    }));
    const fullDateField: FormField = {
      id: `${type}dob`,
      type: 'hidden',
      value: formatDateForValidation(date),
      checks: { validators: 'dobDateFormat', codes: '350011' },
    };
    return { label, isStacked: true, fields: type === 'CC' ? fields : [...fields, fullDateField] };
  },
  /**
   * Returns the date that the traveller has selected or, if there is none, the default date. If the date of birth is
   * unknown, the result is an empty record.
   */
  _getRailDate(type: RailDate): Partial<DateParts> {
    const selectedDate = this.getRailForm()[dateKeys[type]];
    if (selectedDate) return selectedDate;
    if (type !== 'RTKL') return splitDate(this.getCardExpiryDate(type));
    const birthday = parseLocalDate(this.data.dataModel.travellerList?.[0]?.dob);
    return birthday ? splitDate(birthday) : {};
  },
  setDate(event: vanto.templates.DomEventWrapper, [type, part]: [RailDate, keyof DateParts]): void {
    const value = event.target?.getValue();
    const date = { ...this._getRailDate(type), [part]: part === 'month' ? Number(value) - 1 : value };
    this.getRailForm()[dateKeys[type]] = date;
    jQuery(`#${type}dob`).val(formatDateForValidation(date));
  },
});
