/*
 * Declares the shapes and default values of the configuration records that the template engine and
 * its compiler accept. The small functions at the top build beans, and the definition at the end
 * combines them into named beans that refer to one another through `$type`. Beans such as
 * `TemplateCfg` describe the record in a template's root statement, which `ClassGenerator`
 * normalizes before it compiles the content. Sections take another path: `SectionCfg` leaves their
 * defaults to `applySectionDefaults`, so these defaults exist both in the bean and in that
 * function and have to stay equal.
 */
import type { Bean } from '#types/definitions';
import { listOf, mapOf } from '../core/containerBeans';
import type { PreparedBean } from '../core/PreparedBean';
import type { Binding } from './Binding';
import type { SectionConfiguration } from './SectionConfiguration';

// A bean describes a type of value for the validator. The validator modifies beans in place, so these functions create
// a new one for each use.
const createBeanFactory =
  ($type: string) =>
  (otherFields: Partial<Bean> = {}): Bean => ({ $type, ...otherFields });
/**
 * `text()` gives `{ $type: 'json:String' }`, and `text({ $default: '' })` adds the default to it.
 * The other fields are spread after `$type`, so a `$type` among them would replace the one given
 * here.
 */
const text = createBeanFactory('json:String');
const flag = createBeanFactory('json:Boolean');
const integer = createBeanFactory('json:Integer');
/**
 * For values that aren't described property by property, such as data, contexts and DOM elements.
 */
const reference = createBeanFactory('json:ObjectRef');
/**
 * The accepted alternatives go into `$contentTypes`: `TemplateSizeCfg`, for example, takes an
 * integer or a `RelativeTemplateSizeCfg`.
 */
const any = createBeanFactory('json:MultiTypes');
const classpath = createBeanFactory('json:PackageName');
const fn = createBeanFactory('json:FunctionRef');
/**
 * `otherFields` applies to the object itself, not to its properties. In `objectOf({ classpath:
 * classpath(mandatory) }, mandatory)`, the first `mandatory` requires the property and the second
 * requires the record that holds it.
 */
const objectOf = ($properties: Record<string, Bean>, otherFields: Partial<PreparedBean> = {}): Bean => ({
  $type: 'json:Object',
  $properties,
  ...otherFields,
});
/**
 * The factories above spread this into a new bean, so what the validator changes there doesn't
 * reach the shared object.
 */
const mandatory = { $mandatory: true };
/**
 * A spread would copy only the reference to the array, so the array must stay empty. An entry
 * added to it would turn up as a default wherever the array is shared.
 */
const emptyList = { $default: [] };

/**
 * Returns a new binding, with its own `inside` object, at each call. `applySectionDefaults` stores
 * the result in a section's record, and with a shared object a change to the `processing` property
 * of one section would show in the others.
 */
const createDefaultProcessingBinding = (): Binding => ({ inside: {}, to: 'processing', recursive: false });

/**
 * Completes a binding in place: `{ inside: data }` becomes `{ inside: data, to: null, recursive:
 * true }`. An explicit `recursive: false` is kept, because `??=` replaces only null and undefined.
 * `inside` has no default, since the bean makes it mandatory.
 */
function applyBindingDefaults(binding: Binding): void {
  binding.to ??= null;
  binding.recursive ??= true;
}

/**
 * Fills in the default values of a section's configuration. This is faster than the function that the validator would
 * create from the bean, which matters for tables with thousands of sections.
 */
function applySectionDefaults(value: unknown): unknown {
  const cfg = value as SectionConfiguration | null | undefined;
  // A missing section configuration stays missing: the result is null, not a record made of
  // defaults.
  if (!cfg) return null;
  // These values repeat the `$default` entries of `SectionCfg`, so change both together. An empty
  // string counts as given and isn't replaced by 'span'.
  cfg.type ??= 'span';
  cfg.processingLabel ??= '';
  cfg.on ??= {};
  cfg.bindRefreshTo ??= [];
  // Needs the line above, without which a section that has no bindings would throw here.
  for (const binding of cfg.bindRefreshTo) applyBindingDefaults(binding);
  // The two cases differ in `recursive`: a binding given without it gets true, whereas the binding
  // created for a section that has none gets false.
  if (cfg.bindProcessingTo) applyBindingDefaults(cfg.bindProcessingTo);
  else cfg.bindProcessingTo = createDefaultProcessingBinding();
  // This is the object that was passed in. Normalizing it again changes nothing, because the first
  // pass has already set these fields.
  return cfg;
}

/**
 * A prefix in `$type` is looked up in `$namespaces`, and a name without a prefix is a bean of this
 * package. A bean that names another one there and has its own `$properties` extends it, as
 * `InitTemplateCfg` does with `BaseLoadTemplateCfg`. Some defaults steer `ClassGenerator`:
 * `$wlibs` defaults to an empty map, so that the default widget libraries are added even if a
 * template names none. `$width` and `$height` default to null instead of the `{}` of
 * `ContainerSizeCfg`, so that an omitted size can be told from a given one and doesn't replace the
 * size of the parent template.
 */
