import type { Host } from './Host';

/** An error from the site, whose message must be shown to the traveller. */
export class SiteError extends Error {}

const sessionExpiredCode = '3001';
/** The time limit for a request, in milliseconds. */
const requestTimeout = 60_000;

/** Sends a request to the site. Informs the application if the session has expired. */
export async function sendRequest<Result>(
  host: Host,
  name: string,
  input: Record<string, string> = {},
): Promise<Result> {
  const response = await fetch(`${host.staticFolder}/${name}?${new URLSearchParams(input)}`, {
    credentials: 'include',
    signal: AbortSignal.timeout(requestTimeout),
  });
  const { error, ...content } = await response.json();
  if (error?.code === sessionExpiredCode) host.moduleCtrl.sessionExpired();
  if (error) throw new SiteError(error.localizedMessage);
  return content;
}
