import { attempt } from '#kormex/js/shared/attempt';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import { selectStation } from './candidates';

/** Lets the traveller select the departure station if several stations match the search. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.BRailLocationDecodingScript',
  $prototype: {
    onModuleEvent(event: ModuleEvent): void {
      if (event.name !== 'locationCode.selected') return;
      attempt('BRailLocationDecodingScript', 'onModuleEvent', () =>
        selectStation(this.moduleCtrl, 'departure', event.location),
      );
    },
  },
});
