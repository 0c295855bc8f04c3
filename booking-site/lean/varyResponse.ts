import { canBeMissingOrNull, readModelShapes, type Shape } from '#build/recordShapes';
import { siteOnlyField } from '../envelope';

let shapes: Map<string, Shape> | undefined;

/**
 * Returns another empty value that the field may have, if there is one: an empty string, null, or undefined for a
 * missing field.
 */
function varyEmptyValue(value: null | undefined | '', shape: Shape): unknown {
  const isNotNumeric = shape.mayBeText || shape.entry || shape.fields.size > 0;
  if (value !== '' && isNotNumeric && canBeMissingOrNull(shape)) return '';
  if (value !== null && shape.mayBeNull) return null;
  return shape.mayBeMissing ? undefined : value;
}

/**
 * Varies the entries of a list. Also adds null at the start, unless the list is empty or the positions of the entries
 * have a meaning.
 */
function varyList(list: unknown[], { entry, hasFixedPositions }: Shape): unknown[] {
  const entries = list.map((value) => varyValue(value, entry));
  return !list.length || !entry || hasFixedPositions ? entries : [null, ...entries];
}

function varyValue(value: unknown, shape: Shape | undefined, name = ''): unknown {
  if (name === 'json' && /^\{/.test(String(value)))
    return JSON.stringify(varyValue(JSON.parse(String(value)), shapes?.get(name)));
  if (!shape || typeof value !== 'object' || value === null) return value;
  if (Array.isArray(value)) return varyList(value, shape);
  if (!shape.fields.size) return value;
  const record = value as Record<string, unknown>;
  const names = new Set([...Object.keys(record), ...shape.fields.keys()]);
  const fields = [...names].map((key): [string, unknown] => {
    const [field, fieldShape] = [record[key], shape.fields.get(key)];
    const isEmpty = field === undefined || field === null || field === '';
    return [key, fieldShape && isEmpty ? varyEmptyValue(field, fieldShape) : varyValue(field, fieldShape, key)];
  });
  return { ...Object.fromEntries(fields), [siteOnlyField]: { number: 7 } };
}

/**
 * Returns the same response in another form that the application must also accept. Error responses stay unchanged.
 * Returns null if the application reads nothing from the response.
 */
export function varyResponse(action: string, model: object): object | null {
  shapes ??= readModelShapes();
  const shape = shapes.get(action);
  if ('errors' in model) return model;
  return shape?.fields.size || shape?.entry ? (varyValue(model, shape) as object) : null;
}
