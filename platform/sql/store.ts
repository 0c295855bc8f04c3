import type { OpenDatabase, SqlError, SqlResult, SqlTransaction } from '#types/phone';
import { folder } from '../folder';
import type { Reply, Request, Row } from './messages';

interface Statement {
  text: string;
  values: unknown[];
  success?: (transaction: SqlTransaction, result: SqlResult) => void;
  failure?: (transaction: SqlTransaction, error: SqlError) => void;
}

let worker: Worker | undefined;

/**
 * Sends a request to the worker and returns the rows of its reply. The worker handles one request at a time, so its
 * next message is the reply to this one.
 */
function sendRequestToWorker(request: Request): Promise<Row[]> {
  return new Promise((resolve, reject) => {
    worker ??= new Worker(new URL('sql-worker.js', folder), { type: 'module' });
    worker.onmessage = ({ data }: MessageEvent<Reply>) => (data.error ? reject(data.error) : resolve(data.rows ?? []));
    worker.onerror = () => {
      // After such an error, the worker doesn't respond any more. The next transaction starts a new worker.
      worker?.terminate();
      worker = undefined;
      reject(new Error('The SQL store can not be loaded'));
    };
    worker.postMessage(request);
  });
}

const toSqlError = ({ code = 0, message }: Partial<SqlError>): SqlError => ({ code, message: String(message) });

async function runTransaction(database: string, addStatements: (transaction: SqlTransaction) => void): Promise<void> {
  const statements: Statement[] = [];
  const transaction: SqlTransaction = {
    executeSql(text, values = [], success, failure) {
      statements.push({ text, values: values.map((value) => value ?? null), success, failure });
    },
  };
  try {
    await sendRequestToWorker({ action: 'begin', database });
    addStatements(transaction);
    // The callbacks may add statements to the list during this loop.
    for (const { text, values, success, failure } of statements) {
      const rows = await sendRequestToWorker({ action: 'run', text, values }).catch((error) => {
        failure?.(transaction, toSqlError(error));
        throw error;
      });
      success?.(transaction, { rows: { length: rows.length, item: (index) => rows[index] } });
    }
    await sendRequestToWorker({ action: 'commit' });
  } catch (error) {
    if (worker) await sendRequestToWorker({ action: 'rollback' }).catch(() => {});
    throw toSqlError(error as SqlError);
  } finally {
    // From now on, `executeSql` throws an error, because the transaction has ended.
    Object.freeze(statements);
  }
}

let lastTransaction: Promise<void> = Promise.resolve();

/**
 * Opens a database that still exists after a restart. The interface is that of the SQL database that web views used to
 * have.
 */
export const openDatabase: OpenDatabase = (name) => ({
  transaction(work, failure, success) {
    const currentTransaction = lastTransaction.then(() => runTransaction(name, work));
    lastTransaction = currentTransaction.catch(() => {});
    currentTransaction.then(success, failure);
  },
});
