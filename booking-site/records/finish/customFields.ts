import type { CustomField as FieldRecord } from '#kormex/records/booking/CustomField';
import { type CustomField, customFields } from '../../data/customFields';
import type { Traveller } from '../../data/travellers';
import { translate } from '../../language';

export const listCustomFields = ({ site }: Traveller): { company: CustomField[]; airline: CustomField[] } =>
  customFields[site] ?? { company: [], airline: [] };

/**
 * Creates the records of custom fields. If an editable list field has no values here, the application requests them
 * with "getCustomFields".
 */
export const createCustomFieldRecords = (fields: CustomField[], language: string): FieldRecord[] =>
  fields.map(({ label, type, isMandatory = false, fixedValue = null, options = {} }, index) => ({
    id: index + 1,
    label: translate(label, language),
    type,
    mandatory: isMandatory,
    readOnly: fixedValue !== null,
    value: fixedValue,
    description: type === 'LIST' ? fixedValue : null,
    valuesList: Object.entries(options).map(([code, name]) => ({ code, name: translate(name, language) })),
  }));
