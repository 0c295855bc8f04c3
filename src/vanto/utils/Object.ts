export default Vanto.classDefinition({
  $classpath: 'vanto.utils.Object',
  $singleton: true,
  $prototype: {
    /** Names of the record's own members; none for anything else. */
    keys(record: unknown): string[] {
      return vanto.utils.Type.isObject(record) ? Object.keys(record) : [];
    },
    isEmpty(record: unknown): boolean {
      return this.keys(record).length === 0;
    },
  },
});
