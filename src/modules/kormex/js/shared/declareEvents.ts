/** The events of an interface, from their names. */
export function declareEvents(names: string): Record<string, string> {
  const list = names.trim().split(/\s+/);
  return Object.fromEntries(list.map((name) => [name, '']));
}
