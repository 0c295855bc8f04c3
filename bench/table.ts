import { type BenchmarkResult, median } from './measure';
import type { Contender, Item } from './table/Contender';
import { createFrameworkTable } from './table/framework';
import { createPlainTable } from './table/plain';
import { createPreactTable } from './table/preact';

const words = [
  'pretty large big small tall short long handsome plain quaint clean elegant easy angry crazy helpful'.split(' '),
  'red yellow blue green pink brown purple white black orange'.split(' '),
  'table chair house desk car pony cookie sandwich burger pizza mouse keyboard'.split(' '),
];

/**
 * Creates the items for a step. The records are new in each call, but their ids and labels are the same for each
 * contender.
 */
function createItems(step: number): Item[] {
  return Array.from({ length: 1000 }, (_item, index) => {
    const id = step * 1000 + index;
    const hash = (id * 7919) % 1009;
    return { id, label: words.map((list) => list[hash % list.length]).join(' ') };
  });
}

/** The operations to measure, in this order. Each one works on the table that the previous one has left. */
const steps: Record<string, (table: Contender, items: Item[]) => void> = {
  'create 1,000 rows': (table, items) => table.create(items),
  'replace all': (table, items) => table.replace(items),
  'update every tenth label': (table) => table.update(),
  'select a row': (table) => table.select(1),
  'remove a row': (table) => table.remove(4),
  'append 1,000 rows': (table, items) => table.append(items),
  clear: (table) => table.clear(),
};

/** Waits for the next frame, so that the browser can clean up after the previous step. */
const waitForNextFrame = (): Promise<void> =>
  new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));

/** Returns how many milliseconds each step takes, including the layout. */
async function measure(table: Contender): Promise<number[]> {
  const times: number[] = [];
  for (const [index, work] of Object.values(steps).entries()) {
    const items = createItems(index);
    await waitForNextFrame();
    const start = performance.now();
    work(table, items);
    document.body.getBoundingClientRect();
    times.push(performance.now() - start);
  }
  return times;
}

/** Returns the elements, class names and texts of the table rows after each step. */
function describe(table: Contender): string[] {
  return Object.values(steps).map((work, index) => {
    work(table, createItems(index));
    const elements = [...document.querySelectorAll('tr, tr *')];
    return elements.map(({ tagName, className, textContent }) => [tagName, className, textContent]).join('\n');
  });
}

/**
 * Returns the order in which the contenders run in a round. The order varies between rounds. Otherwise, collecting the
 * garbage of one contender would always slow down the same other contender.
 */
function getContenderOrder<T>(names: T[], round: number): T[] {
  const order = names.map((_name, index) => names[(index + round) % names.length]);
  return round % 2 === 0 ? order : order.reverse();
}

/** Measures common operations on a large table, a usual benchmark for user interface frameworks. */
export async function run(rounds = 60, warmUps = 6): Promise<BenchmarkResult[]> {
  document.head.insertAdjacentHTML('beforeend', '<style>.selected > td { background: pink; }</style>');
  const contenders = {
    plain: createPlainTable(),
    framework: await createFrameworkTable(),
    Preact: createPreactTable(),
  };
  const names = Object.keys(contenders) as (keyof typeof contenders)[];
  const expected = describe(contenders.plain);
  for (const name of names) {
    const differentStep = describe(contenders[name]).findIndex((page, index) => page !== expected[index]);
    if (differentStep >= 0) throw new Error(`${name} shows another table after "${Object.keys(steps)[differentStep]}"`);
  }
  const times: Record<string, number[][]> = { plain: [], framework: [], Preact: [] };
  for (let round = 0; round < warmUps + rounds; round++) {
    for (const name of getContenderOrder(names, round)) {
      const stepTimes = await measure(contenders[name]);
      if (round >= warmUps) times[name].push(stepTimes);
    }
  }
  return Object.keys(steps).map((name, step) => {
    const plain = times.plain.map((round) => round[step]);
    // Compare each time with that of the plain code in the same round, so that it doesn't matter if the machine was
    // busy during some of the rounds.
    const compare = (contender: string): number =>
      median(plain) * median(times[contender].map((roundTimes, round) => roundTimes[step] / plain[round]));
    return { name, times: Object.fromEntries(names.map((contender) => [contender, compare(contender)])) };
  });
}
