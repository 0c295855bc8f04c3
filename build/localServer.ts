/*
 * Runs the application, the sample booking site, the desktop page, the mail client and the
 * documentation example on one port, and composes the text that tells the user where to find them.
 * The names derived from `HOST` go both to the booking site, as hosts, and into the printed
 * addresses. These addresses are built last, because the port is certain only once the server
 * listens.
 */
import { readFileSync } from 'node:fs';
import type { Server } from 'node:http';
import { type AddressInfo, isIPv6 } from 'node:net';
import { hostname, networkInterfaces } from 'node:os';
import { join } from 'node:path';
import { engagementCode } from '#site/data/projects';
import { password } from '#site/data/travellers';
import { createIntroductions, type Introduction } from '#site/introductions';
import { createSite } from '#site/site';
import activation from '../src/resources/en/sections/activation.json';
import { mailClientPath, serveMailClient } from './desktop/mailClient';
import { serveDesktop } from './desktop/page';
import { acceptHttps } from './https';
import { getRelativePath, listFiles, root } from './registry';
import { createFileHandler, type Handler, loopback, startServer } from './server';

const loopbackNames = ['localhost', loopback, '[::1]'];

/**
 * Returns the names and IP addresses at which a server that listens on `host` can be reached. If "localhost" is one of
 * them, it comes first.
 */
function listHostNames(host: string): string[] {
  if (host === loopback) return ['localhost'];
  // A single address is returned as it is, but IPv6 needs brackets in a URL to separate its colons
  // from the port: `::1` becomes `[::1]`. The two excluded values stand for all network
  // interfaces.
  if (host !== '0.0.0.0' && host !== '::') return [isIPv6(host) ? `[${host}]` : host];
  const networkAddresses = Object.values(networkInterfaces()).flatMap((list = []) => list);
  const externalAddresses = networkAddresses.filter(({ family, internal }) => family === 'IPv4' && !internal);
  return ['localhost', ...externalAddresses.map(({ address }) => address)];
}

/**
 * Pads each cell to the widest one in its column; a row may have fewer cells than others. The rows
 * `['ab', 'x']` and `['', 'yz']` put `x` and `yz` both after six characters.
 */
function formatTable(rows: string[][]): string[] {
  const getColumnWidth = (column: number): number => Math.max(...rows.map((row) => row[column]?.length ?? 0));
  return rows.map((row) => `  ${row.map((cell, column) => cell.padEnd(getColumnWidth(column))).join('  ')}`.trimEnd());
}

function formatWelcomeMessage(addresses: string[], travellers: Introduction[]): string {
  const [mainAddress, ...otherAddresses] = addresses;
  const isSecured = addresses.some((address) => address.startsWith('https:'));
  // A traveller takes two or three rows. The empty cells move the summary and the login name below
  // the role.
  const rows = travellers.flatMap(({ name, role, activationCode, summary, loginName }) => [
    [activationCode, name, role],
    ['', '', summary],
    ...(loginName ? [['', '', `Logs in as ${loginName} with the password`]] : []),
  ]);
  return [
    '',
    `The application is at ${mainAddress}`,
    ...(mainAddress.startsWith('http:') ? [`A mail client that embeds it is at ${mainAddress}${mailClientPath}`] : []),
    ...otherAddresses.map((address) => `On your network, it is at ${address}`),
    ...(isSecured ? ['The HTTPS certificate is created at each start, so browsers show a warning first.'] : []),
    '',
    ...formatTable([[activation.label.AssignmentTag, 'Sample traveller'], ...rows]),
    '',
    `Everybody's password: ${password}`,
    `Engagement code, if a booking requires one: ${engagementCode}`,
    '',
  ].join('\n');
}

const documents = join(root, 'docs');

/** Serves the example from the documentation, a small application built with the framework. */
const serveExample = createFileHandler((path) => {
  // Compares the requested path with the files that exist instead of building a file name from it.
  // The path is relative to `docs`, so it includes the folder `example`. Any other path gives
  // `undefined`.
  const file = listFiles(join(documents, 'example')).find(
    (candidate) => getRelativePath(documents, candidate) === path,
  );
  return file && readFileSync(file);
});

/**
 * Starts a server for the application and the sample booking site. `HOST` and `PORT` can replace the default address.
 * The booking site also accepts requests from applications at the origins that `ORIGINS` lists.
 */
export async function startLocalServer(
  { HOST, PORT, ORIGINS }: NodeJS.ProcessEnv,
  application: Handler,
): Promise<{ server: Server; welcome: string }> {
  // With `||`, an empty `HOST` or `PORT` also gets the default value.
  const host = HOST || loopback;
  const names = listHostNames(host);
  const travellers = createIntroductions();
  // The booking site gets more names than are printed, so that it also knows the machine by its
  // loopback names and its host name. `ORIGINS` is split at single spaces and stays undefined if
  // it isn't set.
  const site = createSite({
    hosts: [...names, ...loopbackNames, hostname(), `${hostname()}.local`],
    origins: ORIGINS?.split(' '),
    report: (description) => console.error(`Invalid request: ${description}`),
  });
  const listenAddress = { host, port: Number(PORT || 8080) };
  const server = await startServer(
    listenAddress,
    site.handle,
    serveDesktop(travellers),
    serveMailClient,
    serveExample,
    application,
  ).catch((error) => {
    throw new Error(`${error.message}\nSet PORT or HOST to use another port or address.`);
  });
  // The actual port can differ from the requested one: with `PORT=0`, the system chooses it.
  const { port } = server.address() as AddressInfo;
  acceptHttps(server);
  // `localhost` is listed with `http`, and a network address with `https`. Both work on the same
  // port, because `acceptHttps` tells the connections apart by their first byte.
  const addresses = names.map((name) => `${loopbackNames.includes(name) ? 'http' : 'https'}://${name}:${port}`);
  return { server, welcome: formatWelcomeMessage(addresses, travellers) };
}
