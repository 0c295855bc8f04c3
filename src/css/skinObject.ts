type Fields = Record<string, unknown>;

/** Parts that are complete carry this mark, so that nothing is worked out when they are read. */
const complete = <T extends object>(part: T): T => ({ ...part, 'vanto:skinNormalized': true });

/** Gives each name its value. */
const each = <T>(names: string, make: (name: string) => T): Record<string, T> =>
  Object.fromEntries(names.split(' ').map((name) => [name, make(name)]));

const sprite = (file: string): string => `vtdefskin/sprites/${file}`;

/** Four values in the order top, right, bottom, left. */
const sides = (prefix: string, [top, right, bottom, left]: number[]): Fields => ({
  [`${prefix}Top`]: top,
  [`${prefix}Right`]: right,
  [`${prefix}Bottom`]: bottom,
  [`${prefix}Left`]: left,
});
const radii = each('borderTopLeftRadius borderTopRightRadius borderBottomLeftRadius borderBottomRightRadius', () => 0);

const frames = {
  Table: { frameType: 'Table', sprType: 3 },
  FixedHeight: { frameType: 'FixedHeight', sprType: 4 },
  SimpleHTML: { frameType: 'SimpleHTML', sprType: 4 },
  Simple: { frameType: 'Simple', sprType: 6 },
};

const font = { family: 'tahoma,arial,helvetica,sans-serif', size: 11 };
const linkColor = '#6365FF';
const plainLink = { color: linkColor, text: { decoration: 'none' } };
const anchor = {
  states: {
    visited: plainLink,
    normal: plainLink,
    link: plainLink,
    hover: { color: linkColor, text: { decoration: 'underline' } },
    focus: { color: linkColor, outline: '#000 dotted 1px', text: {} },
  },
};

// Fields that take input

const errorStates = 'normalError normalErrorFocused mandatoryError mandatoryErrorFocused';
const inputStates = `normal normalFocused mandatory mandatoryFocused ${errorStates} disabled readOnly prefill`;
const selectStates = `normal normalFocused mandatory mandatoryFocused disabled readOnly ${errorStates}`;

/** The row of each state in the images of the input fields. */
const inputRows: Record<string, number> = {
  normal: 0,
  mandatory: 1,
  normalFocused: 2,
  mandatoryFocused: 3,
  normalError: 4,
  normalErrorFocused: 4,
  mandatoryError: 5,
  mandatoryErrorFocused: 5,
  disabled: 6,
  readOnly: 7,
  prefill: 0,
};
const underlinedRows: Record<string, number> = { ...inputRows, normalError: 8, mandatoryError: 9 };
const inputColors: Record<string, string> = { disabled: '#E6D9C6', readOnly: '#AB9B85', prefill: 'gray' };

const inputColor = (state: string): string => inputColors[state] ?? '#000000';
const inputLabel = (state: string): Fields => (state === 'disabled' ? { color: '#E6D9C6' } : {});

function inputFrame(state: string, skipRightBorder: boolean | 'dependsOnIcon', isUnderlined = false): Fields {
  const suffix = isUnderlined ? 'UnderlineError' : '';
  return {
    color: inputColor(state),
    spriteURL: sprite(`inputEdge${suffix}.gif`),
    spriteURLv: sprite(`inputCentre${suffix}.gif`),
    skipLeftBorder: false,
    skipRightBorder,
    sprWidth: 7,
    sprHeight: 20,
    sprIdx: (isUnderlined ? underlinedRows : inputRows)[state],
    sprSpacing: 2,
    spcLeft: 3,
    ...sides('margin', [3, 0, 2, 0]),
  };
}

/** The button that opens a field's list, by the state of the field. */
const opener =
  (name: string) =>
  (state: string): Fields => {
    let look = 'normal';
    if (state.includes('Error')) look = 'error';
    else if (state.endsWith('Focused') && !(name === 'autocomplete' && state === 'mandatoryFocused')) look = 'focused';
    const icon = name === 'autocomplete' ? 'multiselect' : name;
    const isActive = state !== 'disabled' && state !== 'readOnly';
    return { icons: { dropdown: `dropdown:${icon}_${look}`, dropdownIsActive: isActive } };
  };

