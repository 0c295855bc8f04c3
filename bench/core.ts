import { compare, type Row } from './measure';

interface Trip {
  locator: string;
  price: number;
  segments: { from: string; to: string; minutes: number; seats: string[]; refundable: boolean }[];
}

function makeRecord(): Trip[] {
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

/** The costs that every screen pays, each beside the plain code that does the same. */
export function run(): Row[] {
  const times = 100_000;
  const { Json } = vanto.utils;

  Vanto.classDefinition({ $classpath: 'bench.Source', $events: { change: 'raised in a loop' } });
  const source = Vanto.getClassInstance('bench.Source') as vanto.core.JsObject;
  const target = new EventTarget();
  const plain = { listeners: null as null | (() => void)[] };

  const observed: { value: number } = { value: 0 };
  const holder = { value: 0, listeners: [] as ((record: object) => void)[] };
  let heard = 0;
  Json.addListener(observed, 'value', { fn: () => heard++, scope: source }, true);
  holder.listeners.push(() => heard++);

  const record = makeRecord();
  const text = JSON.stringify(record);

  return [
    compare(`raise an event without listeners, ${times} times`, {
      plain: () => {
        for (let i = 0; i < times; i++) plain.listeners?.forEach((listener) => void listener());
      },
      framework: () => {
        for (let i = 0; i < times; i++) source.$raiseEvent('change');
      },
      'EventTarget of the browser': () => {
        for (let i = 0; i < times; i++) target.dispatchEvent(new Event('change'));
      },
    }),
    compare(`set an observed value, ${times} times`, {
      plain: () => {
        for (let i = 0; i < times; i++) {
          const change = { dataName: 'value', dataHolder: holder, oldValue: holder.value, newValue: i };
          holder.value = i;
          for (const listener of holder.listeners) listener(change);
        }
      },
      framework: () => {
        for (let i = 0; i < times; i++) Json.setValue(observed, 'value', i);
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
