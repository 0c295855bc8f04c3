/*
 * Runs the simulated site behind a real HTTP server on the local machine and checks what only
 * shows at that level: host names, content types, form encoding, HTML output and status codes.
 * Most tests get a server from openSite, which also closes it when the test ends. The last one
 * starts its own, because it has to look into the site object as well.
 */
import { request } from 'node:http';
import type { AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';
import { expect, onTestFinished, test } from 'vitest';
import { startLoopbackServer } from '#build/server';
import { activationCode } from '#site/data/travellers';
import { createSite, type SiteSettings } from '#site/site';

const form = { 'content-type': 'application/x-www-form-urlencoded' };
/**
 * The JSON is put into the form without URL encoding, which works as long as it has no character
 * with a meaning in forms, such as an ampersand.
 */
const body = `data=${JSON.stringify({ activationCode })}`;

async function openSite(settings: SiteSettings) {
  // Port 0 lets the system choose a free port, so tests can run side by side; the real port is
  // read from the server afterwards.
  const server = await startLoopbackServer(0, createSite(settings).handle);
  onTestFinished(() => void server.close());
  const { port } = server.address() as AddressInfo;
  // Uses the request function of Node because it sends the Host header as given, and the first
  // test depends on that.
  const post = (action: string, headers: Record<string, string>, requestBody: string): Promise<string> =>
    new Promise((resolve, reject) => {
      const address = `http://localhost:${port}/korm/qvb/${action}?SITE=6ADA6ADA&LANGUAGE=GB&OCTX=MOBILE`;
      // Resolving with the promise of the text makes the caller wait for the whole body. With
      // agent set to false, no pooled connection is reused.
      request(address, { method: 'POST', headers, agent: false }, (response) => resolve(text(response)))
        .on('error', reject)
        .end(requestBody);
    });
  return { port, post };
}

test('an activation returns one of the configured hosts, even if the request names another host', async () => {
  const { port, post } = await openSite({ hosts: ['localhost', '192.168.1.20'] });
  const readFarmUrl = async (host: string) =>
    /"farmUrl":"(.*?)"/.exec(await post('kormex/activate', { ...form, host }, body))?.[1];
  expect(await readFarmUrl('192.168.1.20:8080')).toBe('192.168.1.20:8080');
  // Names that merely start with a configured host don't count, and neither does one placed before
  // an @ sign, where a URL has its user name. All three fall back to the first configured host,
  // with the port of the server.
  for (const host of ['evil.example', 'localhost.evil.example:8080', 'localhost:1@evil.example']) {
    expect(await readFarmUrl(host)).toBe(`localhost:${port}`);
  }
});

test('a malformed request is answered with an error and reported', async () => {
  // Collects the violations in the order of the requests, which is why each request is awaited
  // before the next one.
  const reported: string[] = [];
  const { post } = await openSite({ report: (violation) => reported.push(violation) });
  expect(await post('kormex/activate', { 'content-type': 'application/json' }, body)).toContain('"code":"400"');
  // The unencoded ampersand ends the form field, so the data is cut off after the letter A and is
  // no longer valid JSON.
  await post('kormex/activate', form, 'data={"activationCode":"A&B"}');
  await post('checkout/activate', form, body);
  expect(reported).toEqual([
    'activate: the content type must be application/x-www-form-urlencoded',
    'activate: the field "data" must contain JSON',
    'activate@checkout: unknown action',
  ]);
});

test("an airline's check-in page accepts a booked flight, and escapes markup in its input", async () => {
  const { port } = await openSite({});
  const requestCheckin = async (query: string): Promise<string> =>
    (await fetch(`http://localhost:${port}/checkin/AF?${new URLSearchParams(query)}`)).text();
  expect(await requestCheckin('reference=j4tn8w&flight=KL 2010')).toContain('You are checked in on KL 2010');
  // The reference is shown in capitals, and its angle brackets come back as numeric character
  // references, so the browser displays them as text.
  expect(await requestCheckin('reference=<b>&flight=KL 2010')).toContain('find KL 2010 in &#60;B&#62;');
});

test('the map service finds the street of a rental office, but no unknown address', async () => {
  const { port } = await openSite({});
  const locate = async (q: string): Promise<unknown> =>
    (await fetch(`http://localhost:${port}/REST/v1/Locations?${new URLSearchParams({ key: '', q })}`)).json();
  const point = { coordinates: [43.66022, 7.20544] };
  expect(await locate('Rue Costes et Bellonte,France,06206')).toMatchObject({
    resourceSets: [{ resources: [{ point }] }],
  });
  // An unknown address gives a normal answer with an empty list of resources, not an error.
  expect(await locate('Nowhere,France')).toMatchObject({ resourceSets: [{ resources: [] }] });
});

test('the page that controls the faults describes the current one, and rejects unknown names', async () => {
  const site = createSite();
  const server = await startLoopbackServer(0, site.handle);
  onTestFinished(() => void server.close());
  // Returns the status, the heading of the page and the fault that is active afterwards, so each
  // check covers both the answer and its effect.
  const open = async (path: string): Promise<unknown[]> => {
    const response = await fetch(`http://localhost:${(server.address() as AddressInfo).port}/faults${path}`);
    return [response.status, /<h1>(.*)<\/h1>/.exec(await response.text())?.[1], site.fault?.name];
  };
  const spoilt = 'Each response to “summary” is an error, and the request is not processed';
  expect(await open('/error?action=summary')).toEqual([200, spoilt, 'error']);
  // This request and the two after it are rejected, and the fault set first must stay active each
  // time.
  expect(await open('/slow?action=sumary')).toEqual([404, 'Unknown action', 'error']);
  expect(await open('/slwo')).toEqual([404, 'Unknown fault', 'error']);
  expect(await open('/partly?outcomes=lost')).toEqual([404, 'Unknown outcome', 'error']);
  // Opening the page without a fault name ends the current fault.
  expect(await open('')).toEqual([200, 'The site responds normally', undefined]);
});
