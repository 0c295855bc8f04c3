export type Words<Text extends string> = Text extends `${infer Line}\n${infer Rest}`
  ? Words<Line> | Words<Rest>
  : Text extends `${infer Word} ${infer Rest}`
    ? Words<Word> | Words<Rest>
    : Exclude<Text, ''>;

/** The events of an interface, from their names. */
export function declareEvents<Names extends string>(names: Names): Record<Words<Names>, string> {
  const list = names.trim().split(/\s+/);
  return Object.fromEntries(list.map((name) => [name, ''])) as Record<Words<Names>, string>;
}
