import type { Bean } from '#types/definitions';

// The validator modifies beans (schemas) in place, so each property must have a bean object of its own.

/** Returns a function that creates beans (schemas) of the given type. Each bean can have its own default value. */
export const createBeanFactory =
  ($type: string) =>
  ($default?: unknown, otherFields: Partial<Bean> = {}): Bean => ({ $type, $default, ...otherFields });

/**
 * Creates a record of beans (schemas). `names` lists the property names, separated by spaces, and `createBean` creates
 * the bean for each of them.
 */
export const createProperties = (names: string, createBean: () => Bean): Record<string, Bean> =>
  Object.fromEntries(names.split(' ').map((name) => [name, createBean()]));
