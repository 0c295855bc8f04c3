import { stop, type TapEvent } from '#kormex/js/page/taps';
import { joinParts } from '#kormex/js/shared/joinWords';
import type { Contact } from '#kormex/records/SiteParameters';

/**
 * The phone numbers of a travel agency. `ownLabel` is the key of the label in the application's own skin, and `label`
 * the key in all other skins.
 */
const phones = [
  { field: 'business_phone', ownLabel: 'support', label: 'Business' },
  { field: 'mobile_phone', ownLabel: 'Booking', label: 'Mobile' },
  { field: 'home_phone', ownLabel: 'AfterHours', label: 'AfterHours' },
] as const;

/** Shows the contact details of the traveller's travel agency. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.ContactScript',
  $prototype: {
    getContact(): Contact {
      return this.moduleCtrl.getSiteParameters()?.contact ?? {};
    },

    isDefaultSkin(): boolean {
      return this.moduleCtrl.getCurrentSkinProperties().skinName === 'dwex';
    },

    listPhones(contact: Contact): { label: string; number: string }[] {
      const labels = this.moduleRes.res.contact.label;
      return phones.flatMap(({ field, ownLabel, label }) => {
        const number = contact[field];
        return number ? { label: labels[this.isDefaultSkin() ? ownLabel : label], number } : [];
      });
    },

    getAddressLines({ address1, address2, city, state, zipcode, country }: Contact): string[] {
      const cityLine = joinParts(' ', joinParts(', ', city, state), zipcode);
      return [joinParts(', ', address1, address2), cityLine, country ?? ''].filter(Boolean);
    },

    parsePhone(text: string): string {
      return this.moduleCtrl.parsePhoneNumber(text);
    },

    clickOnEmail(event: TapEvent, address: string): void {
      stop(event);
      this.moduleCtrl.clickOnEmail(address);
    },
  },
});
