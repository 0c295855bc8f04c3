import type { WidgetConfiguration } from '../WidgetConfiguration';

/**
 * The configuration that the framework's classic widgets with content have in common. A minimum or maximum of 0 means
 * that there is no limit.
 */
export interface ContainerConfiguration extends WidgetConfiguration {
  minWidth?: number;
  maxWidth?: number;
  minHeight?: number;
  maxHeight?: number;
  /** `widthMaximized` and `heightMaximized` replace the configured size while the widget fills the window. */
  widthMaximized?: number | null;
  heightMaximized?: number | null;
}
