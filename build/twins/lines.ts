import type { Place } from '../faults';

/** One writing-out of a macro, or what stands outside the macros. */
export interface Frame {
  /** The statement that calls the macro. */
  caller?: Origin;
}

/** Where in a template a line of its twin comes from. */
export interface Origin extends Place {
  frame: Frame;
}

export interface Line {
  code: string;
  origin: Origin;
  /** What an error in this line means, where the type checker's words would not tell. */
  meaning?: string;
}

/** The text of a twin as it grows. */
export class Lines {
  readonly all: Line[] = [];
  private names = 0;

  add(code: string, origin: Origin, meaning?: string): void {
    for (const [index, text] of code.split('\n').entries()) {
      this.all.push({ code: text, origin: { ...origin, line: origin.line + index }, meaning });
    }
  }

  /** A line that does not compile. */
  refuse(origin: Origin, meaning: string): void {
    this.add('check.holds<false>();', origin, meaning);
  }

  /** A name that no other variable of the twin has. */
  makeName(name: string): string {
    return `${name}$${this.names++}`;
  }
}

/** A message about a twin, with the names that the template has. */
export const restoreNames = (message: string): string => message.replace(/\bthis\$\d+\.|(?<=\w)\$\d+/g, '');
