import { Violation } from './Violation';

/** A key of the site's own, which may stand in any of its records; it comes back with those that are chosen. */
export const ownKey = 'siteVersion';

/** The request's input: the form field "data", which holds JSON text. */
export function readInput(body: string): unknown {
  try {
    return JSON.parse(new URLSearchParams(body).get('data') ?? '', (key, value) =>
      key === ownKey ? undefined : value,
    );
  } catch {
    throw new Violation('the field "data" must hold JSON text');
  }
}

interface SessionRecord {
  id: string;
  requestedId?: string;
  hasTimedOut: boolean;
}

/** What every model holds beside its own. */
const messages = { errors: null, warnings: [], infos: [], parameters: {} };

/** The answer to an action: an XML document whose parts each hold JSON text. */
export function writeEnvelope(session: SessionRecord, model: object | null): string {
  const parts = {
    framework: { session: { ...session, trackedBy: 'Cookie' } },
    data: { model: model && !Array.isArray(model) ? { ...messages, ...model } : model },
  };
  const elements = Object.entries(parts).map(([name, value]) => {
    // The end mark of a section may stand in a text
    const json = JSON.stringify(value).replaceAll(']]>', ']]\\u003e');
    return `<${name}><![CDATA[${json}]]></${name}>`;
  });
  return `<?xml version="1.0" encoding="UTF-8"?>\n<vanto-response>${elements.join('')}</vanto-response>\n`;
}
