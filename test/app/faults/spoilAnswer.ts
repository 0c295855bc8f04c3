import type { ActionName } from '#kormex/records/actions/ServerActions';

/** What runs, or stands in the page, when a text of that action is taken for the page's own. */
const writeMarkup = (name: ActionName): string => `'"><img data-foreign=${name} src=x onerror=hasRun=1>`;
const anyMarkup = /'"><img data-foreign=\S+ src=x onerror=hasRun=1>/g;

/** Codes, dates, addresses and choices, which a page may take as they are. */
const isCode = /date|url|ids?$|status|colou?r|allowed|mail|sso|bound|ability|site|dob|code|type|unit|login/i;

type Change = (value: unknown, name: string) => unknown;

/** Changes every value of a record that is neither a list nor a record itself. */
function mapTexts(holder: unknown, change: Change, name = ''): unknown {
  if (Array.isArray(holder)) return holder.map((value) => mapTexts(value, change, name));
  if (!holder || typeof holder !== 'object') return change(holder, name);
  return Object.fromEntries(Object.entries(holder).map(([key, value]) => [key, mapTexts(value, change, key)]));
}

const addMarkup = (action: ActionName): Change => {
  const markup = writeMarkup(action);
  const change: Change = (value, name) => {
    if (typeof value !== 'string') return value;
    if (/^\[?\{"/.test(value)) return JSON.stringify(mapTexts(JSON.parse(value), change));
    // A file of places, "[CYCyprus#LCA-,Larnaca"; towns with such names can't be chosen
    if (name === 'fileAsString') return value.replace(/\[[A-Z]{2}[^[\]#]+(?=#)/g, `$&${markup}`);
    // The codes of a company's own fields are what the page shows of them
    const isText = action === 'getCustomFields' || (/[a-z]|^KLM$/.test(value) && !isCode.test(name));
    return isText ? value + markup : value;
  };
  return change;
};

const cleanText: Change = (value) => (typeof value === 'string' ? value.replace(anyMarkup, '') : value);

/** What the phone sends of the texts that it was given. */
export const removeMarkup = (input: string): string => JSON.stringify(mapTexts(JSON.parse(input), cleanText));

/**
 * Lists become records, and everything else a list. With a spoilt ticket the answer would not reach its page, and what
 * stands in the place of no errors would refuse it.
 */
const turnAround = (model: object): object =>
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

/** What becomes of the answers to an action, one after the other; those that follow are as the last. */
export const faults = {
  broken: (text: string) => text.slice(0, text.length / 2),
  'of another shape': (text: string) => changeModel(text, turnAround),
  'full of markup': (text: string, name: ActionName) => changeModel(text, (model) => mapTexts(model, addMarkup(name))),
};
export const stages = [null, ...Object.values(faults)];
