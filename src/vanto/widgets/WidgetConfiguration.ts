import type { WidgetBinding } from '../widgetLibs/WidgetBinding';

/**
 * The configuration that the base class of the framework's classic widgets uses. The bean (schema) of each widget
 * defines the default values.
 */
export interface WidgetConfiguration {
  id?: string;
  bind?: Record<string, WidgetBinding>;
  tooltip?: string | null;
  tooltipId?: string | null;
  /** `width` and `height` are in pixels; -1 means that no size is set. */
  width?: number;
  height?: number;
  verticalAlign?: string;
  /** The top, right, bottom and left margins in pixels, such as "2 x 3 x". An "x" stands for the default margin. */
  margins?: string | null;
  block?: boolean;
  printOptions?: string;
  sclass?: string;
  tabIndex?: number | null;
  disabled?: boolean;
  readOnly?: boolean;
}
