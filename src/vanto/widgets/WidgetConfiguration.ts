import type { WidgetBinding } from '../widgetLibs/WidgetBinding';

/** What a template gives for any classic widget; the bean fills in the defaults. */
export interface WidgetConfiguration {
  id?: string;
  bind?: Record<string, WidgetBinding>;
  tooltip?: string | null;
  tooltipId?: string | null;
  /** In pixels; -1 leaves a size free. */
  width?: number;
  height?: number;
  verticalAlign?: string;
  /** Top, right, bottom and left in pixels, "x" for the default. */
  margins?: string | null;
  block?: boolean;
  printOptions?: string;
  sclass?: string;
  tabIndex?: number | null;
  disabled?: boolean;
  readOnly?: boolean;
}
