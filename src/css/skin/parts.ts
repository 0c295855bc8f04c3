export type Fields = Record<string, unknown>;

/** Parts that are complete carry this mark, so that nothing is worked out when they are read. */
export const complete = <T extends object>(part: T): T => ({ ...part, 'vanto:skinNormalized': true });

/** Gives each name its value. */
export const each = <T>(names: string, make: (name: string) => T): Record<string, T> =>
  Object.fromEntries(names.split(' ').map((name) => [name, make(name)]));

export const sprite = (file: string): string => `vtdefskin/sprites/${file}`;

/** Four values in the order top, right, bottom, left. */
export const sides = (prefix: string, [top, right, bottom, left]: number[]): Fields => ({
  [`${prefix}Top`]: top,
  [`${prefix}Right`]: right,
  [`${prefix}Bottom`]: bottom,
  [`${prefix}Left`]: left,
});
export const radii = each(
  'borderTopLeftRadius borderTopRightRadius borderBottomLeftRadius borderBottomRightRadius',
  () => 0,
);

export const frames = {
  Table: { frameType: 'Table', sprType: 3 },
  FixedHeight: { frameType: 'FixedHeight', sprType: 4 },
  SimpleHTML: { frameType: 'SimpleHTML', sprType: 4 },
  Simple: { frameType: 'Simple', sprType: 6 },
};

/** No space on any side. */
export const none = [0, 0, 0, 0];
