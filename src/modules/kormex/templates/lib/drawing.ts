/** The markup inside an icon, or a function that creates it from a value such as a number or a colour. */
export type Drawing = string | ((argument: string) => string);

/** The attributes of the `svg` element, for an icon that doesn't use the named sizes, such as "small". */
export interface Root {
  width?: string;
  height?: string;
  /** The width and height of the view box. Defaults to "500 500". */
  box?: string;
  className?: string;
}

export const white = '#fff';

/** Creates a path element. Without `colour`, it inherits the fill colour of the surrounding elements. */
export function createPath(outline: string, colour?: string): string {
  return `<path${colour ? ` style="fill:${colour}"` : ''} d="${outline}"/>`;
}

export function createEvenOddPath(outline: string): string {
  return `<path fill-rule="evenodd" d="${outline}"/>`;
}

export function label(text: string, baseline: string, size: number, colour: string): string {
  return `<text x="50%" y="${baseline}" text-anchor="middle" font-size="${size}" style="fill:${colour}">${text}</text>`;
}

/** Returns a function that creates the shape in a given colour. */
export function createColourablePath(outline: string) {
  return (colour: string): string => createPath(outline, colour);
}
