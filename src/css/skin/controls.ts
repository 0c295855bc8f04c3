/*
 * Builds the skin settings of buttons, check boxes, radio buttons, icons, sort indicators, gauges
 * and splitters as plain objects, computed once when the module loads. Small factories turn a
 * space-separated list of states into one settings entry per state. Tick boxes and the sort
 * indicator hold no images of their own: they name an icon set and a prefix, and `Icon` defines
 * the matching set under the same key. Those keys, prefixes and state names are plain strings that
 * the compiler doesn't compare, so a change on one side must be repeated on the other.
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

const buttonStates = 'normal msdown msover normalFocused msoverFocused disabled';
/**
 * Rows of the button images for the states that don't use the first row. States missing here,
 * `normal` and `msover`, fall back to row 0 through `?? 0` in `button`, while both focused states
 * share row 3.
 */
const buttonRows: Record<string, number> = { msdown: 1, disabled: 2, normalFocused: 3, msoverFocused: 3 };
/**
 * Builds one image-based button class. The vertical margins add up to 10 in every state (7 + 3
 * when pressed, 5 + 5 otherwise), so the label shifts by 2 without changing the total.
 */
const button = (fontWeight: string): SkinSettings => ({
  simpleHTML: false,
  label: { fontWeight },
  frame: frames.FixedHeight,
  states: createRecord(buttonStates, (state) => ({
    frame: {
      color: state === 'disabled' ? '#B0B0B0' : '#000000',
      spriteURL: getSpritePath('buttonEdges_1-4-2.gif'),
      spriteURLv: getSpritePath('buttonCentre_1-4-2.gif'),
      skipLeftBorder: false,
      skipRightBorder: false,
      sprWidth: 17,
      sprHeight: 25,
      sprIdx: buttonRows[state] ?? 0,
      sprSpacing: 2,
      spcLeft: 8,
      // The label of a button moves down while the button is pressed.
      ...createSideSettings('margin', state === 'msdown' ? [7, 0, 3, 0] : [5, 0, 5, 0]),
    },
  })),
});

/**
 * The order matters: `Icon.checkBoxes` derives the position of each image from it. Moving a state
 * here without changing `checkbox.png` would make states show each other's images.
 */
const tickStates = 'normal normalSelected focused focusedSelected disabled disabledSelected readonly readonlySelected';
/**
 * The two classes differ only in `simpleHTML`. They share one `states` object, because the spread
 * copies only the top level, so changing a state in one class would change it in the other.
 */
const createTickBox = (iconprefix: string): SkinSettings => {
  const commonSettings = {
    iconset: 'checkBoxes',
    iconprefix,
    states: createRecord(tickStates, (state) => ({
      color: /^(disabled|readonly)/.test(state) ? '#B0B0B0' : '#000000',
    })),
  };
  return markAsComplete({
    simple: { ...commonSettings, simpleHTML: true },
    std: { ...commonSettings, simpleHTML: false },
  });
};

interface IconSetOptions {
  spriteURL: string;
  /**
   * The size of a single icon, not of the whole image.
   */
  size: [width: number, height: number];
  spriteSpacing: number;
  /**
   * The names of the icons, from left to right in the image and separated by spaces. Several names of the same icon are
   * joined by "=".
   */
  icons: string;
}
/**
 * Turns the list of names into a map from name to position. In `std`, `amn_gym=amn_hea` is the
 * fifth entry, so both names get 4 and `amn_lau` gets 5. Names must be separated by exactly one
 * space, since an extra one would count as an entry and shift all later positions.
 */
const createIconSet = ({ spriteURL, size, spriteSpacing, icons }: IconSetOptions): SkinSettings => ({
  spriteURL,
  iconWidth: size[0],
  iconHeight: size[1],
  spriteSpacing,
  direction: 'x',
  biDimensional: false,
  content: Object.fromEntries(
    icons.split(' ').flatMap((names, index) => names.split('=').map((name) => [name, index])),
  ),
  backgroundColor: '',
  ...createSideSettings('border', zeroSides),
  ...squareCorners,
});

