interface Duration {
  unit: string;
  count: number;
}

/** Parses a duration from the site's settings: a unit and a number, such as "H2", or only a number. */
export function parseDuration(setting: unknown): Duration {
  const [, unit = '', digits = '0'] = /^(\D?)(\d+)/.exec(String(setting)) ?? [];
  return { unit, count: Number(digits) };
}
