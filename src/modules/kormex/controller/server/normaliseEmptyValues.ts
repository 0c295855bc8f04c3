import { isRecord } from '#kormex/js/shared/shapes';
import { emptyFields, fullLists } from '#kormex/records/responseFields';

const [empty, full] = [emptyFields, fullLists].map((names) => new Set(names.split('\n')));

/**
 * Removes null entries from the lists in a response, except from lists in which the position of an entry matters. If
 * the booking site has sent an empty string for a missing list or record, replaces it with null.
 */
export function normaliseEmptyValues<Value>(value: Value, name = ''): Value {
  if (Array.isArray(value)) {
    const entries = value.map((entry) => normaliseEmptyValues(entry, name));
    return (full.has(name) ? entries : entries.filter((entry) => entry !== null)) as Value;
  }
  if (isRecord(value)) {
    const record: Record<string, unknown> = value;
    for (const [key, field] of Object.entries(record))
      record[key] = field === '' && empty.has(key) ? null : normaliseEmptyValues(field, key);
  }
  return value;
}
