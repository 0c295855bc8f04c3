export type Words<Text extends string> = Text extends `${infer Line}\n${infer Rest}`
  ? Words<Line> | Words<Rest>
  : Text extends `${infer Word} ${infer Rest}`
    ? Words<Word> | Words<Rest>
    : Exclude<Text, ''>;

/** Creates the event declarations of an interface from the names of the events, separated by spaces or line breaks. */
export function declareEvents<Names extends string>(names: Names): Record<Words<Names>, string> {
  const list = names.trim().split(/\s+/);
  return Object.fromEntries(list.map((name) => [name, ''])) as Record<Words<Names>, string>;
}
