import { members } from '../../../vanto/global/members';
import type { Controller } from './Controller';
import { notThereYet } from './notThereYet';

/** Keeps the upcoming trips on the device and reads them while there is no network. */
export const offlineTrips = members<Controller>()({
  populateOfflineStorageDB: notThereYet<[]>('populateOfflineStorageDB'),
  callOfflineSelect: notThereYet<[]>('callOfflineSelect'),
  callOffPnrDtlSelect: notThereYet<[recordLocator: string]>('callOffPnrDtlSelect'),

  getofflineFn(): string | undefined {
    return this.data.offlineFn ?? this.data.user?.firstName;
  },
  getofflineLn(): string | undefined {
    return this.data.offlineLn ?? this.data.user?.lastName;
  },
});
