import type { Callback } from '#types/definitions';
import type { Binding } from './Binding';
import type { Macro } from './Macro';

/** HTML attributes by name. `classList` contains the class names, and `dataset` the data attributes. */
export interface HtmlAttributes {
  classList?: string[];
  dataset?: Record<string, unknown>;
  [name: string]: unknown;
}

/** A keyboard shortcut for the elements inside a section. */
export interface KeyMapEntry {
  /** A key code, the name of a key such as "ENTER" (from the constant `KC_ENTER`), or "*" for any other key. */
  key: number | string;
  ctrl?: boolean;
  shift?: boolean;
  alt?: boolean;
  event?: 'keyup' | 'keydown';
  callback: Callback;
}

/** The configuration of a section, as specified in the `{section}` statement of a template. */
export interface SectionConfiguration {
  id?: string | null;
  /** The tag name of the section's element. */
  type?: string;
  macro?: Macro | null;
  /** The parts of the data model whose changes refresh the section. */
  bindRefreshTo?: Binding[];
  /** The flag in the data model that determines whether the section shows a loading overlay. */
  bindProcessingTo?: Binding;
  processingLabel?: string;
  cssClass?: string;
  attributes?: HtmlAttributes;
  bind?: { attributes?: Binding };
  on?: Record<string, Callback | string>;
  keyMap?: KeyMapEntry[];
  /**
   * Whether the arrow keys move the focus between the cells of a table. A record such as `{ ctrl: true }` means that
   * the modifier key must be pressed, too. If undefined, the setting of the enclosing section applies.
   */
  tableNav?: boolean | { ctrl?: boolean; shift?: boolean; alt?: boolean };
}
