import { readFileSync } from 'node:fs';
import { getRelativePath, root } from './registry';

export interface SourceLocation {
  file: string;
  line: number;
}

/** A mistake in a source file, with a message that describes it. */
export interface Fault extends SourceLocation {
  text: string;
}

export const formatLocation = ({ file, line }: SourceLocation): string => `${getRelativePath(root, file)}:${line}`;

export const formatFault = (fault: Fault): string => `${formatLocation(fault)}: ${fault.text}`;

export function findLineLocations(file: string, isMatch: (line: string) => boolean): SourceLocation[] {
  const lines = readFileSync(file, 'utf8').split('\n');
  return lines.flatMap((text, index) => (isMatch(text) ? { file, line: index + 1 } : []));
}

/** Finds the first line that contains the text. If there is none, returns the first line of the file. */
export const findTextLocation = (file: string, text: string): SourceLocation =>
  findLineLocations(file, (line) => line.includes(text))[0] ?? { file, line: 1 };
