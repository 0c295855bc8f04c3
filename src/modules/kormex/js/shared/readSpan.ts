interface Span {
  unit: string;
  count: number;
}

/** Parses a duration from the site's settings: a unit and a number, such as "H2", or only a number. */
export function readSpan(span: unknown): Span {
  const [, unit = '', digits = '0'] = /^(\D?)(\d+)/.exec(String(span)) ?? [];
  return { unit, count: Number(digits) };
}
