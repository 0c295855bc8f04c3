/*
 * Builds, while the module loads, the skin settings for fieldsets, tab panels, tabs and general
 * containers. A small set of options goes through a frame builder, is repeated for each state of
 * the box, and ends up in a record keyed by style name, such as `std`. Within a frame, later
 * spreads replace earlier values, so the order of the spreads decides which setting wins. The
 * helpers and lookup tables are constants that the exported records use immediately, so they must
 * stay above those records.
 */
import {
  createRecord,
  createSideSettings,
  frames,
  getSpritePath,
  markAsComplete,
  type SkinSettings,
  squareCorners,
  zeroSides,
} from './parts';

/**
 * The input of `createTableFrame`. Without `sprites`, the three sprite URL settings are absent
 * from the result, not empty, while the sprite dimensions are still set.
 */
interface TableFrameOptions {
  /** The image files, in this order: corners, top and bottom edges, left and right edges. */
  sprites?: string[];
  /**
   * Becomes `sprWidth` and `sprHeight`, so the dialog's [36, 53] gives a width of 36 and a height
   * of 53.
   */
  size: [width: number, height: number];
  /**
   * Becomes `spcLeft` and `spcTop`. Tabs replace the top value for each look.
   */
  corner: [left: number, top: number];
  /**
   * Zero on all sides if omitted. Values can be negative, as for the dialog.
   */
  margins?: number[];
  color: string;
  backgroundColor: string;
}

/** Builds the settings of a box whose corners and edges are drawn from images. */
export const createTableFrame = ({
  sprites,
  size,
  corner,
  margins = zeroSides,
  color,
  backgroundColor,
}: TableFrameOptions): SkinSettings => ({
  sprWidth: size[0],
  sprHeight: size[1],
  sprIdx: 0,
  sprSpacing: 2,
  spcLeft: corner[0],
  spcTop: corner[1],
  ...(sprites && {
    spriteURL: getSpritePath(sprites[0]),
    spriteURLv: getSpritePath(sprites[1]),
    spriteURLh: getSpritePath(sprites[2]),
  }),
  ...createSideSettings('margin', margins),
  color,
  backgroundColor,
  frameIcon: '',
  frameIconHPos: 'left',
  frameIconVPos: 'bottom',
});

/**
 * The error pointers are looked up by these same names, so a state added here also needs an entry
 * in `pointers`.
 */
const divStates = 'normal topLeft bottomRight bottomLeft';
/**
 * Gives all four states the same frame. `getExtraSettings` is called with the state's name, and
 * its result is spread last, so it can replace any frame setting, such as the empty `frameIcon`.
 */
const createTableDiv = (
  options: TableFrameOptions,
  getExtraSettings?: (state: string) => SkinSettings,
): SkinSettings => ({
  frame: frames.Table,
  states: createRecord(divStates, (state) => ({
    frame: { ...createTableFrame(options), ...getExtraSettings?.(state) },
  })),
});

/**
 * The pointer from an error message to its field: the image, and its horizontal and vertical position in the message.
 * The keys are the positions of the message relative to the field, where "normal" is above and to the right.
 */
const pointers: Record<string, [file: string, horizontal: string, vertical: string]> = {
  normal: ['frameIconErrortip2.png', 'left', 'bottom'],
  topLeft: ['frameIconErrortipBottomRight.png', 'right', 'bottom'],
  bottomRight: ['frameIconErrortipTopLeft.png', 'left', 'top'],
  bottomLeft: ['frameIconErrortipTopRight.png', 'right', 'top'],
};
function createErrorPointerFrame(state: string): SkinSettings {
  // A state without an entry would throw here, because `undefined` can't be destructured.
  const [file, frameIconHPos, frameIconVPos] = pointers[state];
  return { frameHeight: 30, frameIcon: getSpritePath(file), frameIconHPos, frameIconVPos };
}

/**
 * `border` is spread in the middle: it can replace the padding, margin and border defaults, but
 * not the corners, shadow or colours that follow. For example, `basic` sets a size of 1 and a
 * colour but keeps the "solid" border.
 */
const createSimpleDiv = (padding: number[], border: SkinSettings, backgroundColor: string): SkinSettings => ({
  frame: frames.Simple,
  states: createRecord(divStates, () => ({
    frame: {
      ...createSideSettings('padding', padding),
      ...createSideSettings('margin', zeroSides),
      border: 'solid',
      borderSize: 0,
      borderColor: '',
      ...border,
      ...squareCorners,
      boxShadow: 'none',
      backgroundColor,
      color: '#000000',
      skipLeftBorder: false,
      skipRightBorder: false,
      fontWeight: 'normal',
    },
  })),
});

/**
 * The settings in which the looks of a tab differ. `disabled` shares the sprite index and
 * background of `normal`, and differs only in its text colour.
 */
