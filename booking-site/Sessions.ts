import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { Justification } from '#kormex/records/tripPlan/JustificationReason';
import type { BookedTrip } from './data/BookedTrip';
import type { SiteCode } from './data/sites';
import type { Traveller } from './data/travellers';
import type { HotelSearch, PlannedStay } from './hotels/stays';
import type { Choice, Offer, Option } from './offers/Option';
import type { Packages } from './packages/findPackages';
import type { SiteSearch } from './searchInput';

/** A bag that is bought with flights. */
export interface PlannedBag {
  /** In the traveller's language. */
  name: string;
  /** Of those in the plan; bags of low-cost airlines may be for both. */
  ways: Choice[];
  /** In the traveller's currency. */
  price: number;
  isBooked?: true;
}

/** The trip plan. */
export interface Basket {
  offers: Offer[];
  stays: PlannedStay[];
  bags: PlannedBag[];
  /** The booked trip that is being changed: the plan then is what it shall be. */
  trip: BookedTrip | null;
  /** Why it is out of policy. */
  justification: Justification | null;
  /** What is chosen next joins it. */
  isOpen?: boolean;
}

/** The booking that the traveller is making. */
export interface Booking {
  /** What the next step has to send; null before the first step. */
  pageTicket: string | null;
  search: SiteSearch | null;
  /** What the search has found: bound by bound, or as whole trips. */
  outbounds: Option[];
  inbounds: Option[];
  /** The price of the outbound for which the returns were asked. */
  outbound: number | null;
  offers: Offer[];
  /** The other fares that the traveller has asked for. */
  moreFares: Offer[];
  /** The hotels that the hotel shopper has shown last. */
  hotelSearch: HotelSearch | null;
  /** What the traveller has chosen so far; null before the first choice. */
  basket: Basket | null;
  /** The plan for which the last form was asked. */
  finishing: Basket | null;
  /** What it is charged to. */
  project: string | null;
  /** Why the traveller is looking for a trip: the code of one of the site's reasons. */
  reason: string | null;
  /** The packages that the traveller was offered last, and has not booked. */
  packages: Packages | null;
  /** The last step, or change of the plan: what was asked for and answered, and what it has left. */
  lastStep: { request: string; model: unknown; state: unknown[] } | null;
}

/** Lasts from a login to the logout. */
export interface Login {
  traveller: Traveller;
  /** The SITE of the login, which every request after it has to name. */
  siteCode: string;
  booking: Booking;
}

export interface Session {
  id: string;
  login: Login | null;
  lastUse: number;
}

export const createBooking = (): Booking => ({
  pageTicket: null,
  search: null,
  outbounds: [],
  inbounds: [],
  outbound: null,
  offers: [],
  moreFares: [],
  hotelSearch: null,
  basket: null,
  finishing: null,
  project: null,
  reason: null,
  packages: null,
  lastStep: null,
});

/** The open sessions of a site. */
export class Sessions {
  private readonly sessions = new Map<string, Session>();
  private ticketCount = 0;

  constructor(private readonly parameters: Record<SiteCode, SiteParameters>) {}

  add(id: string = crypto.randomUUID()): Session {
    const session = { id, login: null, lastUse: Date.now() };
    this.sessions.set(id, session);
    return session;
  }

  /** The session of that id, or a new one when there is none or when it was left alone for too long. */
  open(id = ''): Session {
    for (const session of this.sessions.values()) if (this.isOver(session)) this.sessions.delete(session.id);
    const session = this.sessions.get(id) ?? this.add();
    session.lastUse = Date.now();
    return session;
  }

  findOthers(traveller: Traveller, own: Session): Session[] {
    return [...this.sessions.values()].filter((session) => session !== own && session.login?.traveller === traveller);
  }

  /** Counted for the whole site, so that the ticket of one session never fits another. */
  issueTicket(): string {
    this.ticketCount += 1;
    return String(this.ticketCount);
  }

  /** As if every traveller had logged in on another device. */
  takeOver(): void {
    for (const session of [...this.sessions.values()]) {
      if (session.login) this.add().login = session.login;
      session.login = null;
    }
  }

  endAll(): void {
    this.sessions.clear();
  }

  private isOver({ login, lastUse }: Session): boolean {
    const minutes = this.parameters[login?.traveller.site ?? 'NORDMAIN'].SITE_INACTIVITY_TIMEOUT;
    // Without a limit they don't end by themselves
    return !!minutes && Date.now() - lastUse > minutes * 60_000;
  }
}
