/** The application controller as its member files see it. */
export interface Application extends modules.kormex.js.AppCtrl {}
