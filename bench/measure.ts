export interface Row {
  name: string;
  /** Milliseconds of each contender; the first is the plain code that the others are compared with. */
  times: Record<string, number>;
}

export const median = (values: number[]): number => [...values].sort((a, b) => a - b)[values.length >> 1];

/** Times each contender `rounds` times, taking turns so that a busy machine hits all alike. */
export function compare(name: string, contenders: Record<string, () => void>, rounds = 25): Row {
  const times: Record<string, number[]> = {};
  for (let round = -3; round < rounds; round++) {
    for (const [contender, work] of Object.entries(contenders)) {
      const start = performance.now();
      work();
      const time = performance.now() - start;
      times[contender] ??= [];
      if (round >= 0) times[contender].push(time);
    }
  }
  return { name, times: Object.fromEntries(Object.entries(times).map(([key, values]) => [key, median(values)])) };
}
