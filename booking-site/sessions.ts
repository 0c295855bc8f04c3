import { randomUUID } from 'node:crypto';
import { sites } from './data/sites';
import type { Traveller } from './data/travellers';
import { Refusal } from './Refusal';

export interface Session {
  id: string;
  /** Null before the login and after the logout. */
  traveller: Traveller | null;
  lastUse: number;
}

const sessions = new Map<string, Session>();

function isOver({ traveller, lastUse }: Session): boolean {
  const minutes = sites[traveller?.site ?? 'NORDMAIN'].SITE_INACTIVITY_TIMEOUT;
  return Date.now() - lastUse > Number(minutes) * 60_000;
}

function addSession(traveller: Traveller | null): Session {
  const session = { id: randomUUID(), traveller, lastUse: Date.now() };
  sessions.set(session.id, session);
  return session;
}

/** The session of that id, or a new one when there is none or when it was left alone for too long. */
export function openSession(id: string | undefined): Session {
  for (const session of sessions.values()) if (isOver(session)) sessions.delete(session.id);
  const session = sessions.get(id ?? '') ?? addSession(null);
  session.lastUse = Date.now();
  return session;
}

/** The traveller who is logged in; nothing else is answered to anybody else. */
export function requireTraveller({ traveller }: Session): Traveller {
  if (!traveller) throw new Refusal('3001');
  return traveller;
}

export const findOtherSessions = (traveller: Traveller, own: Session): Session[] =>
  [...sessions.values()].filter((session) => session !== own && session.traveller === traveller);

/** As if every traveller had logged in on another device. */
export function takeSessionsOver(): void {
  for (const session of [...sessions.values()]) {
    if (session.traveller) addSession(session.traveller);
    session.traveller = null;
  }
}

export function endSessions(): void {
  sessions.clear();
}
