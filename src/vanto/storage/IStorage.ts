/** Stores values by key. */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.storage.IStorage',
  $events: {
    change: {
      description: 'A value was written or removed by any store, also in another window.',
      properties: {
        key: 'Null when the whole storage was cleared',
        oldValue: 'What was stored before',
        newValue: 'What is stored now',
        url: 'Address of the page that made the change',
      },
    },
  },
  $interface: {
    getItem: { $type: 'Function', $signature: {} as <T>(key: string) => T | null },
    setItem: { $type: 'Function', $signature: {} as (key: string, value: unknown) => void },
    removeItem: { $type: 'Function', $signature: {} as (key: string) => void },
    clear: { $type: 'Function', $signature: {} as () => void },
  },
});
