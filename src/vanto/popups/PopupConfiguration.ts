import type { Section } from '../templates/engineTypes';

type Side = 'top' | 'left' | 'bottom' | 'right';

/** Positions in pixels, with the meaning of the CSS properties of the same names. */
export type Sides = Partial<Record<Side, number | null>>;

/** The offset of a popup on each side, in pixels. Sides that the caller doesn't specify are set to 0. */
export type Offset = Record<Side, number>;

/**
 * A way to place a popup next to an element. `reference` is a corner of the element, such as "bottom left". `popup` is
 * the corner of the popup that is placed there.
 */
export interface PreferredPosition {
  reference?: string;
  popup?: string;
  /** The offset for this position. It replaces the general `offset` of the popup. */
  offset?: Offset;
}

/** Options for the appearance and the position of a popup, and for the events that close it. */
export interface PopupOptions {
  modal?: boolean;
  maskCssClass?: string;
  domReference?: HTMLElement | null;
  absolutePosition?: Sides | null;
  center?: boolean;
  maximized?: boolean;
  closeOnMouseClick?: boolean;
  closeOnMouseScroll?: boolean;
  closeOnMouseOut?: boolean;
  closeOnMouseOutDelay?: number;
  preferredPositions?: PreferredPosition[];
  offset?: Partial<Offset>;
  ignoreClicksOn?: HTMLElement[];
  parentDialog?: object | null;
  preferredWidth?: number;
  animateIn?: string;
  animateOut?: string;
  /** If true, the popup only empties the section when it no longer needs it. By default, it disposes of the section. */
  keepSection?: boolean;
}

export interface PopupConfiguration extends PopupOptions {
  section: Section;
}
