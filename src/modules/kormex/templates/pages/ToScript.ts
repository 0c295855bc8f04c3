/*
 * Stores the place carried by a `location.selected` event as the arrival and then goes back to the
 * search, both inside `attempt`; module events with another name are ignored.
 */
import { returnToSearch } from '#kormex/js/page/returnToSearch';
import { attempt } from '#kormex/js/shared/attempt';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';

/** Uses the selected place as the arrival of the search. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.ToScript',
  $prototype: {
    onModuleEvent(event: ModuleEvent): void {
      if (event.name !== 'location.selected') return;
      attempt('ToScript', 'onModuleEvent', () => {
        this.moduleCtrl.setArrivalLocation(event.location);
        returnToSearch(this.moduleCtrl);
      });
    },
  },
});
