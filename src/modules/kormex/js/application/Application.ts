/** The type of the application controller. It is used by the files that define the controller's methods. */
export interface Application extends modules.kormex.js.AppCtrl {}
