import type { PassCard, SpecialProgram } from '#kormex/records/booking/AirPaymentOffer';
import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';
import { findOnlyPass } from './findOnlyPass';

/** Whether the travel pass pays. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.TravelPassCardScript',
  $fields: {} as {
    data: {
      multiPassCard: boolean;
      specialProgram: SpecialProgram;
      label: TripFinishCardData['label'];
      config: TripFinishCardData['config'];
      /** 1 while the switch is on. */
      switchVal?: number;
    };
  },
  $prototype: {
    findPass(): PassCard | undefined {
      const { multiPassCard, specialProgram } = this.data;
      return multiPassCard ? undefined : findOnlyPass(specialProgram);
    },

    describeSwitch(): InstanceType<typeof modules.core.ui.common.OnOffSwitchScript>['data'] {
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
