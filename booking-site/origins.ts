import type { IncomingMessage, ServerResponse } from 'node:http';

/**
 * Allows a page of another origin to read the responses if that origin is in `origins`. Returns true if the request was
 * a preflight request from such a page, which needs no further response.
 */
export function handleCrossOriginRequest(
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
