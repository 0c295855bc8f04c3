/** A copy without what is undefined, which the framework would send as a text. */
export const dropUndefined = <Value>(value: Value): Value => JSON.parse(JSON.stringify(value));
