/** How long to wait before checking again whether the current page may be replaced, in milliseconds. */
export const recheckInterval = 250;
