import type { Bean } from '#types/definitions';

// The validator completes beans in place, so each place gets one of its own

/** Makes beans of one type, each with its own default. */
export const beansOf =
  ($type: string) =>
  ($default?: unknown, rest: Partial<Bean> = {}): Bean => ({ $type, $default, ...rest });

/** Several properties with the same bean. */
export const fieldsOf = (names: string, make: () => Bean): Record<string, Bean> =>
  Object.fromEntries(names.split(' ').map((name) => [name, make()]));
