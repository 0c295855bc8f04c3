/** How long a page that must not be replaced yet gets, before the next look, in milliseconds. */
export const pause = 250;
