import { decodePercentEncoding } from '../global/decodePercentEncoding';

export default Vanto.classDefinition({
  $classpath: 'vanto.utils.QueryString',
  $singleton: true,
  $prototype: {
    keyValues: null as Record<string, string> | null,
    /** Returns the value of a query parameter in the page's URL. */
    getKeyValue(name: string): string | undefined {
      this.keyValues ??= this.parseQueryString(Vanto.$frameworkWindow?.location.search);
      return this.keyValues[name];
    },
    /**
     * Parses a query string into its parameters. A parameter without "=", or with more than one, gets its own name as
     * its value.
     */
    parseQueryString(query: string | null | undefined): Record<string, string> {
      const values: Record<string, string> = Object.create(null);
      if (!query) return values;
      for (const item of query.slice(1).split('&')) {
        const parts = item.split('=').map(decodePercentEncoding);
        values[parts[0]] = parts.length === 2 ? parts[1] : parts[0];
      }
      return values;
    },
  },
});
