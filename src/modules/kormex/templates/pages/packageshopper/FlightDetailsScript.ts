/*
 * Converts the segments of a flight offer into the data that the flight content template shows.
 */
import type { FlightOffer, PackageSegment } from '#kormex/records/packages/FlightOffer';
import type { InstanceOf } from '#types/definitions';
import type { FlightContentData } from './FlightContentScript';

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.packageshopper.FlightDetailsScript',
  $fields: {} as { offer: FlightOffer; packageParts: InstanceOf<'modules.kormex.templates.lib.PackagePartsScript'> },
  $prototype: {
    // The company and the stops come after the spread, so they override any route values of the
    // same name. `createSegmentLine` turns 0 stops into undefined.
    createFlightData(flight: PackageSegment): FlightContentData {
      return { ...this.packageParts.createRouteData(flight), company: flight.supplier, stops: 0 };
    },
  },
});
