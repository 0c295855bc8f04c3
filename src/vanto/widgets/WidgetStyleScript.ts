import type { SkinClass, SkinState } from './SkinRecords';

/**
 * The parameter of the macros that write the CSS rules for a skin class (a named appearance of a widget) or for one of
 * its states.
 */
interface SkinInfo {
  skinClassName: string;
  skinClass: SkinClass;
  stateName: string;
  state: SkinState;
}

type FrameWriters = Record<`macro_writeStateOf${string}Frame`, ((info: SkinInfo) => void) | undefined>;

export default Vanto.tplScriptDefinition({
  $classpath: 'vanto.widgets.WidgetStyleScript',
  $fields: {} as { skinnableClassName: string },
  $prototype: {
    /**
     * Calls the macro that writes the CSS rules for the frame type of the skin class. There is no such macro for the
     * type "SimpleHTML".
     */
    macro_writeStateOfFrame(info: SkinInfo): void {
      const writers = this as unknown as FrameWriters;
      writers[`macro_writeStateOf${info.skinClass.frame?.frameType}Frame`]?.(info);
    },

    /** Returns the common beginning of the CSS class names for a state of the widget. */
    cssPrefix({ skinClassName, stateName }: SkinInfo): string {
      return `x${this.skinnableClassName}_${skinClassName}_${stateName}_`;
    },

    px: (length: number): string => (length ? `${length}px` : '0'),
  },
});
