import { automaticLoginKey } from '#kormex/records/activationFields';

/**
 * Whether the web version of the application logs in automatically with the stored activation. Always false in the
 * phone app.
 */
export const hasAutomaticLogin = (): boolean => !JSONData.isApp && localStorage.getObject(automaticLoginKey) === true;
