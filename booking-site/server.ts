/*
 * Answers the requests of the booking site and resolves to whether it took them. Fault controls
 * and texts get the first chance, then the usage image, and the remaining paths are looked up in a
 * map of actions. An action receives the parsed body together with the host and the session, and
 * its result leaves in an envelope along with the session cookie.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { basename } from 'node:path';
import { text } from 'node:stream/consumers';
import type { Actions, Call } from './actions/Actions';
import { activation } from './actions/activation';
import { flightStatus } from './actions/flightStatus';
import { login } from './actions/login';
import { tripActions } from './actions/trips';
import { travellers } from './data/travellers';
import { readInput, writeEnvelope } from './envelope';
import { controlFaults, sendAnswer } from './faults';
import { Refusal } from './Refusal';
import { openSession } from './sessions';
import { sendTexts } from './texts';

/** Shows the whole way of a traveller who has trips and logs in without a password. */
export const { activationCode } = travellers[0];

/**
 * The actions are merged in this order, so if two had the same name, the later one would replace
 * the earlier one without an error.
 */
const modules: Record<string, Actions> = {
  kormex: { ...activation, ...login, ...tripActions, ...flightStatus },
};

/** By path: "kormex/mobileLogin". */
const actions = new Map<string, Actions[string]>(
  Object.entries(modules).flatMap(([module, own]) =>
    Object.entries(own).map(([name, action]) => [`${module}/${name}`, action]),
  ),
);

const cookie = 'JSESSIONID';

/** One transparent pixel, which usage records are sent along with. */
const usageImage = Buffer.from('R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7', 'base64');

function answerAction(action: Actions[string], input: object, call: Call): object {
  try {
    return action(input as never, call);
  } catch (error) {
    // Only a refusal becomes a normal answer with an `errors` list. Other errors pass through and
    // reject the promise of `handle`.
    if (!(error instanceof Refusal)) throw error;
    return { errors: [error.write()] };
  }
}

async function runAction(request: IncomingMessage, response: ServerResponse, path: string): Promise<boolean> {
  // The path "/korm/qvb/kormex/mobileLogin" becomes the key "kormex/mobileLogin". Without a match,
  // false is returned before the body is read or a session is opened.
  const action = actions.get(path.replace('/korm/qvb/', ''));
  if (!action || request.method !== 'POST') return false;
  const requestedId = new RegExp(`${cookie}=([\\w-]+)`).exec(request.headers.cookie ?? '')?.[1];
  const session = openSession(requestedId);
  // `openSession` replaces an unknown or expired ID with a new session, so a differing ID means
  // that the old session is gone. A first request without the cookie doesn't count as timed out.
  const hasTimedOut = requestedId !== undefined && requestedId !== session.id;
  const host = request.headers.host ?? '';
  const model = answerAction(action, readInput(await text(request)), { host, session });
  response.setHeader('Content-Type', 'text/xml; charset=utf-8');
  response.setHeader('Set-Cookie', `${cookie}=${session.id}; Path=/; HttpOnly; SameSite=Lax`);
  await sendAnswer(response, writeEnvelope({ id: session.id, requestedId, hasTimedOut }, model), basename(path));
  return true;
}

/** Answers what belongs to the booking site: its actions, its texts, its usage records and its faults. */
export async function handle(request: IncomingMessage, response: ServerResponse): Promise<boolean> {
  const url = new URL(request.url ?? '', 'http://localhost');
  if (controlFaults(url, response) || sendTexts(url, response)) return true;
  if (url.pathname === '/js/urchin/__utm.gif') {
    response.writeHead(200, { 'Content-Type': 'image/gif' }).end(usageImage);
    return true;
  }
  return runAction(request, response, url.pathname);
}
