import { readFileSync } from 'node:fs';
import { pathBelow, root } from './registry';

export interface Place {
  file: string;
  line: number;
}

/** A mistake in a source file, with a message that describes it. */
export interface Fault extends Place {
  text: string;
}

export const namePlace = ({ file, line }: Place): string => `${pathBelow(root, file)}:${line}`;

export const describeFault = (fault: Fault): string => `${namePlace(fault)}: ${fault.text}`;

export function findPlaces(file: string, matches: (line: string) => boolean): Place[] {
  const lines = readFileSync(file, 'utf8').split('\n');
  return lines.flatMap((text, index) => (matches(text) ? { file, line: index + 1 } : []));
}

/** Finds the first line that contains the text. If there is none, returns the first line of the file. */
export const findPlace = (file: string, text: string): Place =>
  findPlaces(file, (line) => line.includes(text))[0] ?? { file, line: 1 };
