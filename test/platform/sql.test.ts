import type { Page } from 'playwright-core';
import { beforeAll, expect, test } from 'vitest';
import { usePhone } from './phone';

const phone = usePhone();
beforeAll(() => phone.open());

/** Runs statements in one transaction and lists what their callbacks were told, in order. */
function run(page: Page, ...statements: [text: string, ...values: unknown[]][]): Promise<unknown[]> {
  return page.evaluate(
    (list) =>
      new Promise((resolve) => {
        const told: unknown[] = [];
        openDatabase('KORMEX', '1.0', 'KORMEX DB', 5242880).transaction(
          (transaction) => {
            for (const [text, ...values] of list) {
              transaction.executeSql(
                text,
                values,
                (_transaction, { rows }) =>
                  told.push(...Array.from({ length: rows.length }, (_none, index) => rows.item(index))),
                () => told.push('statement failed'),
              );
            }
          },
          ({ message }) => resolve([...told, message]),
          () => resolve([...told, 'done']),
        );
      }),
    statements,
  );
}

const select: [string] = ['SELECT * FROM TRIPS ORDER BY Pnr'];

test('what a transaction wrote is there after a reload, whatever characters it holds', async () => {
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

test('a failed statement ends its transaction and undoes it', async () => {
  const before = await run(phone.page, select);
  expect(await run(phone.page, ['DELETE FROM TRIPS'], ['SELECT * FROM MISSING'], select)).toEqual([
    'statement failed',
    expect.stringContaining('no such table: MISSING'),
  ]);
  expect(await run(phone.page, select)).toEqual(before);
});

test('statements of callbacks belong to the transaction', async () => {
  const told = await phone.page.evaluate(
    () =>
      new Promise((resolve) => {
        const steps: string[] = [];
        openDatabase('OTHER', '1.0', '', 0).transaction(
          (transaction) => {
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
  expect(told).toEqual(['created', 'filled', 'done']);
});

test('two pages share the store', async () => {
  const other = await phone.context.newPage();
  await phone.open('', other);
  const add = (page: Page, name: string) => run(page, ['INSERT INTO TRIPS VALUES (?, 1)', name]);
  const pages = [phone.page, other, phone.page, other];
  expect(await Promise.all(pages.map((page, index) => add(page, `many${index}`)))).toEqual(pages.map(() => ['done']));
  expect(await run(other, ["SELECT count(*) AS n FROM TRIPS WHERE Pnr LIKE 'many%'"])).toEqual([{ n: 4 }, 'done']);
  await other.close();
});

test('a store that could not be loaded says so, and is loaded for the next transaction', async () => {
  await phone.open();
  await phone.context.route('**/sql-worker.js', (route) => route.abort());
  expect(await run(phone.page, select)).toEqual(['The SQL store can not be loaded']);
  await phone.context.unroute('**/sql-worker.js');
  expect(await run(phone.page, ['SELECT 1 AS one'])).toEqual([{ one: 1 }, 'done']);
});

test('a page that is closed within a transaction leaves the store whole, and free for the others', async () => {
  const before = await run(phone.page, select);
  const other = await phone.context.newPage();
  await phone.open('', other);
  await other.evaluate(
    () =>
      new Promise<void>((resolve) => {
        openDatabase('KORMEX', '1.0', '', 0).transaction(function deleteForEver(transaction) {
          transaction.executeSql('DELETE FROM TRIPS', [], (same) => {
            resolve();
            deleteForEver(same);
          });
        });
      }),
  );
  await phone.open();
  const waiting = run(phone.page, select);
  await other.close();
  expect(await waiting).toEqual(before);
});
