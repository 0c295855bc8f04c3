import { decode } from '../global/decode';

export default Vanto.classDefinition({
  $classpath: 'vanto.utils.QueryString',
  $singleton: true,
  $prototype: {
    keyValues: null as Record<string, string> | null,
    /** Value of a query parameter of the page's address. */
    getKeyValue(name: string): string | undefined {
      this.keyValues ??= this.parseQueryString(Vanto.$frameworkWindow?.location.search);
      return this.keyValues[name];
    },
    /** Parameters by name; one without a single "=" stands for itself. */
    parseQueryString(query: string | null | undefined): Record<string, string> {
      const values: Record<string, string> = Object.create(null);
      if (!query) return values;
      for (const item of query.slice(1).split('&')) {
        const parts = item.split('=').map(decode);
        values[parts[0]] = parts.length === 2 ? parts[1] : parts[0];
      }
      return values;
    },
  },
});