export const Button = markAsComplete({
  important: button('bold'),
  simple: {
    simpleHTML: true,
    label: { fontWeight: 'normal' },
    frame: frames.SimpleHTML,
    states: createRecord(buttonStates, () => ({ frame: {} })),
  },
  std: button('normal'),
});

/**
 * The prefix `cb_` comes first in `Icon.checkBoxes`, so these states use positions 0 to 7.
 */
export const CheckBox = createTickBox('cb_');

/**
 * The prefix `rb_` follows the eight `cb_` names, so `rb_normal` is at position 8.
 */
export const RadioButton = createTickBox('rb_');

/**
 * Other settings refer to these icons as "set:name", for example `std:close`. The names in
 * `dropdown` are generated field by field with three looks each, so `datepicker_normal` is at
 * position 3 and `multiselect_error` at position 8.
 */
export const Icon = markAsComplete({
  autoCompleteAirTrain: createIconSet({
    spriteURL: getSpritePath('airtrainicons_16x16.gif'),
    size: [16, 16],
    spriteSpacing: 2,
    icons: 'star airport multiple_airport train_airport train multiple_train city sub',
  }),
  checkBoxes: createIconSet({
    spriteURL: getSpritePath('checkbox.png'),
    size: [19, 18],
    spriteSpacing: 3,
    icons: ['cb_', 'rb_'].flatMap((prefix) => tickStates.split(' ').map((state) => prefix + state)).join(' '),
  }),
  std: createIconSet({
    spriteURL: getSpritePath('icons_16x16.gif'),
    size: [16, 16],
    spriteSpacing: 2,
    icons:
      'amn_air amn_bar amn_bus amn_chi amn_gym=amn_hea amn_lau amn_mee amn_par amn_pch amn_pet amn_res amn_roo ' +
      'amn_saf amn_sea amn_spa amn_swi amn_wif info fire add_line rm_line zoom_in zoom_out save close undo redo ' +
      'baby extended_seat hand_bag expand collapse left_arrow down_arrow right_arrow up_arrow validated warning ' +
      'missing error confirm help maximize',
  }),
  dropdown: createIconSet({
    spriteURL: 'vtdefskin/imgs/dropdownbtns.gif',
    size: [14, 20],
    spriteSpacing: 2,
    icons: ['selectbox', 'datepicker', 'multiselect']
      .flatMap((field) => [`${field}_normal`, `${field}_focused`, `${field}_error`])
      .join(' '),
  }),
  sortIndicator: createIconSet({
    spriteURL: getSpritePath('sortlist.gif'),
    size: [15, 11],
    spriteSpacing: 0,
    icons: 'si_normal si_descending si_ascending',
  }),
});

export const SortIndicator = markAsComplete({ std: { iconset: 'sortIndicator', iconprefix: 'si_' } });

export const Gauge = markAsComplete({
  std: {
    spriteUrl: getSpritePath('back.gif'),
    sprHeight: 17,
    backgroundColor: 'transparent',
    border: '1px solid #C2D1F0',
    borderPadding: 1,
    ...squareCorners,
    labelMargins: '3px 0 0 0',
    labelFontSize: 12,
    container: { backgroundColor: 'transparent', ...squareCorners, boxShadow: '' },
  },
});

/**
 * The handle and its proxy use the same image in each direction and differ only in background
 * color.
 */
export const Splitter = markAsComplete({
  std: {
    separatorWidth: 6,
    separatorHeight: 6,
    borderColor: '#AB9B85',
    borderWidth: 1,
    ...squareCorners,
    backgroundColor: 'transparent',
    handleBackgroundColor: '#FFFBF1',
    proxyBackgroundColor: '#BBBBBB',
    handleSpriteURLh: getSpritePath('splitter.gif'),
    proxySpriteURLh: getSpritePath('splitter.gif'),
    handleSpriteURLv: getSpritePath('splitter_v.gif'),
    proxySpriteURLv: getSpritePath('splitter_v.gif'),
  },
});
