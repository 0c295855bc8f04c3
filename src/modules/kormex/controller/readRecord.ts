/** Returns a record that is given as an object or as a JSON string. */
export const readRecord = <Value extends object>(recordOrJson: Value | string): Value =>
  typeof recordOrJson === 'string' ? JSON.parse(recordOrJson) : recordOrJson;
