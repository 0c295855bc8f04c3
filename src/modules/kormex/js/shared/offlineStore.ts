import type { SqlDatabase, SqlError, SqlTransaction } from '#types/phone';
import type { TripRecord } from '../../records/TripRecord';
import { attempt } from './attempt';

type Row = Record<string, unknown>;

/** The trips that the device keeps for the time without a network: the list in TRIPLIST, opened trips in TRIPDTLLIST. */
export const openOfflineStore = (): SqlDatabase => openDatabase('KORMEX', '1.0', 'KORMEX DB', 5242880);

/** Whether the device keeps what is shown now. The trips of the demo are nobody's. */
export function isStoring(): boolean {
  const { appCtrl } = kormex;
  return JSONData.isApp && appCtrl.isOnline() && !appCtrl.isDemoMode();
}

export const listColumns = 'UserId,Password,FirstName,LastName,PnrsList';

/** A new device is read before anything has been written. */
export function createTables(transaction: SqlTransaction): void {
  transaction.executeSql(`CREATE TABLE IF NOT EXISTS TRIPLIST (${listColumns})`);
  transaction.executeSql('CREATE TABLE IF NOT EXISTS TRIPDTLLIST (Pnr PRIMARY KEY,PnrDtl)');
}

/** Logs a failure of the store, which disturbs nobody. */
export const reportFailure =
  (text: string) =>
  ({ code, message }: SqlError): void =>
    kormex.appCtrl.logError(`${text}....  ${code}  ${message}`);

interface Question {
  /** The class that asks, for the log. */
  owner: string;
  method: string;
  query: string;
  values?: unknown[];
}

/** Hands over what a query finds; after a failure nothing. */
export function readOfflineStore({ owner, method, query, values }: Question, use: (rows: Row[]) => void): void {
  const name = ` [${owner} ${method}]`;
  let found: Row[] = [];
  openOfflineStore().transaction(
    (transaction) => {
      const fail = reportFailure(`${name} ERROR WHILE EXECUTING SELECT`);
      createTables(transaction);
      transaction.executeSql(
        query,
        values,
        (_transaction, { rows }) => {
          found = Array.from({ length: rows.length }, (_row, index) => rows.item(index));
        },
        (_transaction, error) => fail(error),
      );
    },
    reportFailure(`${name}ERRROR OOCURRED IN SELECT`),
    () => {
      kormex.appCtrl.logInfo(`${name} SUCESS OF SELECT....${found.length}`);
      attempt(owner, method, () => use(found));
    },
  );
}

/** Keeps an opened trip; it takes the place of an earlier copy. */
export function storeTrip(owner: string, trip: TripRecord): void {
  openOfflineStore().transaction(
    (transaction) => {
      createTables(transaction);
      transaction.executeSql('DELETE FROM TRIPDTLLIST WHERE Pnr = ?', [trip.recLoc]);
      transaction.executeSql('INSERT INTO TRIPDTLLIST (Pnr,PnrDtl) VALUES(?,?)', [trip.recLoc, JSON.stringify(trip)]);
    },
    reportFailure(`[${owner} storeTrip]`),
  );
}

/** Tells the application controller which trips can be opened without a network. */
export function readOfflineIndex(owner: string): void {
  readOfflineStore({ owner, method: 'getOffPnrDtl', query: 'SELECT * FROM TRIPDTLLIST' }, (rows) => {
    const pnrs = rows.map(({ Pnr }) => ({ pnr: String(Pnr) }));
    kormex.appCtrl.setValue(rows.length > 0 ? { pnrs, pnrLength: rows.length } : { pnrs });
  });
}
