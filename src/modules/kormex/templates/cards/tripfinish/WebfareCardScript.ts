import { getFieldValue } from '#kormex/js/page/getFieldValue';
import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';
import type { WebfareInfo } from '#kormex/records/booking/WebfareOffer';
import { type FieldRow, required } from '../../lib/FieldRow';
import { createNumberOptions, createOption } from './dateLists';

/** The options for bags and priority boarding on low-cost flights. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.WebfareCardScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as { data: TripFinishCardData<'others'> },
  $prototype: {
    /**
     * Creates the list for the number of bags. If the booking site sends no maximum, the default number is the maximum.
     */
    createBagsRow({ defaultBagsNumber, maxBags }: WebfareInfo): FieldRow {
      const { checkOutData, label } = this.data;
      const defaultBagCount = defaultBagsNumber || 0;
      const bagsField = {
        id: 'numberOfBags',
        options: [createOption(''), ...createNumberOptions(0, Number(maxBags || defaultBagCount))],
        value: String(checkOutData.numberOfBags ?? defaultBagCount),
        checks: required,
        onChange: this.setBags,
      };
      return { label: label.BagsOptions, fields: [bagsField] };
    },

    setBags(): void {
      vanto.utils.Json.setValue(this.data.checkOutData, 'numberOfBags', getFieldValue('numberOfBags'));
    },

    isPrioBoardingChecked(offer: string): boolean {
      return !!this.data.checkOutData.prioBoarding?.some(({ name, code }) => name === offer && code === 1);
    },
  },
});
