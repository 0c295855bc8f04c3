/*
 * Builds the skin settings of text fields, text areas and the fields with a drop-down button. Most
 * exports pass their common settings and an icon function to `createImageInput` or
 * `createNativeInput`, which call that function for each state and add the label and frame
 * settings. `Textarea` and the simple class of `Select` put their states together themselves.
 * State names tie everything together: they are the keys of the row and color tables and are also
 * tested by their text, so a new state needs a row in the tables and a name that fits those tests.
 */
import { createTableFrame } from './boxes';
import {
  createRecord,
  createSideSettings,
  frames,
  getSpritePath,
  markAsComplete,
  type SkinSettings,
  zeroSides,
} from './parts';

const errorStates = 'normalError normalErrorFocused mandatoryError mandatoryErrorFocused';
const inputStates = `normal normalFocused mandatory mandatoryFocused ${errorStates} disabled readOnly prefill`;
/**
 * The same states as in `inputStates`, except for `prefill`.
 */
const selectStates = `normal normalFocused mandatory mandatoryFocused disabled readOnly ${errorStates}`;

/** Maps each state of an input field to its row in the images. */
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
/**
 * Only the unfocused error states get rows of their own. The focused ones keep rows 4 and 5 from
 * `inputRows`.
 */
const underlinedRows: Record<string, number> = { ...inputRows, normalError: 8, mandatoryError: 9 };
const inputColors: Record<string, string> = { disabled: '#E6D9C6', readOnly: '#AB9B85', prefill: 'gray' };

const getInputColor = (state: string): string => inputColors[state] ?? '#000000';
/**
 * Only `disabled` changes the label. The color for `readOnly` in `inputColors` doesn't reach it.
 */
const createInputLabelSettings = (state: string): SkinSettings => (state === 'disabled' ? { color: '#E6D9C6' } : {});

/**
 * Builds the image frame for one state. For `normalError`, it selects row 4 of `inputEdge.gif`, or
 * row 8 of `inputEdgeUnderlineError.gif` if the field is underlined. Unlike for buttons, there is
 * no fallback row: a state missing from the table gets an undefined `sprIdx`.
 */
function createInputFrame(
  state: string,
  skipRightBorder: boolean | 'dependsOnIcon',
  isUnderlined = false,
): SkinSettings {
  // The images and the row table must be switched together, as rows 8 and 9 occur only in
  // `underlinedRows`.
  const suffix = isUnderlined ? 'UnderlineError' : '';
  return {
    color: getInputColor(state),
    spriteURL: getSpritePath(`inputEdge${suffix}.gif`),
    spriteURLv: getSpritePath(`inputCentre${suffix}.gif`),
    skipLeftBorder: false,
    skipRightBorder,
    sprWidth: 7,
    sprHeight: 20,
    sprIdx: (isUnderlined ? underlinedRows : inputRows)[state],
    sprSpacing: 2,
    spcLeft: 3,
    ...createSideSettings('margin', [3, 0, 2, 0]),
  };
}

/** Returns a function that maps a field's state to the settings of its drop-down button. */
const dropdownIcon =
  (name: string) =>
  (state: string): SkinSettings => {
    let look = 'normal';
    // Errors are tested first, so `normalErrorFocused` gets the error look rather than the focused
    // one. A focused mandatory autocomplete field keeps the normal look.
    if (state.includes('Error')) look = 'error';
    else if (state.endsWith('Focused') && !(name === 'autocomplete' && state === 'mandatoryFocused')) look = 'focused';
    // The `dropdown` icon set has no names for autocomplete, so that field borrows those of the
    // multi-select.
    const icon = name === 'autocomplete' ? 'multiselect' : name;
    const isActive = state !== 'disabled' && state !== 'readOnly';
    return { icons: { dropdown: `dropdown:${icon}_${look}`, dropdownIsActive: isActive } };
  };

const createEmptyIconSettings = (): SkinSettings => ({});
/**
 * Shows a status icon in the slot named `dropdown`, which `TextInput.simpleIcon` places on the
 * left. The icon is never active, whatever the state.
 */
const confirmation = (state: string): SkinSettings => ({
  icons: { dropdown: state === 'normalError' ? 'std:error' : 'std:confirm', dropdownIsActive: false },
});

interface InputOptions {
  /**
   * Called once for each state. Its result is spread before `label` and `frame`, so it can't
   * replace those two.
   */
  icons: (state: string) => SkinSettings;
  states?: string;
  /**
   * If omitted, `createImageInput` uses true, so a field that needs its right border drawn must
   * pass false.
   */
  skipRightBorder?: boolean | 'dependsOnIcon';
  isUnderlined?: boolean;
}

/** Builds the settings of a field whose frame is drawn from images. */
const createImageInput = (
  settings: SkinSettings,
  { icons, states = inputStates, skipRightBorder = true, isUnderlined }: InputOptions,
): SkinSettings => ({
  ...settings,
  simpleHTML: false,
  frame: frames.FixedHeight,
  states: createRecord(states, (state) => ({
    ...icons(state),
    label: createInputLabelSettings(state),
    frame: createInputFrame(state, skipRightBorder, isUnderlined),
  })),
});

/** Builds the settings of a field that keeps the browser's own appearance. */
const createNativeInput = (settings: SkinSettings, icons: (state: string) => SkinSettings): SkinSettings => ({
  ...settings,
  simpleHTML: true,
  frame: frames.SimpleHTML,
  states: createRecord(inputStates, (state) => ({
    ...icons(state),
    label: createInputLabelSettings(state),
    color: getInputColor(state),
    frame: {},
  })),
});

