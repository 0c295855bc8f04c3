/*
 * Describes, as bean definitions, which settings a skin can contain, which type each one has and
 * which default applies when it is left out. Small factories and helper functions build the pieces
 * that recur, such as colors, pixel sizes, state sets and frame settings, and the exported package
 * puts them together per widget. The helpers run while the exported object literal is evaluated,
 * that is when the module loads, so they have to be declared above it. Beans refer to each other
 * by name through $type, which is how one widget's bean builds on another's.
 */
import type { Bean } from '#types/definitions';
import { mapOf } from '../core/containerBeans';
import { createBeanFactory, createProperties } from './beanParts';

/**
 * The factories below share one calling convention: the first argument is the default value and
 * the second holds further bean settings such as $description. A property without a default but
 * with settings therefore passes undefined first, as iconset does. The prefix "json:" is resolved
 * through $namespaces in the exported package; a type without a prefix names a bean of that
 * package.
 */
const text = createBeanFactory('json:String');
/**
 * Meant for plain numbers such as indexes and counts, for example numberOfUnits with the default
 * 3. Sizes mostly use pixels instead, but Pixels is itself a json:Integer, so both accept the same
 * values.
 */
const integer = createBeanFactory('json:Integer');
/**
 * Also serves as one alternative of a mixed type: an entry in the icons of a state can be either a
 * boolean or the name of an icon.
 */
const flag = createBeanFactory('json:Boolean');
/**
 * Used for the calendar's defaultTemplate, which gets no default here.
 */
const classpath = createBeanFactory('json:PackageName');
/**
 * Color is only an alias of json:String, so the schema accepts any string. That is why "#ddd",
 * "black", "transparent" and the empty string can all serve as defaults below.
 */
const color = createBeanFactory('Color');
/**
 * Values are whole numbers without a unit, so 5 is valid and "5px" is not. Negative numbers are
 * allowed: the footer of a list has a marginLeft of -1. The paddings of the calendar are text
 * instead and do carry their unit, as in "0px".
 */
const pixels = createBeanFactory('Pixels');
/**
 * The scale runs from 0 to 100, not from 0 to 1. The dialog mask's default of 40 means 40 percent,
 * while 0.4 would pass the range check and mean less than one percent.
 */
const opacity = createBeanFactory('Opacity');
/**
 * One string holds both the icon set and the icon, separated by a colon. Check boxes and sort
 * indicators don't use this form; they give the set and a name prefix as two properties.
 */
const icon = createBeanFactory('Icons');
/**
 * The value is true, false or the string "dependsOnIcon", so code that reads it can't treat it as
 * a plain boolean.
 */
const skipBorder = createBeanFactory('SkipBorderCfg');
/**
 * A value that may have one of several types. Each use has to list the alternatives in
 * $contentTypes. In type positions, any still means the TypeScript type, because values and types
 * have separate names.
 */
const any = createBeanFactory('json:MultiTypes');
/**
 * Wraps pixels so that it can be handed to createProperties, which takes a function and not a
 * finished bean. Properties made with it default to 0, whereas those made with pixels itself, such
 * as sprWidth, are given no default here.
 */
const createZeroPixelsBean = (): Bean => pixels(0);

/** Creates a bean (schema) for a record. It has the given properties in addition to those of the bean `$type`. */
const createObjectBean = ($properties: Record<string, Bean>, $type = 'Object'): Bean => ({ $type, $properties });

/** Creates a bean (schema) for the named states of a widget. Each state has the type `$type`. */
const states = (names: string, $type: string): Bean =>
  createObjectBean(createProperties(names, createBeanFactory($type)), 'StatesSet');

/**
 * Returns plain properties rather than a bean, so that callers can spread them among their own.
 * The corners are separate settings that default to 0, so a skin can round the top two and leave
 * the bottom ones square.
 */
const createRadiusProperties = (): Record<string, Bean> =>
  createProperties(
    'borderTopLeftRadius borderTopRightRadius borderBottomLeftRadius borderBottomRightRadius',
    createZeroPixelsBean,
  );
/**
 * Shared by the states of the table, fixed-height and simple frames. The link and footer settings
 * of a list declare their own margins because their defaults differ, for example 3 for a link.
 */
const margins = (): Record<string, Bean> =>
  createProperties('marginTop marginLeft marginRight marginBottom', createZeroPixelsBean);
