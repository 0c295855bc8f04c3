/**
 * The booking site's token for the booking in progress, as stored by the controller. The site rejects requests with a
 * missing or outdated token.
 */
export type PageTicket = string | null | undefined;
