import type { Host } from './Host';

/** An error from the site, whose message must be shown to the traveller. */
export class Refused extends Error {}

const endedSession = '3001';
/** The time limit for a request, in milliseconds. */
const patience = 60_000;

/** Sends a request to the site. Informs the application if the session has expired. */
export async function ask<Answer>(host: Host, name: string, input: Record<string, string> = {}): Promise<Answer> {
  const answer = await fetch(`${host.staticFolder}/${name}?${new URLSearchParams(input)}`, {
    credentials: 'include',
    signal: AbortSignal.timeout(patience),
  });
  const { error, ...content } = await answer.json();
  if (error?.code === endedSession) host.moduleCtrl.sessionExpired();
  if (error) throw new Refused(error.localizedMessage);
  return content;
}
