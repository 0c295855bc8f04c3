import { attempt } from '#kormex/js/shared/attempt';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import { selectAirport } from './candidates';

/** Lets the traveller select the arrival airport if several airports match the search. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.ELocationDecodingScript',
  $prototype: {
    onModuleEvent(event: ModuleEvent): void {
      if (event.name !== 'locationCode.selected') return;
      attempt('ELocationDecodingScript', 'onModuleEvent', () =>
        selectAirport(this.moduleCtrl, 'arrival', event.location),
      );
    },
  },
});
