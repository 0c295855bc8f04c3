/**
 * Returns the keys and values of a list or record, without the listeners and back references that the framework adds.
 */
export const getDataEntries = (container: object): [string, unknown][] =>
  Object.entries(container).filter(([key]) => !vanto.utils.Json.isMetadata(key));
