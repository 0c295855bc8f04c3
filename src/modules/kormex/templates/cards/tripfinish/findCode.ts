/** The first of these codes that is in the list. */
export const findCode = <Code extends string>(
  options: readonly { code: Code }[],
  ...codes: (Code | null | undefined)[]
): Code | undefined => codes.find((code) => code && options.some((option) => option.code === code)) ?? undefined;
