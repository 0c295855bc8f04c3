import { automaticLogin } from '#kormex/records/activationFields';

/** Whether a page without the application build logs in by its stored activation. */
export const isAutomatic = (): boolean => !JSONData.isApp && localStorage.getObject(automaticLogin) === true;
