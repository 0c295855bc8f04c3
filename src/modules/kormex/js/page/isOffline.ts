/** Whether pages show what the device has stored; a web build stores nothing. */
export const isOffline = (): boolean => JSONData.isApp && !kormex.appCtrl.isOnline();
