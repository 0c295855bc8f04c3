interface Span {
  unit: string;
  count: number;
}

/** A site writes a span as a unit and a number, "H2", or as a number alone. */
export function readSpan(span: unknown): Span {
  const [, unit = '', digits = '0'] = /^(\D?)(\d+)/.exec(String(span)) ?? [];
  return { unit, count: Number(digits) };
}
