/*
 * Declares the data that the hotel content template expects; it adds no methods, so the template
 * reads these values directly.
 */
import type { CodeAndName } from '#kormex/records/CodeAndName';
import type { PackageAddress } from '#kormex/records/packages/PackageAddress';

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.packageshopper.HotelContentScript',
  $fields: {} as {
    data: {
      name: string;
      stars: number;
      location: PackageAddress;
      /** The hotel chain, whose logo is shown. */
      company: CodeAndName;
    };
  },
});
