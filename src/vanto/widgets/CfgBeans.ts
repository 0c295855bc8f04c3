/*
 * Builds the table that describes the configuration of each widget. Small factories for basic
 * types come first, then groups of properties that several beans share, and finally the table,
 * which calls both while the module loads. Beans refer to each other by strings such as
 * "InputCfg.value", which TypeScript doesn't check, so renaming a bean or property means changing
 * those strings as well. Where a bean has `bind`, it lists the properties that can be tied to
 * data, separately from their own declarations, so a new bindable property has to be added in both
 * places.
 */
import type { Bean } from '#types/definitions';
import { listOf, mapOf } from '../core/containerBeans';
import { beansOf, fieldsOf } from './beanParts';

/**
 * Like the factories below, this takes the default value first and further settings of the bean
 * second. Passing `undefined` first gives settings without a default, as in `text(undefined,
 * mandatory)`, whereas `text(null)` and `text('')` state null and the empty string as defaults.
 */
const text = beansOf('json:String');
/**
 * `flag(false)` states a default, while `flag()` leaves it open, as for `spellCheck` and
 * `autoselect`. Replacing one with the other changes the declared default, not just the notation.
 */
const flag = beansOf('json:Boolean');
/**
 * Sizes often use -1 as their default, which for `width` means that it is left free. Limits go
 * into the second argument: `{ $minValue: 0, $maxValue: 6 }` leaves seven values for the first day
 * of the week.
 */
const whole = beansOf('json:Integer');
/**
 * Callers narrow this with `$contentTypes` where only some types fit: `resourcesHandler` takes a
 * class path or an object, and the `key` of a selection key takes an integer or a string.
 */
const any = beansOf('json:MultiTypes');
/**
 * For objects that are passed as they are, such as the `data` of a template. `view` of
 * `SortIndicatorCfg` also names the expected class with `$classpath`.
 */
const reference = beansOf('json:ObjectRef');
/**
 * No bean below gives a date a default, so limits such as `minValue` and `maxValue` are declared
 * without one.
 */
const date = beansOf('json:Date');
/**
 * For templates that a widget loads by their path. `MultiSelectCfg` and `ListCfg` name a default
 * template, whereas `TemplateCfg` makes the path mandatory, as it has no default to offer.
 */
const classpath = beansOf('json:PackageName');
/**
 * The prefix of a type, here "common", has to be a key of `$namespaces` in the definitions below.
 * If a key is renamed there, the strings of these factories must follow.
 */
const callback = beansOf('common:Callback');
/**
 * Mandatory for the two panels of a splitter, `macro1` and `macro2`; dialogs, tab panels and
 * tooltips can do without one.
 */
const macro = beansOf('templates:MacroCfg');
/**
 * Patterns of the date, time and number fields. Only `NumberFieldCfg` states a default, the empty
 * string.
 */
const format = beansOf('environmentBase:FormatTypes');
/**
 * Without a second argument, `$default` is undefined, as for the display unit of calendars. The
 * default isn't checked against the values here, so keep them in step when a value is renamed.
 */
const oneOf = ($enumValues: string[], $default?: string): Bean => ({ $type: 'json:Enum', $enumValues, $default });
/**
 * `rest` is spread last, so its entries win over `$type` and `$properties`. It carries settings of
 * the object itself, such as `$restricted: false` for `ListItemCfg` or an empty default for the
 * `container` of list items.
 */
const record = ($properties: Record<string, Bean>, rest: Partial<Bean> = {}): Bean => ({
  $type: 'json:Object',
  $properties,
  ...rest,
});

/**
 * Passed as the second argument of a factory, or spread into a bean that refers to another one:
 * `TooltipCfg` takes over the type of `WidgetCfg.id` in this way but requires a value.
 */
const mandatory = { $mandatory: true };
/**
 * Spreading this copies the reference to the array, not the array itself, so treat it as
 * read-only: a change to it could show up in the defaults of unrelated lists.
 */
const emptyList = { $default: [] };

/** A bean with the properties of another one; its own can be typed by the other's, as "WidgetCfg.tabIndex". */
const extend = ($type: string, $properties: Record<string, Bean> = {}): Bean => ({ $type, $properties });

/** What can follow the data: these properties, and those that another bean names. */
const bind = (names: string, $type = 'json:Object'): Bean =>
  extend($type, fieldsOf(names, beansOf('common:BindingRef')));

/**
 * `fieldsOf` takes the names in one string, separated by spaces, and the factory of their beans,
 * so the four limits get the same type.
 */
