import type { Format } from './Format';

export interface CurrencyFormats {
  currencyFormat: Format;
  currencySymbol: Format;
}
