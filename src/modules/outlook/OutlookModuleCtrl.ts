import type { Callback } from '#types/definitions';
import { notThereYet } from '../kormex/controller/notThereYet';

/** What the host knows of the trip that the traveller wants to make. */
export interface HostTrip {
  eLocation?: string;
  bDateTime?: string;
  eDateTime?: string;
  debug?: boolean;
}

/** Tells the embedding host how the traveller's site writes calendar entries, and fills the search form. */
export default Vanto.classDefinition({
  $classpath: 'modules.outlook.OutlookModuleCtrl',
  $extends: 'vanto.templates.ModuleCtrl',
  $implements: ['modules.outlook.IOutlookModuleCtrl'],
  $statics: { $publicInterfaceName: 'modules.outlook.IOutlookModuleCtrl' },
  $fields: {} as { config: object; i10n: object },
  $constructor: function () {
    this._enableMethodEvents = false;
    this.$ModuleCtrl.constructor.call(this);
    this.config = {};
    this.i10n = {};
  },
  $prototype: {
    /** The login goes on without a configuration. */
    init(_trip: HostTrip, callback: Callback): void {
      notThereYet('modules.outlook init')();
      this.$callback(callback, true);
    },
  },
});
