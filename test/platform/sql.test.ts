/*
 * Runs the SQL store inside real browser pages through the global `openDatabase`, once for each
 * storage place and once in a browser without locks. Features are removed by putting `delete`
 * statements in front of the worker script, so the page itself stays unchanged. The tests of a
 * suite share one phone and its stored databases and must run in order: the first test creates the
 * table TRIPS, and later ones read, extend or damage what earlier ones left. Results come back
 * from the page as plain arrays that end with "done" or an error message.
 */
import type { Page } from 'playwright-core';
import { beforeAll, describe, expect, test } from 'vitest';
import { createTestPhone } from './phone';

/** Opens a phone page whose SQL worker lacks the given features of the browser. */
function createPhoneWithout(...missingFeatures: string[]): ReturnType<typeof createTestPhone> {
  // This registers a `beforeAll` hook, so it must be called in the body of a `describe` block and
  // not within a test.
  const phone = createTestPhone();
  beforeAll(async () => {
    // The route belongs to the browser context, so it also changes the worker of pages that a test
    // opens later. It has to exist before `open`, or the first worker could load with all
    // features.
    await phone.context.route('**/sql-worker.js', async (route) => {
      const script = await (await route.fetch()).text();
      // The deletions run before the first statement of the worker script, for example `delete
      // WorkerNavigator.prototype.locks;`. Without missing features the script is passed on as it
      // is.
      const body = missingFeatures.map((name) => `delete ${name};`).join('') + script;
      await route.fulfill({ body, contentType: 'text/javascript' });
    });
    await phone.open();
  });
  return phone;
}

/**
 * Runs statements in one transaction. Returns the rows and failures that their callbacks received, in order, followed
 * by "done" or the error message of the transaction.
 */
function run(page: Page, ...statements: [text: string, ...values: unknown[]][]): Promise<unknown[]> {
  return page.evaluate(
    (list) =>
      new Promise((resolve) => {
        // The array is filled inside the page while the statements run. The promise is resolved
        // only by the two final callbacks of the transaction, so a caller that awaits `run` knows
        // that the transaction has ended.
        const results: unknown[] = [];
        openDatabase('KORMEX', '1.0', 'KORMEX DB', 5242880).transaction(
          (transaction) => {
            for (const [text, ...values] of list) {
              // The failure callback returns the new length of the array, which is not `false`. By
              // the rules of Web SQL this ends the transaction, so the statements after a failed
              // one report nothing.
              transaction.executeSql(
                text,
                values,
                (_transaction, { rows }) =>
                  results.push(...Array.from({ length: rows.length }, (_none, index) => rows.item(index))),
                () => results.push('statement failed'),
              );
            }
          },
          ({ message }) => resolve([...results, message]),
          () => resolve([...results, 'done']),
        );
      }),
    statements,
  );
}

/**
 * The fixed sort order makes the results of two runs comparable with `toEqual`.
 */
const select: [string] = ['SELECT * FROM TRIPS ORDER BY Pnr'];

/**
 * Damages the database files by overwriting all bytes from the given position on. The position doesn't include the
 * header that the file pool adds to each file.
 */
async function corruptFiles(from: number): Promise<void> {
  // `corruptFiles` and `corruptRecord` are passed to `page.evaluate`, which sends their source
  // text to the page. They therefore can't use variables or imports of this module.
  const pool = await (await navigator.storage.getDirectory()).getDirectoryHandle('.sql-store');
  for await (const handle of (await pool.getDirectoryHandle('.opaque')).values()) {
    if (!(handle instanceof FileSystemFileHandle)) continue;
    const bytes = new Uint8Array(await (await handle.getFile()).arrayBuffer());
    // A new writable stream starts with an empty file, so the complete content is read first and
    // written back with the damage.
    const file = await handle.createWritable();
    // With `from` 8192 the bytes from 12288 on become 7. A file that is shorter than that keeps
    // its content.
    await file.write(bytes.fill(7, 4096 + from));
    // The new content replaces the old one only when the stream is closed.
    await file.close();
  }
}

