import type { Callback, RaisesEventsOf } from '#types/definitions';
import { notThereYet } from '../kormex/controller/notThereYet';
import type { HostConfig, HostTexts } from '../kormex/records/HostSettings';
import type { HostTrip } from '../kormex/records/HostTrip';

/** Tells the embedding host how the traveller's site writes calendar entries, and fills the search form. */
export default Vanto.classDefinition({
  $classpath: 'modules.outlook.OutlookModuleCtrl',
  $extends: 'vanto.templates.ModuleCtrl',
  $implements: ['modules.outlook.IOutlookModuleCtrl'],
  $statics: { $publicInterfaceName: 'modules.outlook.IOutlookModuleCtrl' },
  $fields: {} as RaisesEventsOf<'modules.outlook.IOutlookModuleCtrl'> & {
    config: Partial<HostConfig>;
    i10n: HostTexts;
  },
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
