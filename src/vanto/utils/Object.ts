export default Vanto.classDefinition({
  $classpath: 'vanto.utils.Object',
  $singleton: true,
  $prototype: {
    /** Returns the names of a record's own members, or an empty list if the value isn't a record. */
    keys(record: unknown): string[] {
      return vanto.utils.Type.isObject(record) ? Object.keys(record) : [];
    },
    isEmpty(record: unknown): boolean {
      return this.keys(record).length === 0;
    },
  },
});
