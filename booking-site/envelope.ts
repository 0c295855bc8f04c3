/** The request's data: a form field with JSON text, whose texts are encoded once more or not. */
export function readInput(body: string): object {
  return JSON.parse(decodeURIComponent(body.replace(/^data=/, '')));
}

/** The answer's parts, each as JSON text in an XML document. */
export function writeEnvelope(parts: object): string {
  const elements = Object.entries(parts).map(([name, value]) => {
    // The end mark of a section may stand in a text
    const json = JSON.stringify(value).replaceAll(']]>', ']]\\u003e');
    return `<${name}><![CDATA[${json}]]></${name}>`;
  });
  return `<?xml version="1.0" encoding="UTF-8"?>\n<vanto-response>${elements.join('')}</vanto-response>\n`;
}