function corruptRecord(from: number): Promise<unknown> {
  return new Promise((resolve) => {
    const connection = indexedDB.open('sql-store');
    connection.onsuccess = () => {
      const files = connection.result.transaction('files', 'readwrite').objectStore('files');
      const stored = files.get('KORMEX');
      // The damaged record is written in the transaction that has read it, so no other write can
      // come between the two.
      stored.onsuccess = () => files.put({ ...stored.result, bytes: stored.result.bytes.fill(7, from) }, 'KORMEX');
      files.transaction.oncomplete = resolve;
    };
  });
}

describe.for([
  { place: 'the file system', missingFeatures: [], corrupt: corruptFiles },
  {
    place: 'IndexedDB',
    missingFeatures: ['FileSystemFileHandle.prototype.createSyncAccessHandle'],
    corrupt: corruptRecord,
  },
])('SQL store in $place', ({ missingFeatures, corrupt }) => {
  // The phone is shared by all tests of the suite, so the rows of one test are still there in the
  // next.
  const phone = createPhoneWithout(...missingFeatures);

  test('rows are still there after a reload, including quotes and non-ASCII characters', async () => {
    await run(phone.page, ['CREATE TABLE TRIPS (Pnr PRIMARY KEY, Detail)']);
    const insert = 'INSERT INTO TRIPS (Pnr, Detail) VALUES (?,?)';
    expect(await run(phone.page, [insert, "A'B", 'Zürich "–" 東京'], [insert, 'C', null])).toEqual(['done']);
    await phone.page.reload();
    const rows = [
      { Pnr: "A'B", Detail: 'Zürich "–" 東京' },
      { Pnr: 'C', Detail: null },
    ];
    expect(await run(phone.page, select)).toEqual([...rows, 'done']);
    expect(await run(phone.page, ['SELECT Detail FROM TRIPS WHERE Pnr = ?', 'C'])).toEqual([{ Detail: null }, 'done']);
  });

  test('a failed statement ends its transaction and rolls it back', async () => {
    // The table still has the rows of the first test. Without them, the comparison at the end
    // couldn't show that the deletion was undone.
    const before = await run(phone.page, select);
    expect(await run(phone.page, ['DELETE FROM TRIPS'], ['SELECT * FROM MISSING'], select)).toEqual([
      'statement failed',
      expect.stringContaining('no such table: MISSING'),
    ]);
    expect(await run(phone.page, select)).toEqual(before);
  });

  test('statements sent from a callback belong to the same transaction', async () => {
    const results = await phone.page.evaluate(
      () =>
        new Promise((resolve) => {
          const steps: string[] = [];
          openDatabase('OTHER', '1.0', '', 0).transaction(
            (transaction) => {
              // The second statement is sent only when the first has succeeded. The transaction
              // must therefore stay open after its main callback has returned, or "done" would
              // come before "filled".
              transaction.executeSql('CREATE TABLE A (x)', [], (inner) => {
                steps.push('created');
                inner.executeSql('INSERT INTO A VALUES (1)', [], () => steps.push('filled'));
              });
            },
            undefined,
            () => resolve([...steps, 'done']),
          );
        }),
    );
    expect(results).toEqual(['created', 'filled', 'done']);
  });

  test('two pages can write to the store at the same time', async () => {
    const other = await phone.context.newPage();
    await phone.open('', other);
    const add = (page: Page, name: string) => run(page, ['INSERT INTO TRIPS VALUES (?, 1)', name]);
    // The pages alternate, and all four insertions are started before any of them is awaited.
    const pages = [phone.page, other, phone.page, other];
    expect(await Promise.all(pages.map((page, index) => add(page, `many${index}`)))).toEqual(pages.map(() => ['done']));
    expect(await run(other, ["SELECT count(*) AS n FROM TRIPS WHERE Pnr LIKE 'many%'"])).toEqual([{ n: 4 }, 'done']);
    await other.close();
  });

  test('reports that the store could not be loaded, and loads it for the next transaction', async () => {
    await phone.open();
    // Playwright asks the newest matching route first, so this one stops a single request. The
    // next request reaches the route that `createPhoneWithout` has added.
    await phone.context.route('**/sql-worker.js', (route) => route.abort(), { times: 1 });
    expect(await run(phone.page, select)).toEqual(['The SQL store can not be loaded']);
    expect(await run(phone.page, ['SELECT 1 AS one'])).toEqual([{ one: 1 }, 'done']);
  });

  test('closing a page during its transaction rolls the transaction back and frees the store for other pages', async () => {
    const before = await run(phone.page, select);
    const other = await phone.context.newPage();
    await phone.open('', other);
    await other.evaluate(
      () =>
        new Promise<void>((resolve) => {
          // Each success callback sends the next deletion, so this transaction never ends by
          // itself. The promise is resolved after the first deletion, when the table has been
          // emptied but nothing is final.
          openDatabase('KORMEX', '1.0', '', 0).transaction(function deleteForEver(transaction) {
            transaction.executeSql('DELETE FROM TRIPS', [], (same) => {
              resolve();
              deleteForEver(same);
            });
          });
        }),
    );
    await phone.open();
    // This isn't awaited yet, because the other page still holds its transaction open. The rows
    // can arrive only after that page has been closed.
    const waiting = run(phone.page, select);
    await other.close();
    expect(await waiting).toEqual(before);
  });

  test.for([
    { part: 'header', from: 0 },
    { part: 'content', from: 8192 },
  ])('creates a new database if the $part of its file is damaged, even while the page is open', async ({ from }) => {
    // CREATE TABLE fails if the table exists, so "done" also proves that the database is a new
    // one.
    const fill = () => run(phone.page, ['CREATE TABLE TRIPS (Pnr)'], ["INSERT INTO TRIPS VALUES ('new')"]);
    await phone.page.evaluate(corrupt, from);
    await phone.open();
    expect(await fill()).toEqual(['done']);
    await phone.page.evaluate(corrupt, from);
    // The first transaction after the damage may fail with any message, but it must not succeed.
    // The next one already works on a new database.
    expect(await run(phone.page, select)).not.toContain('done');
    expect(await fill()).toEqual(['done']);
    await phone.open();
    expect(await run(phone.page, select)).toEqual([{ Pnr: 'new' }, 'done']);
  });
});

