import type { IncomingMessage, ServerResponse } from 'node:http';
import { text } from 'node:stream/consumers';
import { createEnvelope, parseRequestInput } from './envelope';
import { applyModelFault, hasErrorFault, sendResponse } from './faults';
import { assertValid } from './InvalidRequest';
import { runAction } from './runAction';
import type { SiteState } from './SiteState';

const cookie = 'JSESSIONID';

export const findSessionId = ({ headers }: IncomingMessage): string | undefined =>
  new RegExp(`${cookie}=([\\w-]+)`).exec(headers.cookie ?? '')?.[1];

/** A transparent image of one pixel. The application sends usage records as parameters of a request for this image. */
const usageImage = Buffer.from('R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7', 'base64');

export function sendUsageImage({ pathname }: URL, response: ServerResponse): boolean {
  if (pathname !== '/js/urchin/__utm.gif') return false;
  response.writeHead(200, { 'Content-Type': 'image/gif' }).end(usageImage);
  return true;
}

/**
 * Returns the host to which the application should send its next requests, including the login with the password.
 * Anybody can forge a Host header, so a name that isn't one of the site's own is replaced.
 */
function getTrustedHost({ headers: { host = '' }, socket }: IncomingMessage, hosts: string[]): string {
  const name = host.replace(/:\d+$/, '').toLowerCase();
  return hosts.some((trustedHost) => trustedHost.toLowerCase() === name) ? host : `${hosts[0]}:${socket.localPort}`;
}

/** Responds to POST requests for "/korm/qvb/MODULE/ACTION". Returns false for any other request. */
export async function sendActionResponse(
  site: SiteState,
  hosts: string[],
  request: IncomingMessage,
  { pathname, searchParams }: URL,
  response: ServerResponse,
): Promise<boolean> {
  const [, module, action] = /^\/korm\/qvb\/(.+)\/([^/]+)$/.exec(pathname) ?? [];
  if (!action || request.method !== 'POST') return false;
  const body = await text(request);
  if (hasErrorFault(site, action)) {
    await sendResponse(site, response, '', action);
    return true;
  }
  const requestedId = findSessionId(request);
  const session = site.sessions.open(requestedId);
  const name = module === 'kormex' ? action : `${action}@${module}`;
  const result = runAction({
    site,
    session,
    host: getTrustedHost(request, hosts),
    name,
    parameters: Object.fromEntries(searchParams),
    readInput() {
      const isForm = request.headers['content-type']?.startsWith('application/x-www-form-urlencoded');
      assertValid(isForm, 'the content type must be application/x-www-form-urlencoded');
      return parseRequestInput(body);
    },
  });
  const model = await applyModelFault(site, name, result);
  const hasTimedOut = requestedId !== undefined && requestedId !== session.id;
  response.setHeader('Content-Type', 'text/xml; charset=utf-8');
  const value = `${cookie}=${session.id}; Path=/; HttpOnly`;
  // If the application runs inside a page of another site, a browser stores only the second cookie.
  response.setHeader('Set-Cookie', [`${value}; SameSite=Lax`, `${value}; SameSite=None; Secure; Partitioned`]);
  await sendResponse(site, response, createEnvelope({ id: session.id, requestedId, hasTimedOut }, model), action);
  return true;
}
