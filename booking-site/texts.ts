import type { ServerResponse } from 'node:http';
import { readTexts } from '../build/texts';
import { textFolders } from '../src/resources/languages';

/** The names of the text resources, each with the URL parameter that lists the requested texts. */
const resources = { errors: 'ERR', globals: 'RES' } as const;

/** Responds to requests for error texts and global lists, such as "/errors;jsessionid=...?ERR=1011&ERR=1022". */
export function sendTexts({ pathname, searchParams }: URL, response: ServerResponse): boolean {
  const name = pathname.slice(1).split(';')[0];
  if (name !== 'errors' && name !== 'globals') return false;
  const language = searchParams.get('LANGUAGE')?.toLowerCase() ?? '';
  const texts = readTexts(Object.hasOwn(textFolders, language) ? language : 'en', name);
  const requestedTexts = searchParams.getAll(resources[name]).map((key) => [key, texts[key]]);
  response.writeHead(200, { 'Content-Type': 'application/json; charset=utf-8' });
  response.end(JSON.stringify(Object.fromEntries(requestedTexts)));
  return true;
}
