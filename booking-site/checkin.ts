import type { ServerResponse } from 'node:http';
import { createUrl } from './address';
import { airlines } from './data/companies';
import type { SiteState } from './SiteState';

/**
 * The code of the airline whose simulated check-in page isn't sandboxed, so that the application can read the page and
 * fill in its form. On a phone, the native shell may allow this for the pages of all airlines.
 */
const unsandboxedAirline = 'A5';

export const getCheckinUrl = (airline: string, host: string): string => createUrl(host, `checkin/${airline}`);

const escapeHtml = (text: string): string => text.replace(/[&<>"]/g, (character) => `&#${character.charCodeAt(0)};`);

const style = `body { margin: 0; font: 16px/1.4 sans-serif; color: #222 }
header { padding: 12px 16px; background: #26475b; color: #fff; font-weight: bold }
form, p { margin: 16px }
label { display: block; margin-bottom: 12px }
input, button { display: block; box-sizing: border-box; width: 100%; min-height: 44px; margin-top: 4px; padding: 8px; font: inherit }
button { border: 0; background: #26475b; color: #fff }`;

const fields = { reference: 'Booking reference', lastName: 'Last name', flight: 'Flight number' };

const form = `<form>${Object.entries(fields)
  .map(([name, label]) => `<label>${label}<input name="${name}" required autocomplete="off"></label>`)
  .join('')}<button>Check in</button></form>`;

function getCheckinMessage({ trips }: SiteState, parameters: URLSearchParams): string {
  const [reference, flight] = ['reference', 'flight'].map((name) => (parameters.get(name) ?? '').trim().toUpperCase());
  const flights = trips.find(({ recordLocator }) => recordLocator === reference)?.air?.bounds.flat() ?? [];
  const isBooked = flights.some((booked) => booked.flight === flight);
  return isBooked ? `You are checked in on ${flight}. Have a good flight!` : `We can't find ${flight} in ${reference}.`;
}

/**
 * Responds to URLs such as "/checkin/AF" with a simulated check-in page of the airline. Except for
 * `unsandboxedAirline`, the page is sandboxed, so that it has an origin of its own like a real airline's page.
 */
export function sendCheckinPage(site: SiteState, { pathname, searchParams }: URL, response: ServerResponse): boolean {
  const [, path, code] = pathname.split('/');
  if (path !== 'checkin' || !Object.hasOwn(airlines, code)) return false;
  const content = searchParams.has('reference') ? `<p>${escapeHtml(getCheckinMessage(site, searchParams))}</p>` : form;
  response.writeHead(200, {
    'Content-Type': 'text/html; charset=utf-8',
    ...(code !== unsandboxedAirline && { 'Content-Security-Policy': 'sandbox allow-forms' }),
  });
  response.end(
    `<!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>Check-in</title><style>${style}</style><header>${escapeHtml(airlines[code])}</header>${content}</html>`,
  );
  return true;
}
