import type { Host } from './Host';

/** An answer that the traveller has to read in place of what was asked for. */
export class Refused extends Error {}

const endedSession = '3001';
/** In milliseconds. */
const patience = 60_000;

/** Asks the site. When the session is over, the application renews it, and the traveller asks again. */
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