describe('SQL store in a web view without locks', () => {
  const phone = createPhoneWithout('WorkerNavigator.prototype.locks', 'WorkerNavigator.prototype.storage');

  test('if the transactions of two pages overlap, the last to finish fails without undoing the other', async () => {
    await run(phone.page, ['CREATE TABLE TRIPS (Pnr)']);
    const other = await phone.context.newPage();
    await phone.open('', other);
    const late = other.evaluate(
      () =>
        new Promise((resolve) => {
          // The transaction stays open because each insertion sends another one, until the test
          // changes the hash of the page's address.
          openDatabase('KORMEX', '1.0', '', 0).transaction(
            function writeOn(transaction) {
              transaction.executeSql("INSERT INTO TRIPS VALUES ('late')", [], (same) => {
                if (location.hash !== '#enough') writeOn(same);
                document.title = 'Writing';
              });
            },
            ({ message }) => resolve(message),
            () => resolve('done'),
          );
        }),
    );
    // The title changes after the first insertion, so the transaction of the other page is
    // certainly open when "early" is written.
    await expect.poll(() => other.title()).toBe('Writing');
    expect(await run(phone.page, ["INSERT INTO TRIPS VALUES ('early')"])).toEqual(['done']);
    // A new hash doesn't reload the page, so the transaction can go on to its end.
    await other.evaluate("location.hash = 'enough'");
    expect(await late).toBe('Another page has changed the database');
    // None of the "late" rows remain, and the page whose transaction failed can read the row of
    // the other page.
    expect(await run(other, select)).toEqual([{ Pnr: 'early' }, 'done']);
  });
});
