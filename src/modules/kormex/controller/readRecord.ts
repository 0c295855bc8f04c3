/** Returns a record that is given as an object or as a JSON string. */
export const readRecord = <Given extends object>(given: Given | string): Given =>
  typeof given === 'string' ? JSON.parse(given) : given;
