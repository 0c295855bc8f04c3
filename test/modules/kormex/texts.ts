import type { ResourceSections } from '#kormex/records/ResourceSections';

const files = new Map<string, string>();

/** Returns a text file of the package. The request is synchronous, so that tests don't have to wait for it. */
export function readTextFile(name: string, language: string): string {
  const address = `/texts/${language}/${name}`;
  let text = files.get(address);
  if (text === undefined) {
    const request = new XMLHttpRequest();
    request.open('GET', address, false);
    request.send();
    text = request.responseText;
    files.set(address, text);
  }
  return text;
}

/** The English texts of the pages. */
export const texts: ResourceSections = JSON.parse(readTextFile('resources', 'en'));
