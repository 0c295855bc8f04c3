import type { ActionName } from '#kormex/records/actions/ServerActions';

/**
 * Returns markup to add to the texts in the responses to an action. If a page fails to escape it, the markup adds an
 * element with the name of the action, and runs a script.
 */
const writeMarkup = (name: ActionName): string => `'"><img data-foreign=${name} src=x onerror=hasRun=1>`;
const anyMarkup = /'"><img data-foreign=\S+ src=x onerror=hasRun=1>/g;

/**
 * Matches the names of fields with codes, dates, addresses or choices. They get no markup, as a page may use them
 * unescaped.
 */
const isCode = /date|url|ids?$|status|colou?r|allowed|mail|sso|bound|ability|site|dob|code|type|unit|login/i;

type Change = (value: unknown, name: string) => unknown;

/** Returns a copy of a record or list, with `change` applied to every value that isn't itself a record or list. */
function mapValues(holder: unknown, change: Change, name = ''): unknown {
  if (Array.isArray(holder)) return holder.map((value) => mapValues(value, change, name));
  if (!holder || typeof holder !== 'object') return change(holder, name);
  return Object.fromEntries(Object.entries(holder).map(([key, value]) => [key, mapValues(value, change, key)]));
}

const addMarkup = (action: ActionName): Change => {
  const markup = writeMarkup(action);
  const change: Change = (value, name) => {
    if (typeof value !== 'string') return value;
    if (/^\[?\{"/.test(value)) return JSON.stringify(mapValues(JSON.parse(value), change));
    // A list of places, such as "[CYCyprus#LCA-,Larnaca". Only the countries get markup, because a town with markup in
    // its name couldn't be selected.
    if (name === 'fileAsString') return value.replace(/\[[A-Z]{2}[^[\]#]+(?=#)/g, `$&${markup}`);
    // For a company's custom fields, the page shows the codes, so they get markup too.
    const isText = action === 'getCustomFields' || (/[a-z]|^KLM$/.test(value) && !isCode.test(name));
    return isText ? value + markup : value;
  };
  return change;
};

const cleanText: Change = (value) => (typeof value === 'string' ? value.replace(anyMarkup, '') : value);

/** Removes the markup from a request, in which the phone sends texts from earlier responses. */
export const removeMarkup = (input: string): string => JSON.stringify(mapValues(JSON.parse(input), cleanText));

/**
 * Turns lists into records, and other values into lists. The page ticket stays unchanged, because the response would
 * not reach the page without it. Null stays null, because any other value in place of missing errors would count as a
 * refusal.
 */
const swapListsAndRecords = (model: object): object =>
  Array.isArray(model)
    ? { model }
    : Object.fromEntries(
        Object.entries(model).map(([key, value]) => [
          key,
          key === 'pageTicket' || value === null ? value : Array.isArray(value) ? {} : [value],
        ]),
      );

const changeModel = (text: string, change: (model: object) => unknown): string =>
  text.replace(/(?<=<data><!\[CDATA\[).*?(?=\]\]>)/s, (json) => {
    const data = JSON.parse(json);
    return JSON.stringify({ ...data, model: change(data.model) }).replaceAll(']]>', ']]\\u003e');
  });

/**
 * The ways to corrupt the responses to an action, used one after the other. The last one is then used for all further
 * responses. Before them, the first request fails with HTTP 500, which is the null in `stages`.
 */
export const faults = {
  broken: (text: string) => text.slice(0, text.length / 2),
  'of another shape': (text: string) => changeModel(text, swapListsAndRecords),
  'full of markup': (text: string, name: ActionName) => changeModel(text, (model) => mapValues(model, addMarkup(name))),
};
export const stages = [null, ...Object.values(faults)];
