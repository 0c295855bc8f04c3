import type { PassCard, SpecialProgram } from '#kormex/records/booking/AirPaymentOffer';
import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';
import type { CodeAndName } from '#kormex/records/CodeAndName';
import { type FieldRow, required } from '../../lib/FieldRow';
import { findOnlyPass } from './findOnlyPass';

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.TravelPassCardScript',
  $fields: {} as {
    data: {
      multiPassCard: boolean;
      specialProgram: SpecialProgram;
      label: TripFinishCardData['label'];
      config: TripFinishCardData['config'];
      /** 1 if the traveller has switched on the payment with a travel pass. */
      switchVal?: number;
      /**
       * The travel passes to choose from, with their ids as codes. Empty if there is only one pass, or if the traveller
       * doesn't have to use a pass.
       */
      options: CodeAndName[];
      selectedId?: string;
    };
  },
  $prototype: {
    getSinglePass(): PassCard | undefined {
      const { multiPassCard, specialProgram } = this.data;
      return multiPassCard ? undefined : findOnlyPass(specialProgram);
    },

    createPassRow(): FieldRow {
      const { options, selectedId, config, label } = this.data;
      const passField = {
        id: 'travelPassSelect',
        title: config.cardTitle,
        options,
        value: selectedId,
        prompt: label.EmptySelection,
        checks: required,
        onChange: this.setPass,
      };
      return { fields: [passField] };
    },
    setPass({ target }: vanto.templates.DomEventWrapper): void {
      this.data.selectedId = target?.getValue();
    },

    createSwitchData(): InstanceType<typeof modules.core.ui.common.OnOffSwitchScript>['data'] {
      const { data } = this;
      return {
        label: data.label.travelPass,
        isOn: data.switchVal === 1,
        onFlip: {
          fn: (isOn: boolean) => {
            data.switchVal = isOn ? 1 : 0;
          },
        },
      };
    },
  },
});
