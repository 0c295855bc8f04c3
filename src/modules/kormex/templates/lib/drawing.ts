/** A drawing, or the function that makes it from what the icon shows besides. */
export type Drawing = string | ((argument: string) => string);

/** The root element of an icon that doesn't take its size from the size word. */
export interface Root {
  width?: string;
  height?: string;
  /** 500 by 500 unless given. */
  box?: string;
  className?: string;
}

export const white = '#fff';

/** Without a colour the shape takes the fill colour of the surrounding elements. */
export function shape(outline: string, colour?: string): string {
  return `<path${colour ? ` style="fill:${colour}"` : ''} d="${outline}"/>`;
}

export function evenOdd(outline: string): string {
  return `<path fill-rule="evenodd" d="${outline}"/>`;
}

export function label(text: string, baseline: string, size: number, colour: string): string {
  return `<text x="50%" y="${baseline}" text-anchor="middle" font-size="${size}" style="fill:${colour}">${text}</text>`;
}

/** A shape in the colour that the caller gives. */
export function tinted(outline: string) {
  return (colour: string): string => shape(outline, colour);
}
