type Fields = Record<string, unknown>;

/** The look of a widget in one of its states, such as "disabled". */
export interface SkinState extends Fields {
  frame?: Fields;
}

/** A skin class: one of the looks that a widget can have. The configuration of the widget selects it by name. */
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

/** The skin's settings for the text and links in all widgets. */
export interface WidgetGeneral {
  font: { size?: number; family?: string };
  anchor: { states: Record<string, LinkState> };
}

/** The skin's settings for the whole page. */
export interface PageGeneral extends WidgetGeneral {
  imagesRoot: string;
  colors: { disabled?: string };
  loadingOverlay: { backgroundColor?: string; spriteURL?: string; opacity?: number };
  overlay: { backgroundColor: string; opacity: number; border: string };
  dialogMask: { backgroundColor: string; opacity: number };
  disable: { ul: { list: { style?: boolean } } };
}

/** A skin: its general settings, and the skin classes of each widget by the widget's name. */
export type SkinObject = { general?: Partial<PageGeneral>; widgets?: Partial<WidgetGeneral> } & {
  [widget: string]: object | boolean | null | undefined;
};
