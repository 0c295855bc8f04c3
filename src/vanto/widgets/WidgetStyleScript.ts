import type { SkinClass, SkinState } from './SkinRecords';

/** What the macros of the widgets' style sheets receive. */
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
    /** Writes the frame of a state as its type asks; what the browser draws has none. */
    macro_writeStateOfFrame(info: SkinInfo): void {
      const writers = this as unknown as FrameWriters;
      writers[`macro_writeStateOf${info.skinClass.frame?.frameType}Frame`]?.(info);
    },

    /** The beginning of a state's class names. */
    cssPrefix({ skinClassName, stateName }: SkinInfo): string {
      return `x${this.skinnableClassName}_${skinClassName}_${stateName}_`;
    },

    px: (length: number): string => (length ? `${length}px` : '0'),
  },
});
