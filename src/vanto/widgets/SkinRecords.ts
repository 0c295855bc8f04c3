type Fields = Record<string, unknown>;

/** How a widget looks in one of its states. */
export interface SkinState extends Fields {
  frame?: Fields;
}

/** One look of a widget. */
export interface SkinClass extends Fields {
  states?: Record<string, SkinState>;
  frame?: Fields & { frameType?: string; sprType?: number };
  sprType?: number;
  simpleHTML?: boolean;
}

export type SkinClasses = Record<string, SkinClass>;

interface LinkState {
  color?: string;
  text?: { decoration?: string };
  outline?: string;
}

/** Settings for the inside of all widgets. */
export interface WidgetGeneral {
  font: { size?: number; family?: string };
  anchor: { states: Record<string, LinkState> };
}

/** Settings for the whole page. */
export interface PageGeneral extends WidgetGeneral {
  imagesRoot: string;
  colors: { disabled?: string };
  loadingOverlay: { backgroundColor?: string; spriteURL?: string; opacity?: number };
  overlay: { backgroundColor: string; opacity: number; border: string };
  dialogMask: { backgroundColor: string; opacity: number };
  disable: { ul: { list: { style?: boolean } } };
}

/** The settings, and the skin classes of each widget by its name. */
export type SkinObject = { general?: Partial<PageGeneral>; widgets?: Partial<WidgetGeneral> } & {
  [widget: string]: object | boolean | null | undefined;
};
