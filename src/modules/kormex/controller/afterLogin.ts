import { members } from '../../../vanto/global/members';
import type { Controller } from './Controller';
import { notThereYet } from './notThereYet';

/** Finishes the login: texts of the traveller's language, sub-modules, first page. */
export const afterLogin = members<Controller>()({
  /** Asks what to do with an opened link that carries an activation code. */
  checkOpenUrlStatus: notThereYet<[isAtOnce?: boolean]>('checkOpenUrlStatus'),
  __loadLandingPage:
    notThereYet<[{ category?: string | null; alreadyLoadedSearchPage?: boolean }]>('__loadLandingPage'),
});
