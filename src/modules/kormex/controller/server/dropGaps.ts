import { isRecord } from '#kormex/js/shared/shapes';
import { emptyFields, fullLists } from '#kormex/records/answerFields';

const [empty, full] = [emptyFields, fullLists].map((names) => new Set(names.split('\n')));

/**
 * Takes the null entries out of the lists of an answer, so that nobody who reads them has to skip any, but for lists in
 * which a place has a meaning. A list or a record that isn't there may be an empty text.
 */
export function dropGaps<Value>(value: Value, name = ''): Value {
  if (Array.isArray(value)) {
    const entries = value.map((entry) => dropGaps(entry, name));
    return (full.has(name) ? entries : entries.filter((entry) => entry !== null)) as Value;
  }
  if (isRecord(value)) {
    const record: Record<string, unknown> = value;
    for (const [key, field] of Object.entries(record))
      record[key] = field === '' && empty.has(key) ? null : dropGaps(field, key);
  }
  return value;
}
