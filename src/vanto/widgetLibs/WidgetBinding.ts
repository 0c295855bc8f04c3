import type { AnyFunction } from '#types/definitions';

/** A function, or the name of a method of the template. */
type FunctionName = AnyFunction | string;

/** How a value changes between the data and the widget: a function for both ways, one for each, or a class path. */
export type Transform = FunctionName | { toWidget?: FunctionName; fromWidget?: FunctionName };

/** The place in the data that a property of a widget follows. */
export interface WidgetBinding {
  inside: object;
  to: string;
  transform?: Transform | null;
}
