import { readFileSync } from 'node:fs';
import { pathBelow, root } from './registry';

export interface Place {
  file: string;
  line: number;
}

/** A mistake in a source. */
export interface Fault extends Place {
  text: string;
}

export const namePlace = ({ file, line }: Place): string => `${pathBelow(root, file)}:${line}`;

export const describeFault = (fault: Fault): string => `${namePlace(fault)}: ${fault.text}`;

/** The lines of a file that match. */
export function findPlaces(file: string, matches: (line: string) => boolean): Place[] {
  const lines = readFileSync(file, 'utf8').split('\n');
  return lines.flatMap((text, index) => (matches(text) ? { file, line: index + 1 } : []));
}

/** The first line of a file that has the text; the file's first when none has. */
export const findPlace = (file: string, text: string): Place =>
  findPlaces(file, (line) => line.includes(text))[0] ?? { file, line: 1 };
