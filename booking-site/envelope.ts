/** The request's data: a form field with JSON text, whose texts are encoded once more or not. */
export function readInput(body: string): object {
  return JSON.parse(decodeURIComponent(body.replace(/^data=/, '')));
}

interface SessionRecord {
  id: string;
  requestedId?: string;
  hasTimedOut: boolean;
}

/** What every model holds beside its own. */
const messages = { errors: null, warnings: [], infos: [], parameters: {} };

/** The answer to an action: an XML document whose parts each hold JSON text. */
export function writeEnvelope(session: SessionRecord, model: object): string {
  const parts = {
    framework: { session: { ...session, trackedBy: 'Cookie' } },
    data: { model: Array.isArray(model) ? model : { ...messages, ...model } },
  };
  const elements = Object.entries(parts).map(([name, value]) => {
    // The end mark of a section may stand in a text
    const json = JSON.stringify(value).replaceAll(']]>', ']]\\u003e');
    return `<${name}><![CDATA[${json}]]></${name}>`;
  });
  return `<?xml version="1.0" encoding="UTF-8"?>\n<vanto-response>${elements.join('')}</vanto-response>\n`;
}