/**
 * Used for the states of fixed-height and simple frames; table frames don't have these settings.
 * The arrow function is needed to pass the default false to each of the two properties.
 */
const createSkipBorderProperties = (): Record<string, Bean> =>
  createProperties('skipLeftBorder skipRightBorder', () => skipBorder(false));

/**
 * Refers to the mixed type Frame, which accepts the settings of any of the four frame types. It
 * has no default, so the bean itself doesn't choose a frame type for a skin class that omits it.
 */
const frame = (): Bean => ({ $type: 'Frame' });
/**
 * The enum has a single value, which is what tells the four alternatives of Frame apart: a
 * frameType of "Table" fits TableFrameCfg and fails the enum of the other three. A new frame type
 * needs a bean made here, a matching state bean, and an entry in the $contentTypes of both Frame
 * and StateWithFrame.
 */
const createFrameBean = (type: string): Bean =>
  createObjectBean({ sprType: integer(), frameType: { $type: 'json:Enum', $enumValues: [type] } });
/**
 * Takes the state names as one string separated by spaces. With "normal", as for TabPanelCfg, it
 * gives a state set with the one property normal, of type StateWithFrame, plus the frame. A list
 * split over two literals needs a space at the join, or "mandatoryError" and
 * "mandatoryErrorFocused" would merge into one name. A different stateBean should derive from
 * StateWithFrame, as the ones passed below do, so that each state can still hold frame settings.
 */
const createFramedWidgetProperties = (names: string, stateBean = 'StateWithFrame'): Record<string, Bean> => ({
  states: states(names, stateBean),
  frame: frame(),
});
/**
 * Holds the label settings that are the same in all states of a button or text input. The label
 * color can vary by state and so belongs to LabelState. The label of a fieldset is described
 * wholly in its state bean, where the default weight is bold.
 */
const label = (): Bean => createObjectBean({ fontWeight: text('normal') });
/**
 * DropDownTextInputCfg doesn't contain this property, so the beans that need it add it themselves.
 * The date picker, which derives from the same bean, names the look of its calendar in
 * calendar.sclass instead. The value is plain text, so the schema doesn't check that a skin class
 * with that name exists.
 */
const listSclass = (): Bean => text('dropdown', { $description: 'The skin class of the list that the field opens.' });
/**
 * The two values work as a pair: with the prefix "cb_", the state normalSelected of a check box
 * uses the icon "cb_normalSelected" of the given set. A set therefore has to contain an icon under
 * each such name. Neither property has a default.
 */
const createIconNameProperties = (): Record<string, Bean> => ({
  iconset: text(undefined, { $description: 'The skin class of the Icon widget that contains the icons.' }),
  iconprefix: text(undefined, {
    $description: 'The prefix of the icon names, which is followed by the name of a state.',
  }),
});

/**
 * References between beans are strings, so their order here is free, and StateWithFrame can name
 * frame state beans that follow it. TypeScript doesn't check these names, so renaming a bean means
 * searching for its name in quotes. Changes to a base bean reach everything derived from it:
 * SelectBoxCfg extends DropDownTextInputCfg, which extends TextInputCfg, so a property added to
 * TextInputCfg also appears for select boxes, date pickers and text areas. A new default should
 * therefore suit all of them.
 */
