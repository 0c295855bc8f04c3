import type { PageId } from '#kormex/cfg/PageId';
import {
  createErrorLogger,
  createTables,
  openOfflineStore,
  queryOfflineStore,
  tripListColumns,
} from '#kormex/js/shared/offlineStore';
import { isRecord, parseJson } from '#kormex/js/shared/shapes';
import { readTripList } from '#kormex/records/readTripList';
import type { TripListEntry } from '#kormex/records/TripListEntry';
import type { TripRecord } from '#kormex/records/TripRecord';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import type { SessionData } from '../SessionData';

/**
 * The pages that stay open when a stored trip has been read. From any other page, the application then opens the trip.
 */
const detailPages: PageId[] = ['kormex/segmentDetails', 'kormex/hotelDetails', 'kormex/carDetails'];

/** Stores the upcoming trips on the device, and reads them while the device is offline. */
export const offlineTrips = defineMembers<Controller>()({
  /** Stores the trip list of the logged-in traveller, which replaces any other list on the device. */
  populateOfflineStorageDB(): void {
    const { appCtrl } = kormex;
    const { offlinePnrsList, user } = this.data;
    const logPrefix = `${this.$class}:: populateOfflineStorageDB::`;
    if (!offlinePnrsList) {
      appCtrl.logInfo(`${logPrefix} PNR list is empty nothing to store`);
      return;
    }
    // The second column is for a password, which is never stored.
    const row = [user?.userId, null, user?.firstName, user?.lastName, JSON.stringify(offlinePnrsList)];
    openOfflineStore().transaction(
      (transaction) => {
        transaction.executeSql('DROP TABLE IF EXISTS TRIPLIST');
        createTables(transaction);
        transaction.executeSql(`INSERT INTO TRIPLIST (${tripListColumns}) VALUES(?,?,?,?,?)`, row);
        appCtrl.logInfo(`${logPrefix} Table Created`);
      },
      createErrorLogger(logPrefix),
      () => appCtrl.logInfo(' Sucess Full transaction...'),
    );
  },

  callOfflineSelect(): void {
    const storeQuery = { className: this.$class, method: 'callOfflineSelect', query: 'SELECT * FROM TRIPLIST' };
    queryOfflineStore(storeQuery, (rows) => {
      const userId = this.getUser()?.userId;
      const ownRow = rows.find((row) => userId && row.UserId === userId) as Record<string, string> | undefined;
      const { UserId: offlineUid, FirstName: offlineFn, LastName: offlineLn, PnrsList } = ownRow ?? {};
      Object.assign(this.data, {
        offlineUid,
        offlineFn,
        offlineLn,
        offlinePl: ownRow && readTripList(parseJson(PnrsList ?? null)),
      });
      this.raiseEvent('mainRefresh');
      this.raiseEvent('offline.pnrlist');
    });
  },

  callOffPnrDtlSelect(recordLocator: string): void {
    const query = 'SELECT * FROM TRIPDTLLIST WHERE Pnr = ?';
    const storeQuery = { className: this.$class, method: 'callOffPnrDtlSelect', query, values: [recordLocator] };
    queryOfflineStore(storeQuery, ([row]) => {
      const trip = row && parseJson<TripRecord>(String(row.PnrDtl), isRecord);
      if (row) Object.assign(this.data, { offlinePnr: String(row.Pnr), offlinePnrDtl: trip });
      if (detailPages.includes(this.getCurrentLayout())) return;
      // Make this the current trip, so that it can be changed if the device goes online again. Only the traveller's own
      // trips are stored on the device, so changes are allowed.
      if (trip) Object.assign(this.data, { currentPNR: trip, tripRight: 'CHANGE' } satisfies SessionData);
      kormex.appCtrl.load('kormex/pnr');
    });
  },

  /**
   * Returns the last trip list received from the booking site. If there is none, returns the list that was read from
   * the device.
   */
  getofflinePl(): TripListEntry[] | null | undefined {
    return this.data.offlinePnrsList ?? this.data.offlinePl;
  },
  /**
   * Updates a trip in the list that is kept for offline use. If `update` returns an empty array, the trip is removed.
   */
  __updateOfflineTrip(recordLocator: string, update: (trip: TripListEntry) => TripListEntry | []): void {
    const { offlinePnrsList } = this.data;
    this.data.offlinePnrsList = offlinePnrsList?.flatMap((trip) =>
      trip.recordLocator === recordLocator ? update(trip) : trip,
    );
  },
  getofflineFn(): string | undefined {
    return this.data.offlineFn ?? this.data.user?.firstName;
  },
  getofflineLn(): string | undefined {
    return this.data.offlineLn ?? this.data.user?.lastName;
  },
});
