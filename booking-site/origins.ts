import type { IncomingMessage, ServerResponse } from 'node:http';

/** Lets a page of another origin read the answers, if it is one of those. True when the browser only asks beforehand. */
export function admitOrigin(
  origins: string[],
  { method, headers: { origin } }: IncomingMessage,
  response: ServerResponse,
): boolean {
  if (!origin || !origins.includes(origin)) return false;
  response.setHeader('Access-Control-Allow-Origin', origin);
  response.setHeader('Access-Control-Allow-Credentials', 'true');
  if (method !== 'OPTIONS') return false;
  response.writeHead(204, { 'Access-Control-Allow-Headers': 'X-Requested-With' }).end();
  return true;
}