/**
 * The padding is in the order top, right, bottom, left: `indentedPadding` sets only
 * `innerPaddingLeft`, to 2.
 */
const createCommonInputSettings = (fontWeight: string, padding: number[]): SkinSettings => ({
  label: { fontWeight },
  helpText: { color: 'gray', italics: true },
  ...createSideSettings('innerPadding', padding),
});
const plainPadding = [1, 0, 2, 0];
const indentedPadding = [0, 0, 0, 2];

/**
 * The value of `iconsRight` is the key under which `dropdownIcon` returns its icon, so the two
 * must stay equal.
 */
const dropdownSettings = { iconsRight: 'dropdown', offsetTop: 1 };
const dropdownListSettings = { ...dropdownSettings, listSclass: 'dropdown' };
const selectSettings = { ...dropdownListSettings, iconsLeft: '' };
/**
 * The `sclass` of the calendar names the `dropdown` class of `Calendar`.
 */
const datePickerSettings = {
  ...dropdownSettings,
  iconsLeft: '',
  calendar: {
    showWeekNumbers: true,
    restrainedNavigation: true,
    showShortcuts: true,
    numberOfUnits: 3,
    sclass: 'dropdown',
  },
};
/**
 * Without `as const`, `'dependsOnIcon'` would widen to `string` and no longer fit `InputOptions`.
 */
const autoCompleteOptions = { icons: dropdownIcon('autocomplete'), skipRightBorder: 'dependsOnIcon' } as const;

/**
 * The text area images have their own row order, so `inputRows` can't be used here: `normalError`
 * is row 6 instead of 4, and `readOnly` and `disabled` share row 2.
 */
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
/**
 * All four states that start with `mandatory`, including the error ones, get the tinted
 * background. `sprIdx` comes after the spread so that the row of the state takes precedence.
 */
const createTextareaFrame = (state: string): SkinSettings => ({
  ...createTableFrame({
    sprites: ['textarea.gif', 'textarea_v.gif', 'textarea_h.gif'],
    size: [8, 12],
    corner: [4, 6],
    color: state === 'disabled' ? '#E6D9C6' : '#000',
    backgroundColor: state.startsWith('mandatory') ? '#FFE6AB' : '#FFFFFF',
  }),
  sprIdx: textareaRows[state],
});

export const TextInput = markAsComplete({
  simpleIcon: createNativeInput(
    { iconsLeft: 'dropdown', ...createCommonInputSettings('normal', indentedPadding) },
    confirmation,
  ),
  important: createImageInput(createCommonInputSettings('bold', indentedPadding), {
    icons: createEmptyIconSettings,
    skipRightBorder: false,
  }),
  simple: createNativeInput(createCommonInputSettings('normal', indentedPadding), createEmptyIconSettings),
  std: createImageInput(createCommonInputSettings('normal', indentedPadding), {
    icons: createEmptyIconSettings,
    skipRightBorder: false,
  }),
});

export const Textarea = markAsComplete({
  std: {
    ...createCommonInputSettings('normal', zeroSides),
    simpleHTML: false,
    frame: frames.Table,
    states: createRecord(inputStates, (state) => ({
      label: createInputLabelSettings(state),
      frame: createTextareaFrame(state),
    })),
  },
});

/**
 * `underlineError` equals `std` except for the images and the rows of the two unfocused error
 * states.
 */
export const AutoComplete = markAsComplete({
  simple: createNativeInput(
    { ...dropdownListSettings, ...createCommonInputSettings('normal', zeroSides) },
    dropdownIcon('autocomplete'),
  ),
  important: createImageInput(
    { ...dropdownListSettings, ...createCommonInputSettings('bold', zeroSides) },
    autoCompleteOptions,
  ),
  underlineError: createImageInput(
    { ...dropdownListSettings, ...createCommonInputSettings('normal', zeroSides) },
    { ...autoCompleteOptions, isUnderlined: true },
  ),
  std: createImageInput(
    { ...dropdownListSettings, ...createCommonInputSettings('normal', zeroSides) },
    autoCompleteOptions,
  ),
});

export const DatePicker = markAsComplete({
  simple: createNativeInput(
    { ...datePickerSettings, ...createCommonInputSettings('normal', plainPadding) },
    dropdownIcon('datepicker'),
  ),
  std: createImageInput(
    { ...datePickerSettings, ...createCommonInputSettings('normal', zeroSides) },
    { icons: dropdownIcon('datepicker') },
  ),
});

export const MultiSelect = markAsComplete({
  std: createImageInput(
    { ...selectSettings, ...createCommonInputSettings('normal', zeroSides) },
    { icons: dropdownIcon('multiselect') },
  ),
});

export const SelectBox = markAsComplete({
  simple: createNativeInput(
    { ...selectSettings, ...createCommonInputSettings('normal', plainPadding) },
    dropdownIcon('selectbox'),
  ),
  std: createImageInput(
    { ...selectSettings, ...createCommonInputSettings('normal', zeroSides) },
    { icons: dropdownIcon('selectbox') },
  ),
});

/**
 * Unlike `SelectBox`, this widget gets no common input settings, so it sets no font weight, help
 * text or inner padding. Its simple class is written out because `createNativeInput` would use
 * `inputStates`, which includes `prefill`, and add a text color to each state.
 */
export const Select = markAsComplete({
  simple: {
    ...selectSettings,
    simpleHTML: true,
    frame: frames.SimpleHTML,
    states: createRecord(selectStates, (state) => ({
      ...dropdownIcon('selectbox')(state),
      label: createInputLabelSettings(state),
      frame: {},
    })),
  },
  std: createImageInput(selectSettings, { icons: dropdownIcon('selectbox'), states: selectStates }),
});
