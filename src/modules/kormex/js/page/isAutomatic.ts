import { automaticLogin } from '#kormex/records/activationFields';

/**
 * Whether the web version of the application logs in automatically with the stored activation. Always false in the
 * phone app.
 */
export const isAutomatic = (): boolean => !JSONData.isApp && localStorage.getObject(automaticLogin) === true;
