import type { CurrencyFormats } from './CurrencyFormats';
import type { DecimalFormatSymbols } from './DecimalFormatSymbols';

/** Provides the application settings for numbers and currency amounts. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.environment.Number',
  $extends: 'vanto.core.environment.EnvironmentBase',
  $singleton: true,
  $dependencies: ['vanto.utils.environment.NumberCfgBeans'],
  $prototype: {
    _cfgPackage: 'vanto.utils.environment.NumberCfgBeans.AppCfg',

    getCurrencyFormats(): CurrencyFormats {
      return this.checkApplicationSettings('currencyFormats');
    },
    getDecimalFormatSymbols(): DecimalFormatSymbols {
      return this.checkApplicationSettings('decimalFormatSymbols');
    },
  },
});
