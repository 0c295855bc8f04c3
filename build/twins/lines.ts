import type { SourceLocation } from '../faults';

/**
 * Identifies one copy of a macro. A twin, the TypeScript version of a template, contains a copy of a macro for each
 * call. The code outside the macros has a frame of its own.
 */
export interface Frame {
  /** The statement that calls the macro. */
  caller?: Origin;
}

/** The place in a template from which a line of its TypeScript version was generated. */
export interface Origin extends SourceLocation {
  frame: Frame;
}

export interface Line {
  code: string;
  origin: Origin;
  /** The message for a type error in this line. Missing if the type checker's own message is clear enough. */
  errorMessage?: string;
}

/** Collects the code of a twin, the TypeScript version of a template, while it is generated. */
export class Lines {
  readonly all: Line[] = [];
  private nameCount = 0;

  add(code: string, origin: Origin, errorMessage?: string): void {
    for (const [index, text] of code.split('\n').entries()) {
      this.all.push({ code: text, origin: { ...origin, line: origin.line + index }, errorMessage });
    }
  }

  /** Adds a line that never compiles, so that the type check reports `errorMessage` as an error. */
  addError(origin: Origin, errorMessage: string): void {
    this.add('check.holds<false>();', origin, errorMessage);
  }

  /** Returns a variable name that is unique in the generated code, such as `item$3`. */
  createUniqueName(name: string): string {
    return `${name}$${this.nameCount++}`;
  }
}

/** Replaces the generated names in an error message with the names in the template. */
export const restoreTemplateNames = (message: string): string => message.replace(/\bthis\$\d+\.|(?<=\w)\$\d+/g, '');
