export interface BenchmarkResult {
  name: string;
  /**
   * The time of each contender in milliseconds, by its name. The first contender is the plain code, with which the
   * others are compared.
   */
  times: Record<string, number>;
}

export const median = (values: number[]): number => [...values].sort((a, b) => a - b)[values.length >> 1];

/**
 * Measures each contender `rounds` times, after a short warm-up, and returns the median times. The contenders take
 * turns, so that other load on the machine affects them equally.
 */
export function compare(name: string, contenders: Record<string, () => void>, rounds = 25): BenchmarkResult {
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
