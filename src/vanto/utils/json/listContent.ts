/** What a list or a map holds, without the listeners and back references of observed data. */
export const listContent = (container: object): [string, unknown][] =>
  Object.entries(container).filter(([key]) => !vanto.utils.Json.isMetadata(key));
