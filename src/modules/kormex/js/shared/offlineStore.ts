import type { SqlDatabase, SqlError, SqlTransaction } from '#types/phone';
import type { TripRecord } from '../../records/TripRecord';
import { attempt } from './attempt';

type Row = Record<string, unknown>;

/**
 * Opens the database with the trips that are available offline. The table TRIPLIST contains the trip list, and
 * TRIPDTLLIST contains the trips that the traveller has opened.
 */
export const openOfflineStore = (): SqlDatabase => openDatabase('KORMEX', '1.0', 'KORMEX DB', 5242880);

/**
 * Whether the trips on the screen should also be stored on the device. The trips of the demo are never stored, because
 * they don't belong to a real traveller.
 */
export function shouldStoreTrips(): boolean {
  const { appCtrl } = kormex;
  return JSONData.isApp && appCtrl.isOnline() && !appCtrl.isDemoMode();
}

export const tripListColumns = 'UserId,Password,FirstName,LastName,PnrsList';

/**
 * Creates the tables if they don't exist yet. Called before reading, too, because nothing has been stored on a new
 * device.
 */
export function createTables(transaction: SqlTransaction): void {
  transaction.executeSql(`CREATE TABLE IF NOT EXISTS TRIPLIST (${tripListColumns})`);
  transaction.executeSql('CREATE TABLE IF NOT EXISTS TRIPDTLLIST (Pnr PRIMARY KEY,PnrDtl)');
}

/** Returns a callback that logs a database error. The traveller isn't informed. */
export const createErrorLogger =
  (text: string) =>
  ({ code, message }: SqlError): void =>
    kormex.appCtrl.logError(`${text}....  ${code}  ${message}`);

interface OfflineQuery {
  /** The class that runs the query, for the log. */
  className: string;
  method: string;
  query: string;
  values?: unknown[];
}

/** Runs a query, and passes the rows that it finds to `onRows`. A failure is only logged. */
export function queryOfflineStore(
  { className, method, query, values }: OfflineQuery,
  onRows: (rows: Row[]) => void,
): void {
  const name = ` [${className} ${method}]`;
  let foundRows: Row[] = [];
  openOfflineStore().transaction(
    (transaction) => {
      const logQueryError = createErrorLogger(`${name} ERROR WHILE EXECUTING SELECT`);
      createTables(transaction);
      transaction.executeSql(
        query,
        values,
        (_transaction, { rows }) => {
          foundRows = Array.from({ length: rows.length }, (_row, index) => rows.item(index));
        },
        (_transaction, error) => logQueryError(error),
      );
    },
    createErrorLogger(`${name}ERRROR OOCURRED IN SELECT`),
    () => {
      kormex.appCtrl.logInfo(`${name} SUCESS OF SELECT....${foundRows.length}`);
      attempt(className, method, () => onRows(foundRows));
    },
  );
}

/** Stores an opened trip, replacing an earlier copy. */
export function storeTrip(className: string, trip: TripRecord): void {
  openOfflineStore().transaction(
    (transaction) => {
      createTables(transaction);
      transaction.executeSql('DELETE FROM TRIPDTLLIST WHERE Pnr = ?', [trip.recLoc]);
      transaction.executeSql('INSERT INTO TRIPDTLLIST (Pnr,PnrDtl) VALUES(?,?)', [trip.recLoc, JSON.stringify(trip)]);
    },
    createErrorLogger(`[${className} storeTrip]`),
  );
}

/** Reads the record locators of the trips that can be opened offline, and passes them to the application controller. */
export function loadOfflineTripIndex(className: string): void {
  queryOfflineStore({ className, method: 'getOffPnrDtl', query: 'SELECT * FROM TRIPDTLLIST' }, (rows) => {
    const pnrs = rows.map(({ Pnr }) => ({ pnr: String(Pnr) }));
    kormex.appCtrl.setValue(rows.length > 0 ? { pnrs, pnrLength: rows.length } : { pnrs });
  });
}