export default Vanto.beanDefinitions({
  $package: 'vanto.widgets.VantoSkinBeans',
  $description:
    'The skin of the classic widgets. The bean for the skin classes of a widget has the name of the widget with "Cfg" appended.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    Object: { $type: 'json:Object', $default: {} },
    Color: { $type: 'json:String' },
    Pixels: { $type: 'json:Integer' },
    Opacity: { $type: 'json:Float', $description: 'The opacity in percent.', $minValue: 0, $maxValue: 100 },
    Icons: { $type: 'json:String', $description: 'An icon set and the name of an icon in it.', $sample: 'std:close' },
    IconsLeft: { $type: 'Icons' },
    IconsRight: { $type: 'Icons' },
    StatesSet: { $type: 'Object' },
    SkipBorderCfg: any(false, { $contentTypes: [flag(), { $type: 'json:Enum', $enumValues: ['dependsOnIcon'] }] }),
    Frame: any(undefined, {
      $contentTypes: [
        { $type: 'FixedHeightFrameCfg' },
        { $type: 'SimpleFrameCfg' },
        { $type: 'TableFrameCfg' },
        { $type: 'SimpleHTMLFrameCfg' },
      ],
    }),

    WidgetGeneralCfg: createObjectBean({
      font: createObjectBean({ size: pixels(), family: text() }),
      anchor: createObjectBean({ states: states('normal link visited hover focus', 'AnchorState') }),
    }),
    AnchorState: createObjectBean({ color: color(), text: createObjectBean({ decoration: text() }), outline: text() }),
    PageGeneralCfg: createObjectBean(
      {
        imagesRoot: text('css/', {
          $description: 'The folder of the skin images, relative to the root of the application.',
        }),
        colors: createObjectBean({ disabled: color() }),
        loadingOverlay: createObjectBean({ backgroundColor: color(), spriteURL: text(), opacity: opacity() }),
        overlay: createObjectBean({
          backgroundColor: color('#ddd'),
          opacity: opacity(100),
          border: text('1px solid black'),
          ...createRadiusProperties(),
        }),
        dialogMask: createObjectBean({ backgroundColor: color('black'), opacity: opacity(40) }),
        disable: createObjectBean({ ul: createObjectBean({ list: createObjectBean({ style: flag() }) }) }),
      },
      'WidgetGeneralCfg',
    ),

    StateWithFrame: createObjectBean({
      frame: any(undefined, {
        $contentTypes: [
          { $type: 'FixedHeightFrameStateCfg' },
          { $type: 'SimpleFrameStateCfg' },
          { $type: 'TableFrameStateCfg' },
          { $type: 'SimpleHTMLFrameStateCfg' },
        ],
      }),
    }),
    StateWithFrameWithIconsAndLabel: createObjectBean(
      { icons: mapOf(any(undefined, { $contentTypes: [flag(), icon()] })), label: { $type: 'LabelState' } },
      'StateWithFrame',
    ),
    LabelState: createObjectBean({ color: color() }),
    TextInputStateCfg: createObjectBean({ color: color('#000') }, 'StateWithFrameWithIconsAndLabel'),
    FieldsetStateCfg: createObjectBean(
      {
        label: createObjectBean({
          ...createProperties('left top paddingTop paddingLeft paddingRight paddingBottom', createZeroPixelsBean),
          backgroundColor: color('white'),
          fontWeight: text('bold'),
          color: color('black'),
        }),
      },
      'StateWithFrame',
    ),
    CheckBoxStateCfg: createObjectBean({ color: color() }),
    LinkStateCfg: createObjectBean({ color: color(), textDecoration: text() }),

    FixedHeightFrameCfg: createFrameBean('FixedHeight'),
    SimpleFrameCfg: createFrameBean('Simple'),
    TableFrameCfg: createFrameBean('Table'),
    SimpleHTMLFrameCfg: createFrameBean('SimpleHTML'),
    TableFrameStateCfg: createObjectBean({
      ...createProperties('sprWidth sprHeight', pixels),
      sprIdx: integer(0),
      sprSpacing: pixels(2),
      ...createProperties('spcLeft spcTop', pixels),
      spriteURL: text(undefined, { $description: 'Image of the corners.' }),
      spriteURLv: text(undefined, { $description: 'Image of the top and bottom edges.' }),
      spriteURLh: text(undefined, { $description: 'Image of the left and right edges.' }),
      ...margins(),
      color: color('#000'),
      backgroundColor: color('#FFF'),
      frameHeight: pixels(),
      frameIcon: text(''),
      frameIconHPos: text('left'),
      frameIconVPos: text('bottom'),
    }),
    FixedHeightFrameStateCfg: createObjectBean({
      color: color('#000'),
      spriteURL: text(undefined, { $description: 'Image of the left and right ends of the frame.' }),
      spriteURLv: text(undefined, { $description: 'Image of the middle part of the frame.' }),
      ...createSkipBorderProperties(),
      ...createProperties('sprWidth sprHeight', pixels),
      sprIdx: integer(),
      sprSpacing: pixels(2),
      spcLeft: pixels(),
      ...margins(),
    }),
    SimpleFrameStateCfg: createObjectBean({
      ...createProperties('paddingTop paddingRight paddingBottom paddingLeft', createZeroPixelsBean),
      ...margins(),
      border: text('', { $description: 'Style of the border.' }),
      ...createProperties('borderTop borderBottom borderRight borderLeft', pixels),
      borderSize: pixels(0, { $description: 'The border width of the sides for which no width is set.' }),
      borderColor: color(''),
      ...createRadiusProperties(),
      boxShadow: text('none'),
      backgroundColor: color('#FFF'),
      color: color(''),
      ...createSkipBorderProperties(),
      fontWeight: text('normal'),
      frameHeight: integer(),
    }),
    SimpleHTMLFrameStateCfg: createObjectBean({}),

    ButtonCfg: createObjectBean({
      ...createFramedWidgetProperties('normal msdown msover normalFocused msoverFocused disabled'),
      simpleHTML: flag(false),
      label: label(),
    }),
    TextInputCfg: createObjectBean({
      ...createFramedWidgetProperties(
        'normal normalFocused mandatory mandatoryFocused normalError normalErrorFocused mandatoryError ' +
          'mandatoryErrorFocused disabled readOnly prefill',
        'TextInputStateCfg',
      ),
      simpleHTML: flag(false),
      iconsLeft: { $type: 'IconsLeft' },
      iconsRight: { $type: 'IconsRight' },
      label: label(),
      helpText: createObjectBean({ color: color(), italics: flag() }),
      ...createProperties(
        'innerPaddingTop innerPaddingRight innerPaddingBottom innerPaddingLeft',
        createZeroPixelsBean,
      ),
    }),
    TextareaCfg: { $type: 'TextInputCfg' },
    DropDownTextInputCfg: createObjectBean({ offsetTop: pixels() }, 'TextInputCfg'),
    DatePickerCfg: createObjectBean(
      {
        calendar: createObjectBean({
          ...createProperties('showWeekNumbers restrainedNavigation showShortcuts', () => flag(true)),
          numberOfUnits: integer(3),
          sclass: text('dropdown'),
        }),
      },
      'DropDownTextInputCfg',
    ),
    SelectBoxCfg: createObjectBean({ listSclass: listSclass() }, 'DropDownTextInputCfg'),
    MultiSelectCfg: createObjectBean({ listSclass: listSclass() }, 'DropDownTextInputCfg'),
    AutoCompleteCfg: createObjectBean({ listSclass: listSclass() }, 'DropDownTextInputCfg'),
    MultiAutoCompleteCfg: createObjectBean(
      {
        closeSpriteURL: text(),
        ...createProperties('closeSpriteHeight closeSpriteWidth', pixels),
        optionsColor: color('#333'),
        optionsBackgroundColor: color('#E4E4E4'),
        optionsBorderColor: color('#AAAAAA'),
        optionsBorderWidth: pixels(1),
      },
      'DropDownTextInputCfg',
    ),
    SelectCfg: createObjectBean({
      ...createFramedWidgetProperties(
        'normal normalFocused mandatory mandatoryFocused disabled readOnly normalError normalErrorFocused ' +
          'mandatoryError mandatoryErrorFocused',
        'StateWithFrameWithIconsAndLabel',
      ),
      iconsLeft: { $type: 'IconsLeft' },
      iconsRight: { $type: 'IconsRight' },
      simpleHTML: flag(false),
      offsetTop: pixels(),
      listSclass: listSclass(),
    }),
    CheckBoxCfg: createObjectBean({
      states: states(
        'normal normalSelected focused focusedSelected disabled disabledSelected readonly readonlySelected',
        'CheckBoxStateCfg',
      ),
      simpleHTML: flag(false),
      ...createIconNameProperties(),
    }),
    RadioButtonCfg: { $type: 'CheckBoxCfg' },
    SortIndicatorCfg: createObjectBean(createIconNameProperties()),
    LinkCfg: createObjectBean({ states: states('normal hover focus', 'LinkStateCfg') }),
    FieldsetCfg: createObjectBean(createFramedWidgetProperties('normal', 'FieldsetStateCfg')),
    DivCfg: createObjectBean(createFramedWidgetProperties('normal topLeft bottomRight bottomLeft')),
    TabPanelCfg: createObjectBean(createFramedWidgetProperties('normal')),
    TabCfg: createObjectBean(
      createFramedWidgetProperties('normal msover selected disabled normalFocused msoverFocused selectedFocused'),
    ),
    ErrorListCfg: createObjectBean({ divsclass: text() }),
    ListCfg: createObjectBean({
      divsclass: text(),
      enabledColor: color('#666'),
      ...createProperties('mouseOverBackgroundColor mouseOverColor', color),
      highlightMouseOver: flag(true),
      ...createProperties('selectedItemBackgroundColor selectedItemColor', color),
      link: createObjectBean(createProperties('marginLeft marginRight', () => pixels(3))),
      footer: createObjectBean({
        padding: pixels(5),
        backgroundColor: color('#eadbc8'),
        borderColor: color('#d3c3ab'),
        borderTopOnly: flag(false),
        borderStyle: text('solid'),
        borderWidth: pixels(1),
        marginTop: pixels(5),
        marginRight: pixels(0),
        marginBottom: pixels(0),
        marginLeft: pixels(-1),
      }),
    }),
    DialogCfg: createObjectBean({
      ...createProperties('titleBarTop titleBarLeft titleBarRight titleBarHeight', pixels),
      titleColor: color('#615E55'),
      divsclass: text(),
      ...createProperties('closeIcon maximizeIcon', icon),
      ...createProperties('shadowLeft shadowTop shadowRight shadowBottom', pixels),
    }),
    GaugeCfg: createObjectBean({
      spriteUrl: text('vtdefskin/sprites/back.gif'),
      backgroundColor: color('transparent'),
      sprHeight: pixels(),
      border: text(),
      ...createRadiusProperties(),
      borderPadding: pixels(),
      labelMargins: text(),
      labelFontSize: pixels(),
      container: createObjectBean({
        backgroundColor: color('transparent'),
        ...createRadiusProperties(),
        boxShadow: text(''),
      }),
    }),
    SplitterCfg: createObjectBean({
      ...createProperties('separatorHeight separatorWidth', pixels),
      handleBackgroundColor: color('transparent'),
      ...createProperties('handleSpriteURLh handleSpriteURLv', text),
      proxyBackgroundColor: color('transparent'),
      ...createProperties('proxySpriteURLh proxySpriteURLv', text),
      borderColor: color(),
      ...createRadiusProperties(),
      borderWidth: pixels(1),
      backgroundColor: color('transparent'),
    }),
    IconCfg: createObjectBean({
      ...createProperties('iconWidth iconHeight spriteSpacing', pixels),
      biDimensional: flag(false),
      direction: { $type: 'json:Enum', $enumValues: ['x', 'y'] },
      content: mapOf(any(undefined, { $contentTypes: [integer(), text()] }), {
        $description: 'The position of each icon in the image: its index or, if biDimensional is true, "column_row".',
        $default: {},
      }),
      spriteURL: text(),
      backgroundSize: integer(),
      backgroundColor: color(''),
      ...createRadiusProperties(),
      ...createProperties('borderTop borderBottom borderRight borderLeft', createZeroPixelsBean),
      borderStyle: text(),
      borderColor: color(),
    }),
    CalendarCfg: createObjectBean({
      generalBackgroundColor: color(),
      monthTitleBorderColor: color('#E6D9C6'),
      monthTitleColor: color('black'),
      monthTitleBackgroundColor: color('transparent'),
      ...createProperties('monthTitlePaddingTop monthTitlePaddingBottom', () => text('0px')),
      monthTitleFontSize: integer(),
      dayBorderColor: color(),
      dayBackgroundColor: color('transparent'),
      dayColor: color('black'),
      dayPadding: text('0px'),
      dayFontWeight: text('normal'),
      ...createProperties('weekEndBackgroundColor weekEndBorderColor', () => color('#F2ECDE')),
      weekEndColor: color('black'),
      ...createProperties('unselectableBorderColor unselectableBackgroundColor unselectableColor', color),
      todayBorderColor: color('black'),
      todayBackgroundColor: color('transparent'),
      todayColor: color('black'),
      ...createProperties('weekNumberBackgroundColor weekNumberBorderColor', () => color('#E7DBC6')),
      weekDaysLabelBackgroundColor: color('transparent'),
      weekDaysLabelBorderColor: color('white'),
      weekDaysLabelFontWeight: text('bold'),
      weekDaysLabelColor: color('black'),
      weekDaysLabelPadding: text('0px'),
      selectedBackgroundColor: color('#FFCC66'),
      selectedBorderColor: color('black'),
      selectedColor: color('black'),
      defaultTemplate: classpath(undefined, { $description: 'The template that renders the calendar.' }),
      divsclass: text(),
      fontSize: integer(10),
      ...createProperties('mouseOverBackgroundColor mouseOverColor mouseOverBorderColor', color),
      ...createProperties('previousPageIcon nextPageIcon', icon),
    }),
  },
});
