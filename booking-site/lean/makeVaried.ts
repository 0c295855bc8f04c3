import { mayBeNothing, readModelShapes, type Shape } from '#build/recordShapes';
import { ownKey } from '../envelope';

let shapes: Map<string, Shape> | undefined;

/** Another way to say that there is nothing; undefined for a field that is left out. */
function varyNothing(value: null | undefined | '', shape: Shape): unknown {
  const isNoNumber = shape.mayBeText || shape.entry || shape.fields.size > 0;
  if (value !== '' && isNoNumber && mayBeNothing(shape)) return '';
  if (value !== null && shape.mayBeNull) return null;
  return shape.mayBeMissing ? undefined : value;
}

/** The entries, with one that says nothing where no place has a meaning. */
function varyList(list: unknown[], { entry, isFull }: Shape): unknown[] {
  const entries = list.map((value) => vary(value, entry));
  return !list.length || !entry || isFull ? entries : [null, ...entries];
}

function vary(value: unknown, shape: Shape | undefined, name = ''): unknown {
  if (name === 'json' && /^\{/.test(String(value)))
    return JSON.stringify(vary(JSON.parse(String(value)), shapes?.get(name)));
  if (!shape || typeof value !== 'object' || value === null) return value;
  if (Array.isArray(value)) return varyList(value, shape);
  if (!shape.fields.size) return value;
  const record = value as Record<string, unknown>;
  const names = new Set([...Object.keys(record), ...shape.fields.keys()]);
  const fields = [...names].map((key): [string, unknown] => {
    const [field, fieldShape] = [record[key], shape.fields.get(key)];
    const isNothing = field === undefined || field === null || field === '';
    return [key, fieldShape && isNothing ? varyNothing(field, fieldShape) : vary(field, fieldShape, key)];
  });
  return { ...Object.fromEntries(fields), [ownKey]: { number: 7 } };
}

/** The same answer in other forms that it may have. Where nothing is read of a model, there is none. */
export function makeVaried(action: string, model: object): object | null {
  shapes ??= readModelShapes();
  const shape = shapes.get(action);
  if ('errors' in model) return model;
  return shape?.fields.size || shape?.entry ? (vary(model, shape) as object) : null;
}
