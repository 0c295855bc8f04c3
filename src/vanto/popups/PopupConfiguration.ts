import type { Section } from '../templates/engineTypes';

type Side = 'top' | 'left' | 'bottom' | 'right';

/** Places by side, in pixels. */
export type Sides = Partial<Record<Side, number | null>>;

/** Distances by side, in pixels; the defaults complete them. */
export type Offset = Record<Side, number>;

/** One way to stand beside an element: which corner of the popup lies on which corner of the element. */
export interface PreferredPosition {
  reference?: string;
  popup?: string;
  /** Distances that hold in place of the popup's own. */
  offset?: Offset;
}

/** How a popup looks, where it stands and what closes it. */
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
  /** Whether the section is only emptied at the end, not disposed. */
  keepSection?: boolean;
}

export interface PopupConfiguration extends PopupOptions {
  section: Section;
}
