import type { ServerResponse } from 'node:http';
import { readTexts } from '../build/texts';
import { textFolders } from '../src/resources/languages';

/** Resource name to the parameter that lists what is asked of it. */
const resources = { errors: 'ERR', globals: 'RES' } as const;

/** Answers the addresses of the error texts and the global lists, "/errors;jsessionid=...?ERR=1011&ERR=1022". */
export function sendTexts({ pathname, searchParams }: URL, response: ServerResponse): boolean {
  const name = pathname.slice(1).split(';')[0];
  if (name !== 'errors' && name !== 'globals') return false;
  const language = searchParams.get('LANGUAGE')?.toLowerCase() ?? '';
  const texts = readTexts(Object.hasOwn(textFolders, language) ? language : 'en', name);
  const asked = searchParams.getAll(resources[name]).map((key) => [key, texts[key]]);
  response.writeHead(200, { 'Content-Type': 'application/json; charset=utf-8' });
  response.end(JSON.stringify(Object.fromEntries(asked)));
  return true;
}
