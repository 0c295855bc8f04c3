import type { ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';
import { type Outcome, outcomes } from './checkout/outcomes';
import { faultDescriptions, renderFaultPage } from './faultPage';
import { shopperActions } from './hotelShopper/actions';
import { actions } from './runAction';
import type { SiteState } from './SiteState';

const slowResponseDelay = 10_000;

const markup = '<img src=x onerror=alert(1)>';
const nameFields = [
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

type ResponseFault = (response: ServerResponse, text: string) => void | Promise<void>;

/**
 * The simulated faults that change, delay or withhold a response. With "error", server actions aren't processed. With
 * all other faults, they are processed before the response is affected.
 */
const responseFaults: Record<string, ResponseFault> = {
  error(response) {
    response.writeHead(500).end('Simulated server error');
  },
  nothing(response) {
    response.end();
  },
  /** Never responds, so that the request stays pending until the sender gives up. */
  silent() {},
  lost(response) {
    response.destroy();
  },
  broken(response, text) {
    response.end(text.slice(0, text.length / 2));
  },
  async slow(response, text) {
    await wait(slowResponseDelay);
    response.end(text);
  },
  /** Adds XML elements that the application doesn't read. */
  varied(response, text) {
    response.end(text.replace(/(?=<\/[\w-]+>\s*$)/, '<errors></errors><version>7</version>'));
  },
  /**
   * Replaces names with markup, which a page must show as plain text. In a list of texts, replaces only the first one.
   */
  markup(response, text) {
    response.end(text.replace(new RegExp(`"(${nameFields.join('|')})":(\\[?)"[^"]+"`, 'g'), `"$1":$2"${markup}"`));
  },
};

/**
 * The simulated faults that change the data of a response. `action` is the full name of the action, such as
 * "summary@checkout".
 */
const modelFaults: Record<string, (action: string, model: object) => Promise<object | null>> = {
  /**
   * Reduces the response to the minimum that a site must send. The module is loaded on demand, because it reads the
   * types of the records with the compiler, which takes long to load.
   */
  async lean(action, model) {
    const { reduceResponse } = await import('./lean/reduceResponse');
    return reduceResponse(action, model);
  },
  /** Sends the same data in other forms, such as null instead of an empty string. */
  async varied(action, model) {
    const { varyResponse } = await import('./lean/varyResponse');
    return varyResponse(action, model);
  },
};

/** Faults that happen once, to the sessions that are open at that moment. */
const sessionFaults: Record<string, (site: SiteState) => void> = {
  elsewhere: ({ sessions }) => sessions.moveLoginsToNewSessions(),
  expired: ({ sessions }) => sessions.endAllSessions(),
};

/**
 * The name of the fault that makes the site book each part of a trip separately, such as each hotel. Some of these
 * bookings may then fail.
 */
const separateBookingFault = 'partly';

export interface Fault {
  name: string;
  /** The name of the only action that is affected. Null if all are. */
  action: string | null;
  /** The outcomes for the parts of a trip, in order. Missing unless the site books the parts separately. */
  outcomes?: Outcome[];
}

const isOutcome = (name: string): name is Outcome => outcomes.some((outcome) => outcome === name);

const listActionNames = (): string[] => [
  ...new Set([...actions.map(({ name }) => name.split('@')[0]), ...Object.keys(shopperActions)]),
];

/**
 * Responds to the URLs that control the simulated faults, with a page that describes the new state:
 * - "/faults/NAME" switches a fault on, or triggers it if it happens only once.
 * - "/faults/slow?action=search" affects only the responses to the action "search".
 * - "/faults/partly?outcomes=refused,booked" also sets the outcomes for the parts of a trip.
 * - "/faults" switches the current fault off.
 */
export function handleFaultRequest(
  site: SiteState,
  { pathname, searchParams }: URL,
  response: ServerResponse,
): boolean {
  const [, path, name] = pathname.split('/');
  if (path !== 'faults') return false;
  const sendPage = (title: string, text: string, status = 200): true => {
    response.writeHead(status, { 'Content-Type': 'text/html; charset=utf-8' }).end(renderFaultPage(title, text));
    return true;
  };
  const sendNotFoundPage = (kind: string, knownNames: readonly string[]): true =>
    sendPage(`Unknown ${kind}`, `Nothing has changed. Use one of these: ${knownNames.join(', ')}.`, 404);
  const faults = Object.keys(faultDescriptions);
  if (name && !faults.includes(name)) return sendNotFoundPage('fault', faults);
  const action = searchParams.get('action');
  if (action !== null && !listActionNames().includes(action)) return sendNotFoundPage('action', listActionNames());
  const selectedOutcomes = (searchParams.get('outcomes') ?? 'booked,held,refused').split(',');
  if (!selectedOutcomes.every(isOutcome)) return sendNotFoundPage('outcome', outcomes);
  if (!name) {
    site.fault = null;
    const links = faults.map((fault) => `<a href="/faults/${fault}">${fault}</a>`);
    return sendPage('The site responds normally', `To simulate a fault, open one of these: ${links.join(', ')}.`);
  }
  const description = faultDescriptions[name](
    action ? `Each response to “${action}”` : 'Each response',
    selectedOutcomes.join(', '),
  );
  if (name in sessionFaults) {
    sessionFaults[name](site);
    return sendPage(description, 'This happens only once, so there is nothing to switch off.');
  }
  site.fault = name === separateBookingFault ? { name, action: null, outcomes: selectedOutcomes } : { name, action };
  return sendPage(
    description,
    'This lasts until <a href="/faults">/faults</a> is opened, or the site is started again.',
  );
}

const findFaultName = ({ fault }: SiteState, action: string): string | null =>
  fault && (fault.action ?? action) === action ? fault.name : null;

export const hasErrorFault = (site: SiteState, action: string): boolean => findFaultName(site, action) === 'error';

/** Returns the data of a response, changed by the current fault if there is one. */
export async function applyModelFault(site: SiteState, name: string, model: object): Promise<object | null> {
  const [action] = name.split('@');
  const change = modelFaults[findFaultName(site, action) ?? ''];
  return change ? change(name, model) : model;
}

/** Sends a response. The current fault may change, delay or withhold it. */
export async function sendResponse(
  site: SiteState,
  response: ServerResponse,
  text: string,
  action: string,
): Promise<void> {
  const fault = findFaultName(site, action);
  if (fault && fault in responseFaults) await responseFaults[fault](response, text);
  else response.end(text);
}
