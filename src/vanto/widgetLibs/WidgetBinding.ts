import type { AnyFunction } from '#types/definitions';

/** A function, or the name of a method of the template. */
type FunctionName = AnyFunction | string;

/**
 * Converts values between the data and the widget. This can be one function for both directions, a function for each
 * direction, or the path of a class with the methods `toWidget` and `fromWidget`.
 */
export type Transform = FunctionName | { toWidget?: FunctionName; fromWidget?: FunctionName };

/** Binds a property of a widget to the property `to` of the record `inside`. */
export interface WidgetBinding {
  inside: object;
  to: string;
  transform?: Transform | null;
}
