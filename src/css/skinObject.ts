/*
 * Gathers the settings of all widgets into the one object that the skin class in `vtdefskin.ts`
 * exposes. The keys are the widget names, and below them come the skin classes, such as `std`,
 * while `general` and `widgets` hold settings that aren't tied to one widget. Both of these refer
 * to the same `font` and `anchor` objects, so a change to either object affects both places.
 */
import { Div, Fieldset, Tab, TabPanel } from './skin/boxes';
import { Button, CheckBox, Gauge, Icon, RadioButton, SortIndicator, Splitter } from './skin/controls';
import { AutoComplete, DatePicker, MultiSelect, Select, SelectBox, Textarea, TextInput } from './skin/inputs';
import { Calendar, Dialog, ErrorList, List } from './skin/lists';
import { createRecord, markAsComplete, squareCorners } from './skin/parts';

const font = { family: 'tahoma,arial,helvetica,sans-serif', size: 11 };
const linkColor = '#6365FF';
/**
 * One object serves the `visited`, `normal` and `link` states, so changing it in place would
 * change all three.
 */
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

/** The default appearance of the framework's classic widgets: general settings, and the skin classes of each widget. */
export const skinObject = markAsComplete({
  widgets: markAsComplete({ font, anchor }),
  MultiSelect,
  Fieldset,
  Splitter,
  DatePicker,
  TabPanel,
  Button,
  SelectBox,
  CheckBox,
  Tab,
  List,
  ErrorList,
  SortIndicator,
  Gauge,
  RadioButton,
  Textarea,
  Dialog,
  Calendar,
  general: markAsComplete({
    overlay: { backgroundColor: '#ddd', opacity: 40, border: '1px solid black', ...squareCorners },
    colors: { disabled: '#AB9B85' },
    font,
    loadingOverlay: { backgroundColor: '#fff', opacity: 80, spriteURL: 'vtdefskin/imgs/loading.gif' },
    anchor,
    imagesRoot: 'css/',
    dialogMask: { backgroundColor: 'black', opacity: 40 },
    disable: { ul: { list: {} } },
  }),
  Select,
  Link: markAsComplete({ std: { states: createRecord('normal hover focus', () => ({ color: linkColor })) } }),
  TextInput,
  Icon,
  AutoComplete,
  Div,
});