const noIcons = (): Fields => ({});
const confirmation = (state: string): Fields => ({
  icons: { dropdown: state === 'normalError' ? 'std:error' : 'std:confirm', dropdownIsActive: false },
});

interface InputOptions {
  icons: (state: string) => Fields;
  states?: string;
  skipRightBorder?: boolean | 'dependsOnIcon';
  isUnderlined?: boolean;
}

/** A field whose box is drawn from images. */
const drawnInput = (
  fields: Fields,
  { icons, states = inputStates, skipRightBorder = true, isUnderlined }: InputOptions,
): Fields => ({
  ...fields,
  simpleHTML: false,
  frame: frames.FixedHeight,
  states: each(states, (state) => ({
    ...icons(state),
    label: inputLabel(state),
    frame: inputFrame(state, skipRightBorder, isUnderlined),
  })),
});

/** A field that the browser draws. */
const plainInput = (fields: Fields, icons: (state: string) => Fields): Fields => ({
  ...fields,
  simpleHTML: true,
  frame: frames.SimpleHTML,
  states: each(inputStates, (state) => ({
    ...icons(state),
    label: inputLabel(state),
    color: inputColor(state),
    frame: {},
  })),
});

const inputFields = (fontWeight: string, padding: number[]): Fields => ({
  label: { fontWeight },
  helpText: { color: 'gray', italics: true },
  ...sides('innerPadding', padding),
});
const none = [0, 0, 0, 0];
const plain = [1, 0, 2, 0];
const indented = [0, 0, 0, 2];

const opening = { iconsRight: 'dropdown', offsetTop: 1 };
const withList = { ...opening, listSclass: 'dropdown' };
const selecting = { ...withList, iconsLeft: '' };
const dating = {
  ...opening,
  iconsLeft: '',
  calendar: {
    showWeekNumbers: true,
    restrainedNavigation: true,
    showShortcuts: true,
    numberOfUnits: 3,
    sclass: 'dropdown',
  },
};
const dependsOnIcon = { icons: opener('autocomplete'), skipRightBorder: 'dependsOnIcon' } as const;

// Boxes with corners and sides from images

interface TableFrame {
  /** The images of the corners, of top and bottom, and of left and right. */
  sprites?: string[];
  size: [width: number, height: number];
  corner: [left: number, top: number];
  margins?: number[];
  color: string;
  backgroundColor: string;
}

const tableFrame = ({ sprites, size, corner, margins = none, color, backgroundColor }: TableFrame): Fields => ({
  sprWidth: size[0],
  sprHeight: size[1],
  sprIdx: 0,
  sprSpacing: 2,
  spcLeft: corner[0],
  spcTop: corner[1],
  ...(sprites && { spriteURL: sprite(sprites[0]), spriteURLv: sprite(sprites[1]), spriteURLh: sprite(sprites[2]) }),
  ...sides('margin', margins),
  color,
  backgroundColor,
  frameIcon: '',
  frameIconHPos: 'left',
  frameIconVPos: 'bottom',
});

const divStates = 'normal topLeft bottomRight bottomLeft';
const tableDiv = (options: TableFrame, more: (state: string) => Fields = noIcons): Fields => ({
  frame: frames.Table,
  states: each(divStates, (state) => ({ frame: { ...tableFrame(options), ...more(state) } })),
});

/** The pointer of an error message, by the corner that the message has its field at. */
const pointers: Record<string, [file: string, horizontal: string, vertical: string]> = {
  normal: ['frameIconErrortip2.png', 'left', 'bottom'],
  topLeft: ['frameIconErrortipBottomRight.png', 'right', 'bottom'],
  bottomRight: ['frameIconErrortipTopLeft.png', 'left', 'top'],
  bottomLeft: ['frameIconErrortipTopRight.png', 'right', 'top'],
};
function pointer(state: string): Fields {
  const [file, frameIconHPos, frameIconVPos] = pointers[state];
  return { frameHeight: 30, frameIcon: sprite(file), frameIconHPos, frameIconVPos };
}