const tabLooks = {
  selected: { sprIdx: 0, spcTop: 14, color: '#4776A7', backgroundColor: '#FFFFFF' },
  normal: { sprIdx: 1, spcTop: 17, color: '#fff', backgroundColor: '#4c7bac' },
  msover: { sprIdx: 2, spcTop: 17, color: '#fff', backgroundColor: '#2f6093' },
  disabled: { sprIdx: 1, spcTop: 17, color: '#C2C3C6', backgroundColor: '#4c7bac' },
};
/**
 * Overrides are possible only for the normal and disabled looks. An override for `normal` also
 * applies to `normalFocused`.
 */
const tab = (overrides: { normal?: SkinSettings; disabled?: SkinSettings } = {}): SkinSettings => ({
  frame: frames.Table,
  states: createRecord('normal msover selected disabled normalFocused msoverFocused selectedFocused', (state) => {
    // A focused state looks like its unfocused one: "msoverFocused" becomes "msover".
    const look = state.replace('Focused', '') as keyof typeof tabLooks;
    const sprites = ['tabs.png', 'tabs_v.png', 'tabs_h.png'];
    // The empty colours and the top value of 0 are placeholders that `tabLooks` replaces for every
    // look.
    const frame = createTableFrame({ sprites, size: [44, 24], corner: [22, 0], color: '', backgroundColor: '' });
    // Overrides come last. The disabled tab of `demoMainTabs` therefore changes `sprIdx` from 1 to
    // 3 and `sprHeight` from 24 to 40, but keeps `spcTop` at 17.
    return { frame: { ...frame, ...tabLooks[look], ...overrides[look as keyof typeof overrides] } };
  }),
});

/**
 * The label repeats the background colour of the frame, so change both together to keep them
 * equal.
 */
export const Fieldset = markAsComplete({
  std: {
    frame: frames.Table,
    states: {
      normal: {
        frame: createTableFrame({
          sprites: ['fieldset.gif', 'fieldset_v.gif', 'fieldset_h.gif'],
          size: [13, 16],
          corner: [6, 12],
          margins: [10, 0, 0, 0],
          color: '#000',
          backgroundColor: '#FFFFF7',
        }),
        label: {
          left: 10,
          top: 2,
          ...createSideSettings('padding', [0, 5, 0, 5]),
          backgroundColor: '#FFFFF7',
          fontWeight: 'bold',
          color: 'black',
        },
      },
    },
  },
});

/**
 * Passes no sprites, so this frame has dimensions and colours but no image URLs.
 */
export const TabPanel = markAsComplete({
  std: {
    frame: frames.Table,
    states: {
      normal: {
        frame: createTableFrame({
          size: [66, 16],
          corner: [36, 16],
          margins: [-6, -14, -6, -25],
          color: '#333333',
          backgroundColor: '#FFFFFF',
        }),
      },
    },
  },
});

export const Tab = markAsComplete({
  demoMainTabs: tab({
    normal: { backgroundColor: '#4776A7' },
    disabled: { sprIdx: 3, sprHeight: 40, color: '#4776A7', backgroundColor: '#444444' },
  }),
  std: tab(),
});

/**
 * Only `errortip` passes a second argument, so its frame varies by state. The other styles look
 * the same in all four states.
 */
export const Div = markAsComplete({
  dlg: createTableDiv({
    sprites: ['dialog.png', 'dialog_v.png', 'dialog_h.png'],
    size: [36, 53],
    corner: [11, 31],
    margins: [-4, -4, -5, 0],
    color: '#000000',
    backgroundColor: '#FFF',
  }),
  errorlist: createSimpleDiv([10, 15, 10, 15], {}, '#F2ECDE'),
  basic: createSimpleDiv([10, 10, 10, 10], { borderSize: 1, borderColor: '#000' }, '#EBE1CF'),
  std: createSimpleDiv(zeroSides, { border: '' }, '#FFF'),
  errortip: createTableDiv(
    {
      sprites: ['errtip2.png', 'errtip_v2.png', 'errtip_h2.png'],
      size: [32, 60],
      corner: [16, 30],
      margins: [0, 6, 0, 0],
      color: '#000000',
      backgroundColor: '#FFC759',
    },
    createErrorPointerFrame,
  ),
  list: createTableDiv({
    sprites: ['list.png', 'list_v.png', 'list_h.png'],
    size: [8, 12],
    corner: [4, 6],
    color: '#000000',
    backgroundColor: '#FFF',
  }),
  dropdown: createTableDiv({
    sprites: ['dropdown.png', 'dropdown_v.png', 'dropdown_h.png'],
    size: [20, 20],
    corner: [7, 7],
    margins: [-3, 0, 0, -3],
    color: '#000000',
    backgroundColor: '#FFF',
  }),
  tooltip: createTableDiv({
    sprites: ['tooltip.png', 'tooltip_v.png', 'tooltip_h.png'],
    size: [20, 18],
    corner: [9, 8],
    color: '#000000',
    backgroundColor: '#F2ECE1',
  }),
});
