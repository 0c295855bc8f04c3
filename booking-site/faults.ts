import type { ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';
import { actions } from './answerAction';
import { type Outcome, outcomes } from './checkout/outcomes';
import { effects, writeFaultPage } from './faultPage';
import { answers as shopperAnswers } from './hotelShopper/answers';
import type { SiteState } from './SiteState';

const slowness = 10_000;

const markup = '<img src=x onerror=alert(1)>';
const names = [
  'address',
  'airLineName',
  'cityName',
  'companyName',
  'conditions',
  'displayValue',
  'equipmentName',
  'fareInfName',
  'fareFamily',
  'firstLine',
  'firstName',
  'fromName',
  'fullName',
  'hotelName',
  'label',
  'lastName',
  'locationName',
  'make',
  'NAME',
  'name',
  'operatorName',
  'roomTypeName',
  'rules',
  'shortName',
  'toName',
  'tripName',
];

type Answer = (response: ServerResponse, text: string) => void | Promise<void>;

/** How the site answers actions while a fault is on. Only after an error has it done nothing. */
const answers: Record<string, Answer> = {
  error(response) {
    response.writeHead(500).end('The site is out of order');
  },
  nothing(response) {
    response.end();
  },
  /** Leaves the request waiting until its sender gives up. */
  silent() {},
  lost(response) {
    response.destroy();
  },
  broken(response, text) {
    response.end(text.slice(0, text.length / 2));
  },
  async slow(response, text) {
    await wait(slowness);
    response.end(text);
  },
  /** Parts that nobody reads. */
  varied(response, text) {
    response.end(text.replace(/(?=<\/[\w-]+>\s*$)/, '<errors></errors><version>7</version>'));
  },
  /** Names that a page must not take for its own markup, and the first texts of lists. */
  markup(response, text) {
    response.end(text.replace(new RegExp(`"(${names.join('|')})":(\\[?)"[^"]+"`, 'g'), `"$1":$2"${markup}"`));
  },
};

/** What a fault makes of an answer's model, by the name that the action has in the table of actions. */
const models: Record<string, (action: string, model: object) => Promise<object | null>> = {
  /** Says no more than the site must. It reads the records with the compiler, which takes long to load. */
  async lean(action, model) {
    const { makeLean } = await import('./lean/makeLean');
    return makeLean(action, model);
  },
  /** Says the same in other forms. */
  async varied(action, model) {
    const { makeVaried } = await import('./lean/makeVaried');
    return makeVaried(action, model);
  },
};

/** What happens once to the sessions that are open. */
const events: Record<string, (site: SiteState) => void> = {
  elsewhere: ({ sessions }) => sessions.takeOver(),
  expired: ({ sessions }) => sessions.endAll(),
};

/** Books each way, hotel and car of a trip by itself, and not all of them. */
const inParts = 'partly';

export interface Fault {
  name: string;
  /** The one action that it hits; null for all. */
  action: string | null;
  /** What becomes of the parts of a trip, one after the other, while the site books in parts. */
  outcomes?: Outcome[];
}

const isOutcome = (name: string): name is Outcome => outcomes.some((outcome) => outcome === name);

const listActions = (): string[] => [
  ...new Set([...actions.map(({ name }) => name.split('@')[0]), ...Object.keys(shopperAnswers)]),
];

/**
 * Takes the control address: "/faults/NAME" switches a fault on, for one action with "?action=NAME"; "/faults" ends it.
 * "/faults/partly?outcomes=refused,booked" tells what becomes of the parts of a trip. The answer is a page that says
 * what is so now.
 */
export function controlFaults(site: SiteState, { pathname, searchParams }: URL, response: ServerResponse): boolean {
  const [, path, name] = pathname.split('/');
  if (path !== 'faults') return false;
  const say = (title: string, text: string, status = 200): true => {
    response.writeHead(status, { 'Content-Type': 'text/html; charset=utf-8' }).end(writeFaultPage(title, text));
    return true;
  };
  const refuse = (kind: string, known: readonly string[]): true =>
    say(`There is no such ${kind}`, `Nothing has changed. The site knows ${known.join(', ')}.`, 404);
  const faults = Object.keys(effects);
  if (name && !faults.includes(name)) return refuse('fault', faults);
  const action = searchParams.get('action');
  if (action !== null && !listActions().includes(action)) return refuse('action', listActions());
  const chosen = (searchParams.get('outcomes') ?? 'booked,held,refused').split(',');
  if (!chosen.every(isOutcome)) return refuse('outcome', outcomes);
  if (!name) {
    site.fault = null;
    const links = faults.map((fault) => `<a href="/faults/${fault}">${fault}</a>`);
    return say('The site answers as it should', `These spoil that: ${links.join(', ')}.`);
  }
  const effect = effects[name](action ? `Each answer to “${action}”` : 'Each answer', chosen.join(', '));
  if (name in events) {
    events[name](site);
    return say(effect, 'This has happened once, and needs no end.');
  }
  site.fault = name === inParts ? { name, action: null, outcomes: chosen } : { name, action };
  return say(effect, 'This lasts until <a href="/faults">/faults</a> is opened, or the site is started again.');
}

const findFault = ({ fault }: SiteState, action: string): string | null =>
  fault && (fault.action ?? action) === action ? fault.name : null;

export const isOutOfOrder = (site: SiteState, action: string): boolean => findFault(site, action) === 'error';

/** Gives the model, or what the present fault makes of it. */
export async function changeModel(site: SiteState, name: string, model: object): Promise<object | null> {
  const [action] = name.split('@');
  const change = models[findFault(site, action) ?? ''];
  return change ? change(name, model) : model;
}

/** Sends an answer, or what the present fault makes of it. */
export async function sendAnswer(
  site: SiteState,
  response: ServerResponse,
  text: string,
  action: string,
): Promise<void> {
  const fault = findFault(site, action);
  if (fault && fault in answers) await answers[fault](response, text);
  else response.end(text);
}
