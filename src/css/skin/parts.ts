export type SkinSettings = Record<string, unknown>;

/**
 * Marks a part of the skin as complete, so that the framework doesn't compute missing properties when it reads the
 * part.
 */
export const markAsComplete = <T extends object>(part: T): T => ({ ...part, 'vanto:skinNormalized': true });

/** Creates a record with one entry for each name. The names are separated by spaces. */
export const createRecord = <T>(names: string, createValue: (name: string) => T): Record<string, T> =>
  Object.fromEntries(names.split(' ').map((name) => [name, createValue(name)]));

export const getSpritePath = (file: string): string => `vtdefskin/sprites/${file}`;

/**
 * Creates the settings for the four sides, such as `marginTop`. The values are in the order top, right, bottom, left.
 */
export const createSideSettings = (prefix: string, [top, right, bottom, left]: number[]): SkinSettings => ({
  [`${prefix}Top`]: top,
  [`${prefix}Right`]: right,
  [`${prefix}Bottom`]: bottom,
  [`${prefix}Left`]: left,
});
export const squareCorners = createRecord(
  'borderTopLeftRadius borderTopRightRadius borderBottomLeftRadius borderBottomRightRadius',
  () => 0,
);

export const frames = {
  Table: { frameType: 'Table', sprType: 3 },
  FixedHeight: { frameType: 'FixedHeight', sprType: 4 },
  SimpleHTML: { frameType: 'SimpleHTML', sprType: 4 },
  Simple: { frameType: 'Simple', sprType: 6 },
};

/** Zero on all four sides, for use with `createSideSettings`. */
export const zeroSides = [0, 0, 0, 0];