const simpleDiv = (padding: number[], border: Fields, backgroundColor: string): Fields => ({
  frame: frames.Simple,
  states: each(divStates, () => ({
    frame: {
      ...sides('padding', padding),
      ...sides('margin', none),
      border: 'solid',
      borderSize: 0,
      borderColor: '',
      ...border,
      ...radii,
      boxShadow: 'none',
      backgroundColor,
      color: '#000000',
      skipLeftBorder: false,
      skipRightBorder: false,
      fontWeight: 'normal',
    },
  })),
});

const tabLooks = {
  selected: { sprIdx: 0, spcTop: 14, color: '#4776A7', backgroundColor: '#FFFFFF' },
  normal: { sprIdx: 1, spcTop: 17, color: '#fff', backgroundColor: '#4c7bac' },
  msover: { sprIdx: 2, spcTop: 17, color: '#fff', backgroundColor: '#2f6093' },
  disabled: { sprIdx: 1, spcTop: 17, color: '#C2C3C6', backgroundColor: '#4c7bac' },
};
const tab = (own: { normal?: Fields; disabled?: Fields } = {}): Fields => ({
  frame: frames.Table,
  states: each('normal msover selected disabled normalFocused msoverFocused selectedFocused', (state) => {
    const look = state.replace('Focused', '') as keyof typeof tabLooks;
    const sprites = ['tabs.png', 'tabs_v.png', 'tabs_h.png'];
    const frame = tableFrame({ sprites, size: [44, 24], corner: [22, 0], color: '', backgroundColor: '' });
    return { frame: { ...frame, ...tabLooks[look], ...own[look as keyof typeof own] } };
  }),
});

const textareaRows: Record<string, number> = {
  normal: 0,
  prefill: 0,
  normalFocused: 1,
  readOnly: 2,
  disabled: 2,
  mandatory: 3,
  mandatoryFocused: 4,
  mandatoryError: 5,
  mandatoryErrorFocused: 5,
  normalError: 6,
  normalErrorFocused: 6,
};
const textareaFrame = (state: string): Fields => ({
  ...tableFrame({
    sprites: ['textarea.gif', 'textarea_v.gif', 'textarea_h.gif'],
    size: [8, 12],
    corner: [4, 6],
    color: state === 'disabled' ? '#E6D9C6' : '#000',
    backgroundColor: state.startsWith('mandatory') ? '#FFE6AB' : '#FFFFFF',
  }),
  sprIdx: textareaRows[state],
});

// Buttons, boxes to tick, icons

const buttonStates = 'normal msdown msover normalFocused msoverFocused disabled';
const buttonRows: Record<string, number> = { msdown: 1, disabled: 2, normalFocused: 3, msoverFocused: 3 };
const button = (fontWeight: string): Fields => ({
  simpleHTML: false,
  label: { fontWeight },
  frame: frames.FixedHeight,
  states: each(buttonStates, (state) => ({
    frame: {
      color: state === 'disabled' ? '#B0B0B0' : '#000000',
      spriteURL: sprite('buttonEdges_1-4-2.gif'),
      spriteURLv: sprite('buttonCentre_1-4-2.gif'),
      skipLeftBorder: false,
      skipRightBorder: false,
      sprWidth: 17,
      sprHeight: 25,
      sprIdx: buttonRows[state] ?? 0,
      sprSpacing: 2,
      spcLeft: 8,
      // A pressed button moves its label down
      ...sides('margin', state === 'msdown' ? [7, 0, 3, 0] : [5, 0, 5, 0]),
    },
  })),
});

const tickStates = 'normal normalSelected focused focusedSelected disabled disabledSelected readonly readonlySelected';
const tickBox = (iconprefix: string): Fields => {
  const look = {
    iconset: 'checkBoxes',
    iconprefix,
    states: each(tickStates, (state) => ({ color: /^(disabled|readonly)/.test(state) ? '#B0B0B0' : '#000000' })),
  };
  return complete({ simple: { ...look, simpleHTML: true }, std: { ...look, simpleHTML: false } });
};

