import type { ServerResponse } from 'node:http';

/**
 * Responds to the URL of the booking site's own pages with a short notice, because the sample site has no such pages.
 */
export function sendPortalPage({ pathname }: URL, response: ServerResponse): boolean {
  if (pathname !== '/portalApp/application') return false;
  response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8' });
  response.end(`<!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>Booking site</title><body style="margin: 2em; font: 16px/1.4 sans-serif">
<h1>Your company's booking site</h1><p>This sample site only responds to the application, and has no pages of its own.</p></html>`);
  return true;
}
