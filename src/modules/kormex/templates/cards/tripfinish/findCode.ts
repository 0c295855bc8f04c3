/** Returns the first of the given codes that is in the list of options. */
export const findCode = <Code extends string>(
  options: readonly { code: Code }[],
  ...codes: (Code | null | undefined)[]
): Code | undefined => codes.find((code) => code && options.some((option) => option.code === code)) ?? undefined;
