import { attempt } from '#kormex/js/shared/attempt';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import { selectStation } from './candidates';

/** Lets the traveller select the arrival station if several stations match the search. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.ERailLocationDecodingScript',
  $prototype: {
    onModuleEvent(event: ModuleEvent): void {
      if (event.name !== 'locationCode.selected') return;
      attempt('ERailLocationDecodingScript', 'onModuleEvent', () =>
        selectStation(this.moduleCtrl, 'arrival', event.location),
      );
    },
  },
});
