import { InvalidRequest } from './InvalidRequest';

/**
 * A field that the site may add to any record of a response. The application sends it back as part of the selected
 * records, and the site ignores it there.
 */
export const siteOnlyField = 'siteVersion';

/** Parses the input of a request, which is JSON in the form field "data". */
export function parseRequestInput(body: string): unknown {
  try {
    return JSON.parse(new URLSearchParams(body).get('data') ?? '', (key, value) =>
      key === siteOnlyField ? undefined : value,
    );
  } catch {
    throw new InvalidRequest('the field "data" must contain JSON');
  }
}

interface SessionRecord {
  id: string;
  requestedId?: string;
  hasTimedOut: boolean;
}

/** The default values of fields that are added to the data of a response, unless the data is a list or null. */
const messages = { errors: null, warnings: [], infos: [], parameters: {} };

/** Creates the response to a server action: an XML document whose elements contain JSON. */
export function createEnvelope(session: SessionRecord, model: object | null): string {
  const parts = {
    framework: { session: { ...session, trackedBy: 'Cookie' } },
    data: { model: model && !Array.isArray(model) ? { ...messages, ...model } : model },
  };
  const elements = Object.entries(parts).map(([name, value]) => {
    // Escape "]]>" in texts, because it would end the CDATA section.
    const json = JSON.stringify(value).replaceAll(']]>', ']]\\u003e');
    return `<${name}><![CDATA[${json}]]></${name}>`;
  });
  return `<?xml version="1.0" encoding="UTF-8"?>\n<vanto-response>${elements.join('')}</vanto-response>\n`;
}
