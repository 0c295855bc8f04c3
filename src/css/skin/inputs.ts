import { tableFrame } from './boxes';
import { complete, each, type Fields, frames, none, sides, sprite } from './parts';

const errorStates = 'normalError normalErrorFocused mandatoryError mandatoryErrorFocused';
const inputStates = `normal normalFocused mandatory mandatoryFocused ${errorStates} disabled readOnly prefill`;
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

/** Returns a function that maps a field's state to the settings of its drop-down button. */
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

/** Builds the settings of a field whose frame is drawn from images. */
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

/** Builds the settings of a field that keeps the browser's own appearance. */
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

export const TextInput = complete({
  simpleIcon: plainInput({ iconsLeft: 'dropdown', ...inputFields('normal', indented) }, confirmation),
  important: drawnInput(inputFields('bold', indented), { icons: noIcons, skipRightBorder: false }),
  simple: plainInput(inputFields('normal', indented), noIcons),
  std: drawnInput(inputFields('normal', indented), { icons: noIcons, skipRightBorder: false }),
});

export const Textarea = complete({
  std: {
    ...inputFields('normal', none),
    simpleHTML: false,
    frame: frames.Table,
    states: each(inputStates, (state) => ({ label: inputLabel(state), frame: textareaFrame(state) })),
  },
});

export const AutoComplete = complete({
  simple: plainInput({ ...withList, ...inputFields('normal', none) }, opener('autocomplete')),
  important: drawnInput({ ...withList, ...inputFields('bold', none) }, dependsOnIcon),
  underlineError: drawnInput({ ...withList, ...inputFields('normal', none) }, { ...dependsOnIcon, isUnderlined: true }),
  std: drawnInput({ ...withList, ...inputFields('normal', none) }, dependsOnIcon),
});

export const DatePicker = complete({
  simple: plainInput({ ...dating, ...inputFields('normal', plain) }, opener('datepicker')),
  std: drawnInput({ ...dating, ...inputFields('normal', none) }, { icons: opener('datepicker') }),
});

export const MultiSelect = complete({
  std: drawnInput({ ...selecting, ...inputFields('normal', none) }, { icons: opener('multiselect') }),
});

export const SelectBox = complete({
  simple: plainInput({ ...selecting, ...inputFields('normal', plain) }, opener('selectbox')),
  std: drawnInput({ ...selecting, ...inputFields('normal', none) }, { icons: opener('selectbox') }),
});

export const Select = complete({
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
});
