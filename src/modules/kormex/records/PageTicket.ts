/** The site's token of the booking under way, as the controller holds it; the site refuses a missing or stale one. */
export type PageTicket = string | null | undefined;
