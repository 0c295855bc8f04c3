/**
 * Whether the device is offline, so that the pages show the trips stored on it. Always false in the web version, which
 * doesn't store any trips.
 */
export const isOffline = (): boolean => JSONData.isApp && !kormex.appCtrl.isOnline();
