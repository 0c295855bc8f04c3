import type { WidgetConfiguration } from '../WidgetConfiguration';

/** What a template gives for a classic widget that holds others; a limit of 0 is none. */
export interface ContainerConfiguration extends WidgetConfiguration {
  minWidth?: number;
  maxWidth?: number;
  minHeight?: number;
  maxHeight?: number;
  /** Set by a widget that fills the window for a while. */
  widthMaximized?: number | null;
  heightMaximized?: number | null;
}