const sizeLimits = (): Record<string, Bean> => fieldsOf('minWidth maxWidth minHeight maxHeight', whole);
/**
 * Spread into `InputCfg` and `ActionWidgetCfg`, which have only `WidgetCfg` in common, so a change
 * reaches both input fields and buttons. Both also repeat these three names in their `bind`, where
 * a renamed property has to be changed too.
 */
const errors = (): Record<string, Bean> => ({
  error: flag(false),
  errorMessages: listOf(text(), emptyList),
  errorTipPosition: text('top right'),
});
/**
 * Shared by `TextCfg` and `SortIndicatorCfg`. Shortening is off by default; the defaults for the
 * location and the end style are stated regardless of that.
 */
const ellipsis = (): Record<string, Bean> => ({
  activateEllipsis: flag(false),
  ellipsis: text(),
  ellipsisLocation: oneOf(['left', 'right'], 'right'),
  ellipsisEndStyle: oneOf(['clipped', 'fullCharacter'], 'clipped'),
});
/**
 * Shared by `IconCfg` and `IconButtonCfg`. The defaults, 16 by 16 pixels and no path, belong to
 * the individual properties; the object itself has none.
 */
const sourceImage = (): Bean => record({ path: text(null), width: whole(16), height: whole(16) });
/**
 * Used by `MultiSelectCfg` and `ListCfg`. The types come from the properties of `ListModel` in
 * another package, so that they are declared in one place and can't drift apart here.
 */
const listLayout = (): Record<string, Bean> => ({
  displayOptions: { $type: 'FormListCfg:ListModel.displayOptions' },
  numberOfColumns: { $type: 'FormListCfg:ListModel.numberOfColumns' },
  numberOfRows: { $type: 'FormListCfg:ListModel.numberOfRows' },
});
/**
 * The choices of `SelectBoxCfg` and `SelectCfg`. "ListItemCfg" has no prefix because it is a bean
 * of this package; it requires a value and a label for each item.
 */
const options = (): Bean => listOf({ $type: 'ListItemCfg' }, emptyList);

/**
 * A bean builds on the one named first in `extend`: `DatePickerCfg` on `DropDownTextInputCfg`,
 * then `TextInputCfg`, `InputCfg` and `WidgetCfg`. To change only a default, a property refers to
 * the inherited one, so `labelPos` of `CheckBoxCfg` keeps the four positions of `InputCfg` but
 * starts with "right" instead of "left". A bean that adds bindable properties must base its `bind`
 * on that of the nearest ancestor that declares one: `RadioButtonCfg` names "InputCfg.bind", as
 * `CheckBoxCfg` has none. Otherwise it would lose the inherited names, such as `tooltip`.
 */