export default Vanto.beanDefinitions({
  $package: 'vanto.templates.CfgBeans',
  $description: 'Configuration records of the template engine and its compiler.',
  $namespaces: {
    json: 'vanto.core.JsonTypes',
    coreBeans: 'vanto.core.CfgBeans',
    common: 'vanto.widgetLibs.CommonBeans',
  },
  $beans: {
    BaseLoadTemplateCfg: objectOf({
      classpath: classpath(mandatory),
      id: text(),
      origClasspath: classpath(),
      printOptions: { $type: 'PrintOptions', $default: 'adaptXY' },
      width: { $type: 'TemplateSizeCfg' },
      height: { $type: 'TemplateSizeCfg' },
      data: reference(),
      moduleCtrl: { $type: 'ModuleCtrl' },
      args: listOf(any(), emptyList),
      rootDim: { $type: 'RootDimCfg' },
      provideContext: flag({ $default: false }),
      reload: flag({ $default: false }),
      reloadByPassCache: flag({ $default: false }),
    }),
    LoadTemplateCfg: { $type: 'BaseLoadTemplateCfg', $properties: { div: { $type: 'Div', ...mandatory } } },
    InitTemplateCfg: {
      $type: 'BaseLoadTemplateCfg',
      $properties: {
        originalId: text(),
        div: { $type: 'Div' },
        tplDiv: { $type: 'Div' },
        macro: { $type: 'MacroCfg' },
        toDispose: listOf(reference(mandatory)),
        baseTabIndex: integer({ $default: 0 }),
        isRootTemplate: flag({ $default: false }),
        context: reference(),
      },
    },
    InitCSSTemplateCfg: objectOf(
      {
        classpath: classpath(mandatory),
        isWidget: flag({ $default: false }),
        widgetName: text({ $default: '' }),
        isTemplate: flag({ $default: false }),
      },
      mandatory,
    ),
    InitTxtTemplateCfg: objectOf({ classpath: classpath(mandatory), data: reference() }, mandatory),
    Div: any({ $description: 'An element, or its id.', $contentTypes: [reference(), text()], ...mandatory }),
    ModuleCtrl: any({
      $description: 'A module controller, or the description of one to create.',
      $contentTypes: [reference(mandatory), { $type: 'InitModuleCtrl' }],
    }),
    InitModuleCtrl: objectOf(
      {
        classpath: classpath(mandatory),
        autoDispose: flag({
          $default: true,
          $description: 'Whether the controller is disposed of together with its template.',
        }),
        constructorArgs: reference(),
        initArgs: reference(),
      },
      mandatory,
    ),
    SubModuleDefinition: objectOf(
      {
        refpath: text({ $regExp: /./, ...mandatory }),
        arrayIndex: integer(),
        classpath: classpath(mandatory),
        initArgs: reference(),
      },
      mandatory,
    ),
    PrintOptions: {
      $type: 'json:Enum',
      $enumValues: ['hidden', 'visible', 'adaptX', 'adaptY', 'adaptXY'],
      $default: 'visible',
    },
    TemplateSizeCfg: any({ $contentTypes: [integer(), { $type: 'RelativeTemplateSizeCfg' }] }),
    RelativeTemplateSizeCfg: objectOf({
      min: integer(mandatory),
      incrementFactor: { $type: 'json:Float', $default: 1 },
      max: integer({ $default: null }),
    }),
    ContainerSizeCfg: objectOf(
      { min: integer(), max: integer(), value: integer(), scrollbar: flag() },
      { $default: {} },
    ),
    RootDimCfg: objectOf({ width: { $type: 'ContainerSizeCfg' }, height: { $type: 'ContainerSizeCfg' } }, mandatory),

    MacroCfg: any({
      $description: 'The name of a macro, or a record with its arguments and scope.',
      $contentTypes: [text(), objectOf({ name: text(), args: listOf(any(), emptyList), scope: reference() })],
    }),
    SectionCfg: objectOf(
      {
        id: text(),
        type: text({ $default: 'span' }),
        bindRefreshTo: listOf({ $type: 'BindingConfiguration' }, emptyList),
        bindProcessingTo: {
          $type: 'BindingConfiguration',
          $default: createDefaultProcessingBinding(),
        },
        keyMap: listOf({ $type: 'KeyMapCfg' }),
        tableNav: { $type: 'TableNavConfiguration' },
        processingLabel: text({ $default: '' }),
        macro: { $type: 'MacroCfg' },
        cssClass: text(),
        attributes: { $type: 'HtmlAttribute' },
        on: objectOf({}, { $restricted: false, $default: {} }),
        // Sections add the property `recursive` to this binding. Allow it here, since the same record may be validated
        // again at the next rendering.
        bind: objectOf({ attributes: { $type: 'common:BindingRef', $properties: { recursive: flag() } } }),
      },
      { $fastNorm: applySectionDefaults },
    ),
    RepeaterCfg: {
      $type: 'SectionCfg',
      $properties: {
        content: reference(),
        contentPath: text(),
        loopType: {
          $type: 'json:Enum',
          $enumValues: ['array', 'pagedView', 'sortedView', 'filteredView', 'view', 'map'],
        },
        childSections: objectOf({ id: any(mandatory), macro: any(mandatory) }, { $restricted: false }),
      },
      ...mandatory,
    },
    BindingConfiguration: objectOf({
      inside: reference(mandatory),
      to: {
        $type: 'json:JsonProperty',
        $description: 'The bound property. If it is missing, all properties are bound.',
        $default: null,
      },
      recursive: flag({ $default: true }),
    }),
    TableNavConfiguration: any(),
    RefreshCfg: objectOf(
      { macro: { $type: 'MacroCfg' }, section: text(), filterSection: text(), outputSection: text() },
      { $default: {} },
    ),
    GetRefreshedSectionCfg: {
      $type: 'RefreshCfg',
      $properties: { writerCallback: { $type: 'coreBeans:Callback' } },
    },
    InsertAdjacentSectionsCfg: objectOf(
      {
        sections: listOf(any({ $contentTypes: [text(), { $type: 'SectionCfg' }], ...mandatory }), mandatory),
        refSection: objectOf(
          {
            object: reference({ $classpath: 'vanto.templates.Section', ...mandatory }),
            domElt: reference(mandatory),
          },
          mandatory,
        ),
        position: {
          $type: 'json:Enum',
          $enumValues: ['beforeBegin', 'afterBegin', 'beforeEnd', 'afterEnd'],
          ...mandatory,
        },
      },
      mandatory,
    ),
    KeyMapCfg: objectOf({
      key: any({
        $description: 'A key code, or a name such as "F4".',
        $contentTypes: [integer(), text()],
        ...mandatory,
      }),
      ctrl: flag(),
      shift: flag(),
      alt: flag(),
      callback: any({ $contentTypes: [fn(), { $type: 'coreBeans:Callback' }], ...mandatory }),
      event: { $type: 'json:Enum', $enumValues: ['keyup', 'keydown'] },
    }),
    GlobalKeyMapCfg: { $type: 'KeyMapCfg', $properties: { modal: flag({ $default: false }) } },
    HtmlAttribute: objectOf(
      {},
      {
        $restricted: false,
        $description: 'HTML attributes by name. Invalid ones are omitted when the markup is written.',
      },
    ),

    BaseTemplateCfg: objectOf({
      $classpath: classpath(mandatory),
      $dependencies: listOf(classpath(), emptyList),
      $hasScript: flag({ $default: false }),
      $extends: classpath(),
      $texts: mapOf(classpath(mandatory)),
    }),
    TemplateCfg: {
      $type: 'BaseTemplateCfg',
      $properties: {
        $width: { $type: 'ContainerSizeCfg', $default: null },
        $height: { $type: 'ContainerSizeCfg', $default: null },
        $wlibs: mapOf(classpath(mandatory), { $default: {} }),
        $res: mapOf(any()),
        $templates: listOf(classpath()),
        $css: listOf(classpath()),
        $macrolibs: mapOf(classpath(mandatory)),
      },
      ...mandatory,
    },
    LibraryCfg: {
      $type: 'BaseTemplateCfg',
      $properties: {
        $wlibs: mapOf(classpath(mandatory), { $default: {} }),
        $templates: listOf(classpath(), emptyList),
        $macrolibs: mapOf(classpath(mandatory)),
        $res: mapOf(classpath()),
      },
      ...mandatory,
    },
    CSSTemplateCfg: {
      $type: 'BaseTemplateCfg',
      $properties: { $csslibs: mapOf(classpath(mandatory)), $prefix: flag() },
    },
    CSSLibraryCfg: {
      $type: 'BaseTemplateCfg',
      $properties: { $csslibs: mapOf(classpath()), $res: mapOf(classpath()) },
      ...mandatory,
    },
    TextTemplateCfg: { $type: 'BaseTemplateCfg', $properties: { $res: mapOf(classpath()) }, ...mandatory },
    TplScriptDefinitionCfg: objectOf({
      $classpath: classpath(mandatory),
      $dependencies: listOf(classpath(), emptyList),
      $resources: mapOf(any({ $contentTypes: [{ $type: 'json:Object' }, text()] })),
      $texts: mapOf(classpath(mandatory)),
      $statics: mapOf(any()),
      $prototype: any({ $contentTypes: [mapOf(any()), fn()] }),
      $constructor: fn(),
      $destructor: fn(),
    }),
  },
});
