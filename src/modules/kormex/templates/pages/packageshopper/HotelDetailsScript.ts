/*
 * Prepares a hotel offer for its details page: it pairs the facilities with icons and toggles the
 * full address through a flag on the offer.
 */
import { stop, type TapEvent } from '#kormex/js/page/taps';
import type { HotelOffer } from '#kormex/records/packages/HotelOffer';
import type { Feature } from '../../lib/PackagePartsScript';

const icons = {
  AIR: 'IcoFacilityAIR',
  BAR: 'IcoFacilityBAR',
  BUS: 'IcoFacilityBUS',
  HEA: 'IcoFacilityHEA',
  LAU: 'IcoFacilityLAU',
  MEE: 'IcoFacilityMEE',
  PAR: 'IcoFacilityPAR',
  PCH: 'IcoFacilityPCH',
  PET: 'IcoFacilityPET',
  RES: 'IcoFacilityRES',
  ROO: 'IcoFacilityROO',
  SAF: 'IcoFacilitySAF',
  SPA: 'IcoFacilitySPA',
  SWI: 'IcoFacilitySWI',
} as const;

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.packageshopper.HotelDetailsScript',
  $fields: {} as { offer: HotelOffer },
  $prototype: {
    listFacilities(): Feature[] {
      // A facility whose code has no entry in `icons` keeps its name and gets an undefined icon.
      // Missing facilities give an empty list.
      return (this.offer.facilities ?? []).map(({ code, name }) => ({
        name,
        icon: Object.hasOwn(icons, code) ? icons[code as keyof typeof icons] : undefined,
      }));
    },
    expandAddress(event: TapEvent): void {
      stop(event);
      this.toggleFlag(this.offer, 'expandedAddress');
    },
  },
});