export default Vanto.beanDefinitions({
  $package: 'vanto.widgets.CfgBeans',
  $description: 'Configurations of the classic widgets: each has the name of its class with "Cfg" appended.',
  $namespaces: {
    json: 'vanto.core.JsonTypes',
    templates: 'vanto.templates.CfgBeans',
    environmentBase: 'vanto.core.environment.EnvironmentBaseCfgBeans',
    FormListCfg: 'vanto.widgets.form.list.CfgBeans',
    dragDrop: 'vanto.utils.dragdrop.DragDropBean',
    common: 'vanto.widgetLibs.CommonBeans',
  },
  $beans: {
    WidgetCfg: record({
      id: text(),
      bind: bind('tooltip'),
      tooltip: text(null),
      tooltipId: text(null, { $description: 'Id of a tooltip widget of the same template.' }),
      width: whole(-1, { $description: 'In pixels; -1 leaves it free.' }),
      verticalAlign: text(),
      margins: text(null, {
        $description: 'Top, right, bottom and left in pixels, "x" for the default.',
        $sample: '2 x 3 x',
      }),
      block: flag(false),
      printOptions: { $type: 'templates:PrintOptions', $default: 'visible' },
      sclass: text('std', { $description: 'Skin class.' }),
      tabIndex: whole(null, { $description: "Counted from the template's base tab index." }),
    }),
    ResizableWidgetCfg: extend('WidgetCfg', {
      height: whole(-1),
      ...sizeLimits(),
      scrollBarX: flag(false),
      scrollBarY: flag(true),
    }),
    ContainerCfg: extend('ResizableWidgetCfg'),

    InputCfg: extend('WidgetCfg', {
      bind: bind(
        'label value mandatory readOnly disabled error errorMessages formatError formatErrorMessages invalidText ' +
          'requireFocus name errorTipPosition',
        'WidgetCfg.bind',
      ),
      inputMetaData: text(),
      value: any(),
      mandatory: flag(false),
      readOnly: flag(false),
      ...errors(),
      formatError: flag(),
      formatErrorMessages: listOf(text(), emptyList),
      invalidText: text(),
      requireFocus: flag(false),
      directOnBlurValidation: flag(),
      validationGroups: listOf(text()),
      validationEvent: oneOf(['onFocus', 'onBlur', 'none'], 'onFocus'),
      name: text(),
      disabled: flag(false),
      label: text(null),
      labelAlign: oneOf(['left', 'right', 'center'], 'left'),
      labelPos: oneOf(['left', 'top', 'right', 'bottom'], 'left'),
      labelWidth: whole(-1),
      labelHeight: whole(-1),
      hideLabel: flag(false),
    }),
    CheckBoxCfg: extend('InputCfg', {
      labelPos: { $type: 'InputCfg.labelPos', $default: 'right' },
      value: { $type: 'InputCfg.value', $default: false },
      onchange: callback(),
      icon: text(null),
      tabIndex: { $type: 'WidgetCfg.tabIndex', $default: 0 },
    }),
    RadioButtonCfg: extend('CheckBoxCfg', {
      bind: bind('keyValue', 'InputCfg.bind'),
      value: { $type: 'CheckBoxCfg.value', $default: '' },
      keyValue: text(''),
    }),
    TextInputCfg: extend('InputCfg', {
      bind: bind('prefill prefillError', 'InputCfg.bind'),
      maxlength: whole(-1),
      helptext: text(),
      validationDelay: whole(null),
      onchange: callback(),
      onclick: callback(),
      onfocus: callback(),
      spellCheck: flag(),
      autoselect: flag(),
    }),
    TextFieldCfg: extend('TextInputCfg'),
    TextareaCfg: extend('TextInputCfg', { height: whole(-1) }),
    PasswordFieldCfg: extend('TextInputCfg'),
    DateFieldCfg: extend('TextInputCfg', {
      bind: bind('referenceDate', 'TextInputCfg.bind'),
      pattern: format(),
      minValue: date(),
      maxValue: date(),
      referenceDate: date(),
    }),
    TimeFieldCfg: extend('TextInputCfg', { pattern: format() }),
    NumberFieldCfg: extend('TextInputCfg', {
      pattern: format(''),
      value: { $type: 'InputCfg.value', $contentTypes: [{ $type: 'json:Float' }] },
    }),
    DropDownTextInputCfg: extend('TextInputCfg', {
      bind: bind('popupOpen', 'TextInputCfg.bind'),
      popupWidth: whole(-1),
      popupOpen: flag(),
    }),
    DropDownInputCfg: extend('InputCfg', {
      bind: bind('popupOpen', 'InputCfg.bind'),
      popupWidth: whole(-1),
      popupOpen: flag(),
    }),
    MultiSelectCfg: extend('DropDownTextInputCfg', {
      activateSort: flag(false),
      fieldSeparator: text(','),
      maxOptions: whole(undefined, { $minValue: 1 }),
      fieldDisplay: oneOf(['code', 'label'], 'label'),
      valueOrderedByClick: flag(true),
      instantBind: flag(false),
      listTemplate: classpath('vanto.widgets.form.templates.TemplateMultiSelect'),
      listSclass: text(),
      items: { $type: 'ListCfg.items' },
      ...listLayout(),
    }),
    DatePickerCfg: extend('DropDownTextInputCfg', {
      bind: bind('referenceDate', 'DropDownTextInputCfg.bind'),
      pattern: format(),
      inputPattern: { $type: 'environmentBase:inputFormatTypes' },
      minValue: date(),
      maxValue: date(),
      referenceDate: date(),
      calendarTemplate: classpath(),
      calendarLabel: text(),
      calendarDisplayUnit: oneOf(['M', 'W']),
      calendarNumberOfUnits: whole(),
      calendarFirstDayOfWeek: whole(undefined, { $minValue: 0, $maxValue: 6 }),
      ...fieldsOf(
        'calendarMonthLabelFormat calendarDayOfWeekLabelFormat calendarDateLabelFormat calendarCompleteDateLabelFormat',
        text,
      ),
      ...fieldsOf('calendarShowWeekNumbers calendarShowShortcuts calendarRestrainedNavigation', flag),
      calendarSclass: text(),
      iconTooltip: text('Open the Calendar'),
      value: { $type: 'InputCfg.value', $contentTypes: [{ $type: 'json:Date' }] },
    }),
    SelectBoxCfg: extend('DropDownTextInputCfg', {
      bind: bind('options', 'DropDownTextInputCfg.bind'),
      listTemplate: classpath(),
      listSclass: text(),
      options: options(),
    }),
    SelectCfg: extend('DropDownInputCfg', {
      bind: bind('options', 'DropDownInputCfg.bind'),
      tabIndex: { $type: 'WidgetCfg.tabIndex', $default: 0 },
      listTemplate: classpath(),
      listSclass: text(),
      options: options(),
      onchange: callback(),
    }),
    AutoCompleteCfg: extend('DropDownTextInputCfg', {
      autoFill: flag(true),
      freeText: flag(true),
      suggestionsTemplate: classpath(),
      resourcesHandler: any(undefined, { $contentTypes: [classpath(), reference()], ...mandatory }),
      preselect: text('strict'),
      expandButton: flag(false),
      popupMaxHeight: whole(),
      listSclass: text(),
      selectionKeys: listOf(
        record({
          key: any(undefined, {
            $description: 'A key code, or a name such as "F4".',
            $contentTypes: [whole(), text()],
            ...mandatory,
          }),
          ctrl: flag(false),
          shift: flag(false),
          alt: flag(false),
        }),
        { $default: [{ key: 'ENTER' }] },
      ),
    }),
    MultiAutoCompleteCfg: extend('AutoCompleteCfg', { maxOptions: whole() }),

    ActionWidgetCfg: extend('WidgetCfg', {
      bind: bind('error errorMessages errorTipPosition', 'WidgetCfg.bind'),
      label: text(''),
      onclick: callback(),
      ...errors(),
    }),
    ButtonCfg: extend('ActionWidgetCfg', {
      bind: bind('disabled', 'ActionWidgetCfg.bind'),
      height: whole(-1),
      disabled: flag(false),
      selected: flag(false),
      tabIndex: { $type: 'WidgetCfg.tabIndex', $default: 0 },
    }),
    IconButtonCfg: extend('ButtonCfg', { icon: text(null), sourceImage: sourceImage() }),
    LinkCfg: extend('ActionWidgetCfg'),
    SortIndicatorCfg: extend('ActionWidgetCfg', {
      view: reference(undefined, { $classpath: 'vanto.templates.View' }),
      sortKeyGetter: { $type: 'json:FunctionRef' },
      refreshArgs: listOf({ $type: 'templates:RefreshCfg' }),
      sortName: text(undefined, mandatory),
      labelWidth: whole(-1),
      ...ellipsis(),
    }),

    TextCfg: extend('WidgetCfg', { bind: bind('text', 'WidgetCfg.bind'), text: text(''), ...ellipsis() }),
    IconCfg: extend('WidgetCfg', { icon: text(null), onclick: callback(), sourceImage: sourceImage() }),
    GaugeCfg: extend('WidgetCfg', {
      bind: bind('label currentValue maxValue', 'WidgetCfg.bind'),
      label: text(''),
      labelWidth: whole(-1),
      labelAlign: oneOf(['left', 'right', 'center'], 'center'),
      gaugeWidth: whole(150),
      minValue: whole(0),
      maxValue: whole(100),
      currentValue: whole(0),
    }),

    DivCfg: extend('ResizableWidgetCfg', { bind: bind('width height', 'WidgetCfg.bind'), cssClass: text('') }),
    DialogCfg: extend('DivCfg', {
      bind: bind('visible movable contentMacro macro title xpos ypos maximized center', 'DivCfg.bind'),
      title: text(''),
      visible: flag(false),
      contentMacro: macro(),
      macro: macro(),
      icon: text(),
      modal: flag(false),
      closable: flag(true),
      maximizable: flag(false),
      closeOnMouseClick: flag(false),
      center: flag(true),
      xpos: whole(0),
      ypos: whole(0),
      movable: flag(),
      resizable: flag(false),
      movableProxy: { $type: 'dragDrop:ProxyCfg' },
      ...fieldsOf('onOpen onCloseClick ondragstart ondragend beforeresize resizeend', callback),
    }),
    FieldsetCfg: extend('ResizableWidgetCfg', {
      bind: bind('width height', 'WidgetCfg.bind'),
      onSubmit: callback(),
      label: text(),
    }),
    TabCfg: extend('ContainerCfg', {
      bind: bind('selectedTab', 'WidgetCfg.bind'),
      tabId: text(undefined, mandatory),
      disabled: flag(false),
      selectedTab: text(),
    }),
    TabPanelCfg: extend('ContainerCfg', {
      bind: bind('width height selectedTab', 'WidgetCfg.bind'),
      selectedTab: text(),
      macro: macro(),
      block: { $type: 'WidgetCfg.block', $default: true },
    }),
    TemplateCfg: extend('ResizableWidgetCfg', {
      printOptions: { $type: 'WidgetCfg.printOptions', $default: 'adaptXY' },
      defaultTemplate: classpath(undefined, mandatory),
      data: reference(),
      moduleCtrl: { $type: 'templates:ModuleCtrl' },
      args: listOf(any(), { ...emptyList, $description: "Arguments of the template's main macro." }),
      baseTabIndex: whole(0),
      xForceScrollbar: flag(false),
      yForceScrollbar: flag(false),
    }),
    TooltipCfg: extend('ResizableWidgetCfg', {
      id: { $type: 'WidgetCfg.id', ...mandatory },
      macro: macro(),
      sclass: { $type: 'WidgetCfg.sclass', $default: 'tooltip' },
      showOnlyOnMouseStill: flag(true),
      showDelay: whole(100),
      closeOnMouseClick: flag(true),
      closeOnMouseOut: flag(true),
      closeOnMouseOutDelay: whole(100),
      closeOnMouseScroll: flag(true),
    }),
    ErrorListCfg: extend('ResizableWidgetCfg', {
      bind: bind('messages', 'WidgetCfg.bind'),
      defaultTemplate: text('vanto.widgets.errorlist.ErrorListTemplate'),
      messages: reference([]),
      displayCodes: flag(true),
      title: text(''),
      filterTypes: listOf(text(undefined, mandatory), {
        $default: null,
        $description: 'The types of messages that are shown, such as "F" and "E".',
      }),
      block: { $type: 'WidgetCfg.block', $default: true },
    }),
    CalendarCfg: extend('ResizableWidgetCfg', {
      bind: bind('value startDate', 'WidgetCfg.bind'),
      tabIndex: { $type: 'WidgetCfg.tabIndex', $default: 0 },
      label: text(),
      showWeekNumbers: flag(true),
      defaultTemplate: classpath(),
      onclick: callback(),
      onchange: callback(),
      value: date(),
      minValue: date(),
      maxValue: date(),
      displayUnit: oneOf(['M', 'W']),
      numberOfUnits: whole(3),
      startDate: date(),
      firstDayOfWeek: whole(undefined, { $minValue: 0, $maxValue: 6 }),
      ...fieldsOf('monthLabelFormat dayOfWeekLabelFormat dateLabelFormat completeDateLabelFormat', text),
      showShortcuts: flag(true),
      restrainedNavigation: flag(true),
    }),
    ListCfg: extend('ResizableWidgetCfg', {
      bind: bind('selectedValues selectedIndex items disabled multipleSelect maxOptions', 'WidgetCfg.bind'),
      tabIndex: { $type: 'WidgetCfg.tabIndex', $default: 0 },
      defaultTemplate: classpath('vanto.widgets.form.list.templates.ListTemplate'),
      preselect: text('strict'),
      items: any(undefined, {
        $contentTypes: [
          listOf(record({ label: text(), value: any() })),
          record({ container: record({}, { $default: {} }), labelProperty: text(''), valueProperty: text('') }),
        ],
      }),
      selectedValues: listOf(any(), emptyList),
      selectedIndex: whole(),
      maxOptions: whole(undefined, { $minValue: 1 }),
      multipleSelect: flag(false),
      activateSort: flag(false),
      disabled: flag(false),
      ...fieldsOf('onclick onchange onkeyevent onmouseover onclose', callback),
      ...listLayout(),
    }),
    SplitterCfg: extend('ResizableWidgetCfg', {
      bind: bind('size1 size2', 'WidgetCfg.bind'),
      macro1: macro(undefined, mandatory),
      macro2: macro(undefined, mandatory),
      size1: whole(),
      size2: whole(),
      height: { $type: 'ResizableWidgetCfg.height', ...mandatory },
      width: { $type: 'WidgetCfg.width', ...mandatory },
      adapt: oneOf(['size1', 'size2', 'both'], 'both'),
      orientation: oneOf(['horizontal', 'vertical'], 'horizontal'),
      border: flag(true),
    }),

    ListItemCfg: record(
      {
        value: any(undefined, { $contentTypes: [whole(), text()], ...mandatory }),
        label: text(undefined, mandatory),
      },
      { $restricted: false },
    ),
    SpriteCfg: record({
      name: text(null),
      cssClass: text(''),
      spriteURL: text(null),
      spriteSpacing: whole(0),
      iconWidth: whole(-1),
      iconHeight: whole(-1),
      biDimensional: flag(false),
      direction: text('x'),
      content: mapOf(any(undefined, { $contentTypes: [whole(), text()] })),
    }),
  },
});