interface IconSet {
  spriteURL: string;
  size: [width: number, height: number];
  spriteSpacing: number;
  /** From the left; names of one icon are joined by "=". */
  icons: string;
}
const iconSet = ({ spriteURL, size, spriteSpacing, icons }: IconSet): Fields => ({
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
  ...sides('border', none),
  ...radii,
});

// Lists and calendars

const list = (divsclass: string, highlightMouseOver: boolean): Fields => ({
  enabledColor: '#666',
  mouseOverColor: '#000',
  mouseOverBackgroundColor: '#fc6',
  selectedItemColor: '#000',
  selectedItemBackgroundColor: '#fc6',
  highlightMouseOver,
  divsclass,
  link: { marginLeft: 3, marginRight: 3 },
  footer: {
    padding: 5,
    backgroundColor: '#eadbc8',
    borderColor: '#d3c3ab',
    borderStyle: 'solid',
    borderWidth: 1,
    borderTopOnly: false,
    ...sides('margin', [5, 0, 0, -1]),
  },
});

const colors = (prefix: string, background: string, border: string, color: string): Fields => ({
  [`${prefix}BackgroundColor`]: background,
  [`${prefix}BorderColor`]: border,
  [`${prefix}Color`]: color,
});
const calendar = (divsclass: string): Fields => ({
  ...colors('monthTitle', 'transparent', '#E6D9C6', 'black'),
  monthTitlePaddingTop: '0px',
  monthTitlePaddingBottom: '0px',
  ...colors('day', 'transparent', 'white', 'black'),
  dayPadding: '0px',
  dayFontWeight: 'normal',
  ...colors('weekEnd', '#F2ECDE', '#F2ECDE', 'black'),
  ...colors('unselectable', 'transparent', 'white', '#AB9B85'),
  ...colors('today', 'transparent', 'black', 'black'),
  ...colors('selected', '#FFCC66', 'black', 'black'),
  weekNumberBackgroundColor: '#E7DBC6',
  weekNumberBorderColor: '#E7DBC6',
  ...colors('weekDaysLabel', 'white', 'white', 'black'),
  weekDaysLabelFontWeight: 'bold',
  weekDaysLabelPadding: '0px',
  generalBackgroundColor: 'white',
  fontSize: 10,
  defaultTemplate: 'vanto.widgets.calendar.CalendarTemplate',
  previousPageIcon: 'std:left_arrow',
  nextPageIcon: 'std:right_arrow',
  divsclass,
});

