import type { FilledField } from '#kormex/records/booking/TravellerInput';
import type { CustomField } from '../data/customFields';
import { assertValid } from '../InvalidRequest';
import { Refusal } from '../Refusal';

function checkCustomField(
  { label, isMandatory, pattern, options, codes }: CustomField,
  value: string | undefined,
): void {
  if (!value) {
    if (isMandatory) throw new Refusal(350004, label);
    return;
  }
  if (pattern && !pattern.rule.test(value)) throw new Refusal(350011, label);
  const values = codes ?? (options && Object.keys(options));
  if (values && !values.includes(value)) throw new Refusal(350009, label);
}

/**
 * Checks the custom fields of a company or an airline. The name of a field in the request contains its number, such as
 * "CUSTOM_FIELD_VALUE_1_1" for the first field.
 */
export function checkCustomFields<Prefix extends string>(
  prefix: Prefix,
  fields: CustomField[],
  filledFields: FilledField<Prefix>[] = [],
): void {
  const getFieldName = (index: number): string => `${prefix}_VALUE_${index + 1}_1`;
  const editableNames = fields.flatMap(({ fixedValue }, index) => (fixedValue ? [] : getFieldName(index)));
  for (const { name } of filledFields)
    assertValid(editableNames.includes(name), `${name} must be one of the editable fields`);
  for (const [index, field] of fields.entries())
    checkCustomField(field, filledFields.find(({ name }) => name === getFieldName(index))?.code);
}
