import { median, type Row } from './measure';
import type { Contender, Item } from './table/Contender';
import { frameworkTable } from './table/framework';
import { plainTable } from './table/plain';
import { preactTable } from './table/preact';

const words = [
  'pretty large big small tall short long handsome plain quaint clean elegant easy angry crazy helpful'.split(' '),
  'red yellow blue green pink brown purple white black orange'.split(' '),
  'table chair house desk car pony cookie sandwich burger pizza mouse keyboard'.split(' '),
];
let nextId = 1;

function makeItems(): Item[] {
  const pick = (list: string[]): string => list[Math.floor(Math.random() * list.length)];
  return Array.from({ length: 1000 }, () => ({ id: nextId++, label: words.map(pick).join(' ') }));
}

/** What is done to the table, each step on what the one before has left. */
const steps: Record<string, (table: Contender) => void> = {
  'create 1,000 rows': (table) => table.create(makeItems()),
  'replace all': (table) => table.replace(makeItems()),
  'update every tenth label': (table) => table.update(),
  'select fifty rows in turn': (table) => {
    for (let row = 5; row < 1000; row += 20) {
      table.select(row);
      document.body.getBoundingClientRect();
    }
  },
  'remove a row': (table) => table.remove(4),
  'append 1,000 rows': (table) => table.append(makeItems()),
  clear: (table) => table.clear(),
};

/** The browser cleans up after the work before. */
const rest = (): Promise<void> => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));

/** The table by which user interface frameworks are compared: script and layout of each change. */
export async function run(rounds = 60): Promise<Row[]> {
  const contenders = { plain: plainTable(), framework: await frameworkTable(), Preact: preactTable() };
  const names = Object.keys(contenders) as (keyof typeof contenders)[];
  const times = Object.keys(steps).map(() => ({ plain: [], framework: [], Preact: [] }) as Record<string, number[]>);
  for (let round = -5; round < rounds; round++) {
    // Another one begins each time, so that none always pays for the others' garbage
    for (const name of names.map((_name, index) => names[(index + round + 6) % names.length])) {
      for (const [index, work] of Object.values(steps).entries()) {
        await rest();
        const start = performance.now();
        work(contenders[name]);
        document.body.getBoundingClientRect();
        const time = performance.now() - start;
        if (round >= 0) times[index][name].push(time);
      }
    }
  }
  return Object.keys(steps).map((name, index) => {
    const plain = times[index].plain;
    // Beside the plain code's time of the same round, so that it doesn't matter when the machine was busy
    const compare = (contender: string): number =>
      median(plain) * median(times[index][contender].map((time, round) => time / plain[round]));
    return { name, times: Object.fromEntries(names.map((contender) => [contender, compare(contender)])) };
  });
}
