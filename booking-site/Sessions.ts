import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { Justification } from '#kormex/records/tripPlan/JustificationReason';
import type { BookedTrip } from './data/BookedTrip';
import type { SiteCode } from './data/sites';
import type { Traveller } from './data/travellers';
import type { HotelSearch, PlannedStay } from './hotels/stays';
import type { JourneyOption, Offer, PricedBound } from './offers/Offer';
import type { Packages } from './packages/findPackages';
import type { SiteSearch } from './searchInput';

/** An extra bag in the trip plan. */
export interface PlannedBag {
  /** The name of the bag, in the traveller's language. */
  name: string;
  /** The bounds (outbound or return) that the bag is for. A bag of a low-cost airline can be for both. */
  bounds: PricedBound[];
  /** The price in the traveller's currency. */
  price: number;
  isBooked?: true;
}

/**
 * A trip plan: the flights, trains, hotels and bags that the traveller has selected for a trip. If a booked trip is
 * being changed, the plan also contains those that are already booked.
 */
export interface TripPlan {
  offers: Offer[];
  stays: PlannedStay[];
  bags: PlannedBag[];
  /** The booked trip that is being changed, or null if the plan is for a new trip. */
  trip: BookedTrip | null;
  /** The traveller's reason for leaving the travel policy. Null if none was given. */
  justification: Justification | null;
  /** True after the application has asked to keep this plan, so that the next selection is added to it. */
  isOpen?: boolean;
}

/** The state of the traveller's current search and booking. */
export interface Booking {
  /**
   * The last page ticket that was issued. If a request of the booking flow contains a ticket, it must be this one. Null
   * until a ticket is issued.
   */
  pageTicket: string | null;
  search: SiteSearch | null;
  /**
   * The search results. If each bound is selected separately, they are in `outbounds` and `inbounds`. If whole trips
   * are offered, they are in `offers`.
   */
  outbounds: JourneyOption[];
  inbounds: JourneyOption[];
  /** The reference number of the selected outbound price. Null until the inbounds have been requested for it. */
  outbound: number | null;
  offers: Offer[];
  /** The alternative fares that the traveller has requested for flights in the search results. */
  moreFares: Offer[];
  /** The results of the last hotel search. */
  hotelSearch: HotelSearch | null;
  /** The current trip plan, or null if there is none. */
  tripPlan: TripPlan | null;
  /** The trip plan for which the checkout form was last requested. */
  checkoutPlan: TripPlan | null;
  /** The code of the project to which the trip is charged. Null until the traveller has selected one. */
  projectCode: string | null;
  /** The code of the trip reason that was sent with the last search. */
  tripReasonCode: string | null;
  /**
   * The results of the last search for packages. Null if there are none, for example after a package has been booked.
   */
  packages: Packages | null;
  /**
   * The last request that was a step of the booking or changed the trip plan, with its response and the state after it.
   * If the application repeats the request before the state changes, it gets the same response.
   */
  lastStep: { request: string; model: unknown; state: unknown[] } | null;
}

/** The data that a session stores while a traveller is logged in. */
export interface Login {
  traveller: Traveller;
  /** The value of the parameter SITE in the login. Requests that require a login must send the same value. */
  siteCode: string;
  booking: Booking;
}

export interface Session {
  id: string;
  login: Login | null;
  lastUse: number;
}

export const createEmptyBooking = (): Booking => ({
  pageTicket: null,
  search: null,
  outbounds: [],
  inbounds: [],
  outbound: null,
  offers: [],
  moreFares: [],
  hotelSearch: null,
  tripPlan: null,
  checkoutPlan: null,
  projectCode: null,
  tripReasonCode: null,
  packages: null,
  lastStep: null,
});

export class Sessions {
  private readonly sessions = new Map<string, Session>();
  private ticketCount = 0;

  constructor(private readonly parameters: Record<SiteCode, SiteParameters>) {}

  add(id: string = crypto.randomUUID()): Session {
    const session = { id, login: null, lastUse: Date.now() };
    this.sessions.set(id, session);
    return session;
  }

  /** Returns the session with the given ID. Starts a new session if there is none, or if it has expired. */
  open(id = ''): Session {
    for (const session of this.sessions.values()) if (this.isExpired(session)) this.sessions.delete(session.id);
    const session = this.sessions.get(id) ?? this.add();
    session.lastUse = Date.now();
    return session;
  }

  findOtherSessions(traveller: Traveller, current: Session): Session[] {
    return [...this.sessions.values()].filter(
      (session) => session !== current && session.login?.traveller === traveller,
    );
  }

  /** Returns a new page ticket. The tickets are counted for the whole site, so that none is issued twice. */
  issuePageTicket(): string {
    this.ticketCount += 1;
    return String(this.ticketCount);
  }

  /** Moves each login to a new session, as if every traveller had logged in on another device. */
  moveLoginsToNewSessions(): void {
    for (const session of [...this.sessions.values()]) {
      if (session.login) this.add().login = session.login;
      session.login = null;
    }
  }

  endAllSessions(): void {
    this.sessions.clear();
  }

  private isExpired({ login, lastUse }: Session): boolean {
    const minutes = this.parameters[login?.traveller.site ?? 'NORDMAIN'].SITE_INACTIVITY_TIMEOUT;
    // Without a time limit, sessions don't expire.
    return !!minutes && Date.now() - lastUse > minutes * 60_000;
  }
}
