/*
 * Times four basic operations in plain code and through the global `Vanto` and `vanto` objects:
 * raising an event, setting an observed value, and writing and reading JSON. `run` prepares the
 * shared data first, so that the timed functions contain just the loops or calls. `compare` does
 * its work at once, so the results are complete when the array is returned. The page must have
 * loaded the framework before `run` is called.
 */
import { type BenchmarkResult, compare } from './measure';

interface Trip {
  locator: string;
  price: number;
  segments: { from: string; to: string; minutes: number; seats: string[]; refundable: boolean }[];
}

/**
 * The text in `to` contains quotes and a line break, which a JSON writer has to escape. The other
 * values vary with the index: trip 3 has the price 3.75, segments of 3, 6 and 9 minutes, and isn't
 * refundable.
 */
function createTrips(): Trip[] {
  return Array.from({ length: 2600 }, (_unused, index) => ({
    locator: `TRIP${index}`,
    price: index * 1.25,
    segments: [1, 2, 3].map((leg) => ({
      from: `Airport of departure ${leg}`,
      to: 'Zürich "Kloten"\n',
      minutes: leg * index,
      seats: ['12A', '14C'],
      refundable: index % 2 === 0,
    })),
  }));
}

/** Measures basic operations of the framework, and compares each with plain code that does the same. */
export function run(): BenchmarkResult[] {
  const events = 10_000_000;
  const changes = 1_000_000;
  const { Json } = vanto.utils;

  Vanto.classDefinition({ $classpath: 'bench.Source', $events: { change: 'raised in a loop' } });
  // Use many objects in turn. With a single object, the JavaScript engine would move the check for listeners out of the
  // loop.
  const sources = Array.from({ length: 64 }, () => Vanto.getClassInstance('bench.Source') as vanto.core.JsObject);
  const plain = sources.map(() => ({ listeners: null as null | (() => void)[] }));

  const observed: { value: number } = { value: 0 };
  const holder = { value: 0, listeners: [] as ((record: object) => void)[] };
  let notificationCount = 0;
  Json.addListener(observed, 'value', { fn: () => notificationCount++, scope: observed }, true);
  holder.listeners.push(() => notificationCount++);

  const record = createTrips();
  // Serves as the input for reading and gives the size in the titles. `length` counts UTF-16
  // units, not bytes, so the size in MB is approximate.
  const text = JSON.stringify(record);

  return [
    compare(`raise an event without listeners, ${events} times`, {
      plain: () => {
        for (let i = 0; i < events; i++) {
          // The 64 must match the number of sources. With fewer entries, the index would reach
          // `undefined` and the destructuring would throw.
          const { listeners } = plain[i % 64];
          if (listeners) for (const listener of listeners) listener();
        }
      },
      framework: () => {
        for (let i = 0; i < events; i++) sources[i % 64].$raiseEvent('change');
      },
    }),
    compare(`set an observed value, ${changes} times`, {
      plain: () => {
        for (let i = 0; i < changes; i++) {
          // Built before the assignment below, because `oldValue` must be the previous value. The
          // first run starts by replacing 0 with 0. Later runs start from 999,999, so each of
          // their assignments changes the value.
          const change = { dataName: 'value', dataHolder: holder, oldValue: holder.value, newValue: i };
          holder.value = i;
          for (const listener of holder.listeners) listener(change);
        }
      },
      framework: () => {
        for (let i = 0; i < changes; i++) Json.setValue(observed, 'value', i);
      },
    }),
    compare(`write a record of ${(text.length / 1e6).toFixed(1)} MB`, {
      plain: () => JSON.stringify(record),
      framework: () => Json.convertToJsonString(record),
    }),
    compare(`read a record of ${(text.length / 1e6).toFixed(1)} MB`, {
      plain: () => JSON.parse(text),
      framework: () => Json.load(text),
    }),
  ];
}
