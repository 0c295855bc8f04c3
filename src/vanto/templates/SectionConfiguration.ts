import type { Callback } from '#types/definitions';
import type { Binding } from './Binding';
import type { Macro } from './Macro';

/** Attributes by name; `classList` and `dataset` stand for the class names and the data attributes. */
export interface HtmlAttributes {
  classList?: string[];
  dataset?: Record<string, unknown>;
  [name: string]: unknown;
}

/** A key and what it calls, for the elements inside a section. */
export interface KeyMapEntry {
  /** A key code, the name of a key constant without its prefix, or "*". */
  key: number | string;
  ctrl?: boolean;
  shift?: boolean;
  alt?: boolean;
  event?: 'keyup' | 'keydown';
  callback: Callback;
}

/** What a section statement gives for its section. */
export interface SectionConfiguration {
  id?: string | null;
  /** Tag name of the element. */
  type?: string;
  macro?: Macro | null;
  /** Data whose changes redraw the section. */
  bindRefreshTo?: Binding[];
  /** The flag that shows the loading overlay. */
  bindProcessingTo?: Binding;
  processingLabel?: string;
  cssClass?: string;
  attributes?: HtmlAttributes;
  bind?: { attributes?: Binding };
  on?: Record<string, Callback | string>;
  keyMap?: KeyMapEntry[];
  /** Arrow keys move between the cells of tables: always, with these modifiers, or not at all. */
  tableNav?: boolean | { ctrl?: boolean; shift?: boolean; alt?: boolean };
}
