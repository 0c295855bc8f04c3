import type { Bean } from '#types/definitions';
import { mapOf } from '../core/containerBeans';
import { beansOf, fieldsOf } from './beanParts';

const text = beansOf('json:String');
const whole = beansOf('json:Integer');
const flag = beansOf('json:Boolean');
const classpath = beansOf('json:PackageName');
const color = beansOf('Color');
const pixels = beansOf('Pixels');
const opacity = beansOf('Opacity');
const icon = beansOf('Icons');
const skipBorder = beansOf('SkipBorderCfg');
const any = beansOf('json:MultiTypes');
const zero = (): Bean => pixels(0);

/** Creates a bean (schema) for a record. It has the given properties in addition to those of the bean `$type`. */
const record = ($properties: Record<string, Bean>, $type = 'Object'): Bean => ({ $type, $properties });

/** Creates a bean (schema) for the named states of a widget. Each state has the type `$type`. */
const states = (names: string, $type: string): Bean => record(fieldsOf(names, beansOf($type)), 'StatesSet');

const radii = (): Record<string, Bean> =>
  fieldsOf('borderTopLeftRadius borderTopRightRadius borderBottomLeftRadius borderBottomRightRadius', zero);
const margins = (): Record<string, Bean> => fieldsOf('marginTop marginLeft marginRight marginBottom', zero);
const skippedBorders = (): Record<string, Bean> => fieldsOf('skipLeftBorder skipRightBorder', () => skipBorder(false));

const frame = (): Bean => ({ $type: 'Frame' });
const frameOf = (type: string): Bean =>
  record({ sprType: whole(), frameType: { $type: 'json:Enum', $enumValues: [type] } });
const framed = (names: string, stateBean = 'StateWithFrame'): Record<string, Bean> => ({
  states: states(names, stateBean),
  frame: frame(),
});
const label = (): Bean => record({ fontWeight: text('normal') });
const listSclass = (): Bean => text('dropdown', { $description: 'Skin class of the list that it opens.' });
const iconNames = (): Record<string, Bean> => ({
  iconset: text(undefined, { $description: 'The skin class of Icon that has the icons.' }),
  iconprefix: text(undefined, { $description: 'Stands before the name of a state in the name of its icon.' }),
});

