import type { DateFormats } from './DateFormats';
import type { TimeFormats } from './TimeFormats';

/** Provides the application settings for dates and times. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.environment.Date',
  $extends: 'vanto.core.environment.EnvironmentBase',
  $singleton: true,
  $dependencies: ['vanto.utils.environment.DateCfgBeans'],
  $prototype: {
    _cfgPackage: 'vanto.utils.environment.DateCfgBeans.AppCfg',

    getDateFormats(): DateFormats {
      return this.checkApplicationSettings('dateFormats');
    },
    getTimeFormats(): TimeFormats {
      return this.checkApplicationSettings('timeFormats');
    },
    getFirstDayOfWeek(): number {
      return this.checkApplicationSettings('firstDayOfWeek');
    },
  },
});
