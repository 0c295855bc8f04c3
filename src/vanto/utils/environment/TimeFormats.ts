import type { Format } from './Format';

export interface TimeFormats {
  shortFormat: Format;
  fullFormat: Format;
}