export default Vanto.beanDefinitions({
  $package: 'vanto.widgets.VantoSkinBeans',
  $description:
    'How the classic widgets look: for each, its skin classes have the bean of its name with "Cfg" appended.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    Object: { $type: 'json:Object', $default: {} },
    Color: { $type: 'json:String' },
    Pixels: { $type: 'json:Integer' },
    Opacity: { $type: 'json:Float', $description: 'In percent.', $minValue: 0, $maxValue: 100 },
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

    WidgetGeneralCfg: record({
      font: record({ size: pixels(), family: text() }),
      anchor: record({ states: states('normal link visited hover focus', 'AnchorState') }),
    }),
    AnchorState: record({ color: color(), text: record({ decoration: text() }), outline: text() }),
    PageGeneralCfg: record(
      {
        imagesRoot: text('css/', { $description: 'Folder of all images, below the root of the application.' }),
        colors: record({ disabled: color() }),
        loadingOverlay: record({ backgroundColor: color(), spriteURL: text(), opacity: opacity() }),
        overlay: record({
          backgroundColor: color('#ddd'),
          opacity: opacity(100),
          border: text('1px solid black'),
          ...radii(),
        }),
        dialogMask: record({ backgroundColor: color('black'), opacity: opacity(40) }),
        disable: record({ ul: record({ list: record({ style: flag() }) }) }),
      },
      'WidgetGeneralCfg',
    ),

    StateWithFrame: record({
      frame: any(undefined, {
        $contentTypes: [
          { $type: 'FixedHeightFrameStateCfg' },
          { $type: 'SimpleFrameStateCfg' },
          { $type: 'TableFrameStateCfg' },
          { $type: 'SimpleHTMLFrameStateCfg' },
        ],
      }),
    }),
    StateWithFrameWithIconsAndLabel: record(
      { icons: mapOf(any(undefined, { $contentTypes: [flag(), icon()] })), label: { $type: 'LabelState' } },
      'StateWithFrame',
    ),
    LabelState: record({ color: color() }),
    TextInputStateCfg: record({ color: color('#000') }, 'StateWithFrameWithIconsAndLabel'),
    FieldsetStateCfg: record(
      {
        label: record({
          ...fieldsOf('left top paddingTop paddingLeft paddingRight paddingBottom', zero),
          backgroundColor: color('white'),
          fontWeight: text('bold'),
          color: color('black'),
        }),
      },
      'StateWithFrame',
    ),
    CheckBoxStateCfg: record({ color: color() }),
    LinkStateCfg: record({ color: color(), textDecoration: text() }),

    FixedHeightFrameCfg: frameOf('FixedHeight'),
    SimpleFrameCfg: frameOf('Simple'),
    TableFrameCfg: frameOf('Table'),
    SimpleHTMLFrameCfg: frameOf('SimpleHTML'),
    TableFrameStateCfg: record({
      ...fieldsOf('sprWidth sprHeight', pixels),
      sprIdx: whole(0),
      sprSpacing: pixels(2),
      ...fieldsOf('spcLeft spcTop', pixels),
      spriteURL: text(undefined, { $description: 'Image of the corners.' }),
      spriteURLv: text(undefined, { $description: 'Image of the top and the bottom.' }),
      spriteURLh: text(undefined, { $description: 'Image of the left and the right.' }),
      ...margins(),
      color: color('#000'),
      backgroundColor: color('#FFF'),
      frameHeight: pixels(),
      frameIcon: text(''),
      frameIconHPos: text('left'),
      frameIconVPos: text('bottom'),
    }),
    FixedHeightFrameStateCfg: record({
      color: color('#000'),
      spriteURL: text(undefined, { $description: 'Image of the ends.' }),
      spriteURLv: text(undefined, { $description: 'Image of the middle.' }),
      ...skippedBorders(),
      ...fieldsOf('sprWidth sprHeight', pixels),
      sprIdx: whole(),
      sprSpacing: pixels(2),
      spcLeft: pixels(),
      ...margins(),
    }),
    SimpleFrameStateCfg: record({
      ...fieldsOf('paddingTop paddingRight paddingBottom paddingLeft', zero),
      ...margins(),
      border: text('', { $description: 'Style of the border.' }),
      ...fieldsOf('borderTop borderBottom borderRight borderLeft', pixels),
      borderSize: pixels(0, { $description: 'Width of the sides that have none of their own.' }),
      borderColor: color(''),
      ...radii(),
      boxShadow: text('none'),
      backgroundColor: color('#FFF'),
      color: color(''),
      ...skippedBorders(),
      fontWeight: text('normal'),
      frameHeight: whole(),
    }),
    SimpleHTMLFrameStateCfg: record({}),

    ButtonCfg: record({
      ...framed('normal msdown msover normalFocused msoverFocused disabled'),
      simpleHTML: flag(false),
      label: label(),
    }),
    TextInputCfg: record({
      ...framed(
        'normal normalFocused mandatory mandatoryFocused normalError normalErrorFocused mandatoryError ' +
          'mandatoryErrorFocused disabled readOnly prefill',
        'TextInputStateCfg',
      ),
      simpleHTML: flag(false),
      iconsLeft: { $type: 'IconsLeft' },
      iconsRight: { $type: 'IconsRight' },
      label: label(),
      helpText: record({ color: color(), italics: flag() }),
      ...fieldsOf('innerPaddingTop innerPaddingRight innerPaddingBottom innerPaddingLeft', zero),
    }),
    TextareaCfg: { $type: 'TextInputCfg' },
    DropDownTextInputCfg: record({ offsetTop: pixels() }, 'TextInputCfg'),
    DatePickerCfg: record(
      {
        calendar: record({
          ...fieldsOf('showWeekNumbers restrainedNavigation showShortcuts', () => flag(true)),
          numberOfUnits: whole(3),
          sclass: text('dropdown'),
        }),
      },
      'DropDownTextInputCfg',
    ),
    SelectBoxCfg: record({ listSclass: listSclass() }, 'DropDownTextInputCfg'),
    MultiSelectCfg: record({ listSclass: listSclass() }, 'DropDownTextInputCfg'),
    AutoCompleteCfg: record({ listSclass: listSclass() }, 'DropDownTextInputCfg'),
    MultiAutoCompleteCfg: record(
      {
        closeSpriteURL: text(),
        ...fieldsOf('closeSpriteHeight closeSpriteWidth', pixels),
        optionsColor: color('#333'),
        optionsBackgroundColor: color('#E4E4E4'),
        optionsBorderColor: color('#AAAAAA'),
        optionsBorderWidth: pixels(1),
      },
      'DropDownTextInputCfg',
    ),
    SelectCfg: record({
      ...framed(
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
    CheckBoxCfg: record({
      states: states(
        'normal normalSelected focused focusedSelected disabled disabledSelected readonly readonlySelected',
        'CheckBoxStateCfg',
      ),
      simpleHTML: flag(false),
      ...iconNames(),
    }),
    RadioButtonCfg: { $type: 'CheckBoxCfg' },
    SortIndicatorCfg: record(iconNames()),
    LinkCfg: record({ states: states('normal hover focus', 'LinkStateCfg') }),
    FieldsetCfg: record(framed('normal', 'FieldsetStateCfg')),
    DivCfg: record(framed('normal topLeft bottomRight bottomLeft')),
    TabPanelCfg: record(framed('normal')),
    TabCfg: record(framed('normal msover selected disabled normalFocused msoverFocused selectedFocused')),
    ErrorListCfg: record({ divsclass: text() }),
    ListCfg: record({
      divsclass: text(),
      enabledColor: color('#666'),
      ...fieldsOf('mouseOverBackgroundColor mouseOverColor', color),
      highlightMouseOver: flag(true),
      ...fieldsOf('selectedItemBackgroundColor selectedItemColor', color),
      link: record(fieldsOf('marginLeft marginRight', () => pixels(3))),
      footer: record({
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
    DialogCfg: record({
      ...fieldsOf('titleBarTop titleBarLeft titleBarRight titleBarHeight', pixels),
      titleColor: color('#615E55'),
      divsclass: text(),
      ...fieldsOf('closeIcon maximizeIcon', icon),
      ...fieldsOf('shadowLeft shadowTop shadowRight shadowBottom', pixels),
    }),
    GaugeCfg: record({
      spriteUrl: text('vtdefskin/sprites/back.gif'),
      backgroundColor: color('transparent'),
      sprHeight: pixels(),
      border: text(),
      ...radii(),
      borderPadding: pixels(),
      labelMargins: text(),
      labelFontSize: pixels(),
      container: record({ backgroundColor: color('transparent'), ...radii(), boxShadow: text('') }),
    }),
    SplitterCfg: record({
      ...fieldsOf('separatorHeight separatorWidth', pixels),
      handleBackgroundColor: color('transparent'),
      ...fieldsOf('handleSpriteURLh handleSpriteURLv', text),
      proxyBackgroundColor: color('transparent'),
      ...fieldsOf('proxySpriteURLh proxySpriteURLv', text),
      borderColor: color(),
      ...radii(),
      borderWidth: pixels(1),
      backgroundColor: color('transparent'),
    }),
    IconCfg: record({
      ...fieldsOf('iconWidth iconHeight spriteSpacing', pixels),
      biDimensional: flag(false),
      direction: { $type: 'json:Enum', $enumValues: ['x', 'y'] },
      content: mapOf(any(undefined, { $contentTypes: [whole(), text()] }), {
        $description: 'The place of each icon in the image; "column_row" where there are several rows.',
        $default: {},
      }),
      spriteURL: text(),
      backgroundSize: whole(),
      backgroundColor: color(''),
      ...radii(),
      ...fieldsOf('borderTop borderBottom borderRight borderLeft', zero),
      borderStyle: text(),
      borderColor: color(),
    }),
    CalendarCfg: record({
      generalBackgroundColor: color(),
      monthTitleBorderColor: color('#E6D9C6'),
      monthTitleColor: color('black'),
      monthTitleBackgroundColor: color('transparent'),
      ...fieldsOf('monthTitlePaddingTop monthTitlePaddingBottom', () => text('0px')),
      monthTitleFontSize: whole(),
      dayBorderColor: color(),
      dayBackgroundColor: color('transparent'),
      dayColor: color('black'),
      dayPadding: text('0px'),
      dayFontWeight: text('normal'),
      ...fieldsOf('weekEndBackgroundColor weekEndBorderColor', () => color('#F2ECDE')),
      weekEndColor: color('black'),
      ...fieldsOf('unselectableBorderColor unselectableBackgroundColor unselectableColor', color),
      todayBorderColor: color('black'),
      todayBackgroundColor: color('transparent'),
      todayColor: color('black'),
      ...fieldsOf('weekNumberBackgroundColor weekNumberBorderColor', () => color('#E7DBC6')),
      weekDaysLabelBackgroundColor: color('transparent'),
      weekDaysLabelBorderColor: color('white'),
      weekDaysLabelFontWeight: text('bold'),
      weekDaysLabelColor: color('black'),
      weekDaysLabelPadding: text('0px'),
      selectedBackgroundColor: color('#FFCC66'),
      selectedBorderColor: color('black'),
      selectedColor: color('black'),
      defaultTemplate: classpath(undefined, { $description: 'Draws the calendar.' }),
      divsclass: text(),
      fontSize: whole(10),
      ...fieldsOf('mouseOverBackgroundColor mouseOverColor mouseOverBorderColor', color),
      ...fieldsOf('previousPageIcon nextPageIcon', icon),
    }),
  },
});
