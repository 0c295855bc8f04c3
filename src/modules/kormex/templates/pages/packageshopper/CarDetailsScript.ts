/*
 * Prepares a car offer for its details page. The attribute with the id 'CLASS' is treated as the
 * category and kept out of the feature list, and the remaining handlers flip flags that expand
 * sections.
 */
import { stop, type TapEvent } from '#kormex/js/page/taps';
import type { CarOffer } from '#kormex/records/packages/CarOffer';
import type { InstanceOf } from '#types/definitions';
import type { Feature } from '../../lib/PackagePartsScript';

const icons = {
  AIR_CONDITIONING: 'ico_AttributeAC',
  TRANSMISSION: 'ico_AttributeTransmission',
  TYPE: 'ico_AttributeDoor',
  CLASS: undefined,
} as const;

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.packageshopper.CarDetailsScript',
  $fields: {} as { offer: CarOffer; packageParts: InstanceOf<'modules.kormex.templates.lib.PackagePartsScript'> },
  $prototype: {
    getCategory(): string | undefined {
      return this.offer.carAttributes?.findLast(({ id }) => id === 'CLASS')?.name;
    },
    listCarAttributes(): Feature[] {
      // Looks up own keys only, so an id such as 'toString' gets no icon instead of an inherited
      // function. An attribute without a known icon is still listed by name.
      return (this.offer.carAttributes ?? [])
        .filter(({ id }) => id !== 'CLASS')
        .map(({ id, name }) => ({ name, icon: id && Object.hasOwn(icons, id) ? icons[id] : undefined }));
    },
    hasDifferentDropOffAddress(): boolean {
      const { psHelper } = this.packageParts;
      const { pickupAddress, dropOffAddress } = this.offer;
      // A missing address counts as no difference. Otherwise the formatted texts are compared, so
      // two separate objects with the same text are equal.
      if (!pickupAddress || !dropOffAddress) return false;
      return psHelper.formatAddress(pickupAddress) !== psHelper.formatAddress(dropOffAddress);
    },

    expandAddressPickUp(event: TapEvent): void {
      stop(event);
      // The flag is stored on the address and not on the offer, so two address objects expand
      // independently.
      this.toggleFlag(this.offer.pickupAddress, 'expandedAddress');
    },
    expandAddressDropOff(event: TapEvent): void {
      stop(event);
      this.toggleFlag(this.offer.dropOffAddress, 'expandedAddress');
    },
    expandCarTerms(event: TapEvent): void {
      stop(event);
      this.toggleFlag(this.offer, 'expandedCarTerms');
    },
  },
});
