/*
 * Answers three kinds of requests below the shopper's folder: the script, which is bundled on
 * demand, the hotel pictures, and the actions, whose results are sent as JSON. The handler tries
 * them in this order and returns false if none matches, without having written to the response.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { fileURLToPath } from 'node:url';
import { build } from 'esbuild';
import { sendResponse } from '../faults';
import { hotels } from '../hotels/hotels';
import { findSessionId } from '../http';
import { InvalidRequest } from '../InvalidRequest';
import { Refusal } from '../Refusal';
import type { SiteState } from '../SiteState';
import { shopperActions } from './actions';
import { renderHotelPicture } from './renderHotelPicture';

const folder = /^\/modules\/shopper\/pkg-korm-mobile[^/]*\/(.+)$/;
const scriptSource = fileURLToPath(new URL('component/shopper.ts', import.meta.url));

async function buildScript(): Promise<string> {
  // With `write: false`, the bundle stays in memory and is returned as text. It is built anew for
  // each request, so a change to the component's source shows at the next load.
  const { outputFiles } = await build({ entryPoints: [scriptSource], bundle: true, write: false, format: 'iife' });
  return outputFiles[0].text;
}

function runShopperAction(
  site: SiteState,
  request: IncomingMessage,
  name: string,
  parameters: URLSearchParams,
): object {
  // Read outside the `try` block because the `catch` block needs the traveller's language, too.
  const { login } = site.sessions.open(findSessionId(request));
  try {
    if (!login) throw new Refusal(3001);
    return shopperActions[name](Object.fromEntries(parameters), login);
  } catch (error) {
    // Only refusals become an answer for the traveller. Any other error is passed on to the
    // caller.
    if (!(error instanceof Refusal)) throw error;
    if (error instanceof InvalidRequest) site.invalidRequests.push(`hotel shopper, ${name}: ${error.message}`);
    return { error: error.createMessage(login?.traveller.language ?? 'GB') };
  }
}

/** Serves the hotel shopper's script and pictures, and responds to its requests. Returns false for any other URL. */
export async function handleHotelShopperRequest(
  site: SiteState,
  request: IncomingMessage,
  { pathname, searchParams }: URL,
  response: ServerResponse,
): Promise<boolean> {
  const path = folder.exec(pathname)?.[1];
  if (!path) return false;
  // Stays empty for a path that isn't a picture, so that the request goes on to the actions below.
  const hotelCode = /^pictures\/(\w+)\.svg$/.exec(path)?.[1] ?? '';
  const send = (type: string, content: string): boolean => {
    response.writeHead(200, { 'Content-Type': `${type}; charset=utf-8`, 'Cache-Control': 'no-store' }).end(content);
    return true;
  };
  if (path === 'hotelShopper.korm.mobile.full.js') return send('text/javascript', await buildScript());
  if (Object.hasOwn(hotels, hotelCode)) return send('image/svg+xml', renderHotelPicture(hotelCode));
  // Checks own properties only. Otherwise a path such as "toString" would find an inherited
  // function and run it as an action.
  if (!Object.hasOwn(shopperActions, path)) return false;
  response.setHeader('Content-Type', 'application/json; charset=utf-8');
  await sendResponse(site, response, JSON.stringify(runShopperAction(site, request, path, searchParams)), path);
  return true;
}