/** The look of the classic widgets. */
export const skinObject = complete({
  widgets: complete({ font, anchor }),
  MultiSelect: complete({
    std: drawnInput({ ...selecting, ...inputFields('normal', none) }, { icons: opener('multiselect') }),
  }),
  Fieldset: complete({
    std: {
      frame: frames.Table,
      states: {
        normal: {
          frame: tableFrame({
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
            ...sides('padding', [0, 5, 0, 5]),
            backgroundColor: '#FFFFF7',
            fontWeight: 'bold',
            color: 'black',
          },
        },
      },
    },
  }),
  Splitter: complete({
    std: {
      separatorWidth: 6,
      separatorHeight: 6,
      borderColor: '#AB9B85',
      borderWidth: 1,
      ...radii,
      backgroundColor: 'transparent',
      handleBackgroundColor: '#FFFBF1',
      proxyBackgroundColor: '#BBBBBB',
      handleSpriteURLh: sprite('splitter.gif'),
      proxySpriteURLh: sprite('splitter.gif'),
      handleSpriteURLv: sprite('splitter_v.gif'),
      proxySpriteURLv: sprite('splitter_v.gif'),
    },
  }),
  DatePicker: complete({
    simple: plainInput({ ...dating, ...inputFields('normal', plain) }, opener('datepicker')),
    std: drawnInput({ ...dating, ...inputFields('normal', none) }, { icons: opener('datepicker') }),
  }),
  TabPanel: complete({
    std: {
      frame: frames.Table,
      states: {
        normal: {
          frame: tableFrame({
            size: [66, 16],
            corner: [36, 16],
            margins: [-6, -14, -6, -25],
            color: '#333333',
            backgroundColor: '#FFFFFF',
          }),
        },
      },
    },
  }),
  Button: complete({
    important: button('bold'),
    simple: {
      simpleHTML: true,
      label: { fontWeight: 'normal' },
      frame: frames.SimpleHTML,
      states: each(buttonStates, () => ({ frame: {} })),
    },
    std: button('normal'),
  }),
  SelectBox: complete({
    simple: plainInput({ ...selecting, ...inputFields('normal', plain) }, opener('selectbox')),
    std: drawnInput({ ...selecting, ...inputFields('normal', none) }, { icons: opener('selectbox') }),
  }),
  CheckBox: tickBox('cb_'),
  Tab: complete({
    demoMainTabs: tab({
      normal: { backgroundColor: '#4776A7' },
      disabled: { sprIdx: 3, sprHeight: 40, color: '#4776A7', backgroundColor: '#444444' },
    }),
    std: tab(),
  }),
  List: complete({ std: list('list', true), dropdown: list('dropdown', false) }),
  ErrorList: complete({ std: { divsclass: 'errorlist' } }),
  SortIndicator: complete({ std: { iconset: 'sortIndicator', iconprefix: 'si_' } }),
  Gauge: complete({
    std: {
      spriteUrl: sprite('back.gif'),
      sprHeight: 17,
      backgroundColor: 'transparent',
      border: '1px solid #C2D1F0',
      borderPadding: 1,
      ...radii,
      labelMargins: '3px 0 0 0',
      labelFontSize: 12,
      container: { backgroundColor: 'transparent', ...radii, boxShadow: '' },
    },
  }),
  RadioButton: tickBox('rb_'),
  Textarea: complete({
    std: {
      ...inputFields('normal', none),
      simpleHTML: false,
      frame: frames.Table,
      states: each(inputStates, (state) => ({ label: inputLabel(state), frame: textareaFrame(state) })),
    },
  }),
  Dialog: complete({
    std: {
      titleBarTop: 0,
      titleBarLeft: 0,
      titleBarRight: 10,
      titleBarHeight: 32,
      titleColor: '#615E55',
      divsclass: 'dlg',
      closeIcon: 'std:close',
      maximizeIcon: 'std:maximize',
      ...sides('shadow', [0, 14, 8, 0]),
    },
  }),
  Calendar: complete({ std: calendar('list'), dropdown: calendar('dropdown') }),
  general: complete({
    overlay: { backgroundColor: '#ddd', opacity: 40, border: '1px solid black', ...radii },
    colors: { disabled: '#AB9B85' },
    font,
    loadingOverlay: { backgroundColor: '#fff', opacity: 80, spriteURL: 'vtdefskin/imgs/loading.gif' },
    anchor,
    imagesRoot: 'css/',
    dialogMask: { backgroundColor: 'black', opacity: 40 },
    disable: { ul: { list: {} } },
  }),
  Select: complete({
    simple: {
      ...selecting,
      simpleHTML: true,
      frame: frames.SimpleHTML,
      states: each(selectStates, (state) => ({
        ...opener('selectbox')(state),
        label: inputLabel(state),
        frame: {},
      })),
    },
    std: drawnInput(selecting, { icons: opener('selectbox'), states: selectStates }),
  }),
  Link: complete({ std: { states: each('normal hover focus', () => ({ color: linkColor })) } }),
  TextInput: complete({
    simpleIcon: plainInput({ iconsLeft: 'dropdown', ...inputFields('normal', indented) }, confirmation),
    important: drawnInput(inputFields('bold', indented), { icons: noIcons, skipRightBorder: false }),
    simple: plainInput(inputFields('normal', indented), noIcons),
    std: drawnInput(inputFields('normal', indented), { icons: noIcons, skipRightBorder: false }),
  }),
  Icon: complete({
    autoCompleteAirTrain: iconSet({
      spriteURL: sprite('airtrainicons_16x16.gif'),
      size: [16, 16],
      spriteSpacing: 2,
      icons: 'star airport multiple_airport train_airport train multiple_train city sub',
    }),
    checkBoxes: iconSet({
      spriteURL: sprite('checkbox.png'),
      size: [19, 18],
      spriteSpacing: 3,
      icons: ['cb_', 'rb_'].flatMap((prefix) => tickStates.split(' ').map((state) => prefix + state)).join(' '),
    }),
    std: iconSet({
      spriteURL: sprite('icons_16x16.gif'),
      size: [16, 16],
      spriteSpacing: 2,
      icons:
        'amn_air amn_bar amn_bus amn_chi amn_gym=amn_hea amn_lau amn_mee amn_par amn_pch amn_pet amn_res amn_roo ' +
        'amn_saf amn_sea amn_spa amn_swi amn_wif info fire add_line rm_line zoom_in zoom_out save close undo redo ' +
        'baby extended_seat hand_bag expand collapse left_arrow down_arrow right_arrow up_arrow validated warning ' +
        'missing error confirm help maximize',
    }),
    dropdown: iconSet({
      spriteURL: 'vtdefskin/imgs/dropdownbtns.gif',
      size: [14, 20],
      spriteSpacing: 2,
      icons: ['selectbox', 'datepicker', 'multiselect']
        .flatMap((field) => [`${field}_normal`, `${field}_focused`, `${field}_error`])
        .join(' '),
    }),
    sortIndicator: iconSet({
      spriteURL: sprite('sortlist.gif'),
      size: [15, 11],
      spriteSpacing: 0,
      icons: 'si_normal si_descending si_ascending',
    }),
  }),
  AutoComplete: complete({
    simple: plainInput({ ...withList, ...inputFields('normal', none) }, opener('autocomplete')),
    important: drawnInput({ ...withList, ...inputFields('bold', none) }, dependsOnIcon),
    underlineError: drawnInput(
      { ...withList, ...inputFields('normal', none) },
      { ...dependsOnIcon, isUnderlined: true },
    ),
    std: drawnInput({ ...withList, ...inputFields('normal', none) }, dependsOnIcon),
  }),
  Div: complete({
    dlg: tableDiv({
      sprites: ['dialog.png', 'dialog_v.png', 'dialog_h.png'],
      size: [36, 53],
      corner: [11, 31],
      margins: [-4, -4, -5, 0],
      color: '#000000',
      backgroundColor: '#FFF',
    }),
    errorlist: simpleDiv([10, 15, 10, 15], {}, '#F2ECDE'),
    basic: simpleDiv([10, 10, 10, 10], { borderSize: 1, borderColor: '#000' }, '#EBE1CF'),
    std: simpleDiv(none, { border: '' }, '#FFF'),
    errortip: tableDiv(
      {
        sprites: ['errtip2.png', 'errtip_v2.png', 'errtip_h2.png'],
        size: [32, 60],
        corner: [16, 30],
        margins: [0, 6, 0, 0],
        color: '#000000',
        backgroundColor: '#FFC759',
      },
      pointer,
    ),
    list: tableDiv({
      sprites: ['list.png', 'list_v.png', 'list_h.png'],
      size: [8, 12],
      corner: [4, 6],
      color: '#000000',
      backgroundColor: '#FFF',
    }),
    dropdown: tableDiv({
      sprites: ['dropdown.png', 'dropdown_v.png', 'dropdown_h.png'],
      size: [20, 20],
      corner: [7, 7],
      margins: [-3, 0, 0, -3],
      color: '#000000',
      backgroundColor: '#FFF',
    }),
    tooltip: tableDiv({
      sprites: ['tooltip.png', 'tooltip_v.png', 'tooltip_h.png'],
      size: [20, 18],
      corner: [9, 8],
      color: '#000000',
      backgroundColor: '#F2ECE1',
    }),
  }),
});
