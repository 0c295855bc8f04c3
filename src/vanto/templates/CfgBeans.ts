import type { Bean } from '#types/definitions';
import { listOf, mapOf } from '../core/containerBeans';
import type { PreparedBean } from '../core/PreparedBean';
import type { Binding } from './Binding';
import type { SectionConfiguration } from './SectionConfiguration';

// A bean describes a type of value for the validator. The validator modifies beans in place, so these functions create
// a new one for each use.
const beanOf =
  ($type: string) =>
  (rest: Partial<Bean> = {}): Bean => ({ $type, ...rest });
const text = beanOf('json:String');
const flag = beanOf('json:Boolean');
const whole = beanOf('json:Integer');
const reference = beanOf('json:ObjectRef');
const any = beanOf('json:MultiTypes');
const classpath = beanOf('json:PackageName');
const fn = beanOf('json:FunctionRef');
const record = ($properties: Record<string, Bean>, rest: Partial<PreparedBean> = {}): Bean => ({
  $type: 'json:Object',
  $properties,
  ...rest,
});
const mandatory = { $mandatory: true };
const emptyList = { $default: [] };

const idle = (): Binding => ({ inside: {}, to: 'processing', recursive: false });

function completeBinding(binding: Binding): void {
  binding.to ??= null;
  binding.recursive ??= true;
}

/**
 * Fills in the default values of a section's configuration. This is faster than the function that the validator would
 * create from the bean, which matters for tables with thousands of sections.
 */
function completeSection(value: unknown): unknown {
  const cfg = value as SectionConfiguration | null | undefined;
  if (!cfg) return null;
  cfg.type ??= 'span';
  cfg.processingLabel ??= '';
  cfg.on ??= {};
  cfg.bindRefreshTo ??= [];
  for (const binding of cfg.bindRefreshTo) completeBinding(binding);
  if (cfg.bindProcessingTo) completeBinding(cfg.bindProcessingTo);
  else cfg.bindProcessingTo = idle();
  return cfg;
}

export default Vanto.beanDefinitions({
  $package: 'vanto.templates.CfgBeans',
  $description: 'Configuration records of the template engine and its compiler.',
  $namespaces: {
    json: 'vanto.core.JsonTypes',
    coreBeans: 'vanto.core.CfgBeans',
    common: 'vanto.widgetLibs.CommonBeans',
  },
  $beans: {
    BaseLoadTemplateCfg: record({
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
        baseTabIndex: whole({ $default: 0 }),
        isRootTemplate: flag({ $default: false }),
        context: reference(),
      },
    },
    InitCSSTemplateCfg: record(
      {
        classpath: classpath(mandatory),
        isWidget: flag({ $default: false }),
        widgetName: text({ $default: '' }),
        isTemplate: flag({ $default: false }),
      },
      mandatory,
    ),
    InitTxtTemplateCfg: record({ classpath: classpath(mandatory), data: reference() }, mandatory),
    Div: any({ $description: 'An element, or its id.', $contentTypes: [reference(), text()], ...mandatory }),
    ModuleCtrl: any({
      $description: 'A module controller, or what to create one from.',
      $contentTypes: [reference(mandatory), { $type: 'InitModuleCtrl' }],
    }),
    InitModuleCtrl: record(
      {
        classpath: classpath(mandatory),
        autoDispose: flag({ $default: true, $description: 'Whether the controller goes with its template.' }),
        constructorArgs: reference(),
        initArgs: reference(),
      },
      mandatory,
    ),
    SubModuleDefinition: record(
      {
        refpath: text({ $regExp: /./, ...mandatory }),
        arrayIndex: whole(),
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
    TemplateSizeCfg: any({ $contentTypes: [whole(), { $type: 'RelativeTemplateSizeCfg' }] }),
    RelativeTemplateSizeCfg: record({
      min: whole(mandatory),
      incrementFactor: { $type: 'json:Float', $default: 1 },
      max: whole({ $default: null }),
    }),
    ContainerSizeCfg: record({ min: whole(), max: whole(), value: whole(), scrollbar: flag() }, { $default: {} }),
    RootDimCfg: record({ width: { $type: 'ContainerSizeCfg' }, height: { $type: 'ContainerSizeCfg' } }, mandatory),

    MacroCfg: any({
      $description: 'The name of a macro, or a record with its arguments and scope.',
      $contentTypes: [text(), record({ name: text(), args: listOf(any(), emptyList), scope: reference() })],
    }),
    SectionCfg: record(
      {
        id: text(),
        type: text({ $default: 'span' }),
        bindRefreshTo: listOf({ $type: 'BindingConfiguration' }, emptyList),
        bindProcessingTo: {
          $type: 'BindingConfiguration',
          $default: idle(),
        },
        keyMap: listOf({ $type: 'KeyMapCfg' }),
        tableNav: { $type: 'TableNavConfiguration' },
        processingLabel: text({ $default: '' }),
        macro: { $type: 'MacroCfg' },
        cssClass: text(),
        attributes: { $type: 'HtmlAttribute' },
        on: record({}, { $restricted: false, $default: {} }),
        // Sections add the property `recursive` to this binding. Allow it here, since the same record may be validated
        // again at the next rendering.
        bind: record({ attributes: { $type: 'common:BindingRef', $properties: { recursive: flag() } } }),
      },
      { $fastNorm: completeSection },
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
        childSections: record({ id: any(mandatory), macro: any(mandatory) }, { $restricted: false }),
      },
      ...mandatory,
    },
    BindingConfiguration: record({
      inside: reference(mandatory),
      to: { $type: 'json:JsonProperty', $description: 'Every key when it is missing.', $default: null },
      recursive: flag({ $default: true }),
    }),
    TableNavConfiguration: any(),
    RefreshCfg: record(
      { macro: { $type: 'MacroCfg' }, section: text(), filterSection: text(), outputSection: text() },
      { $default: {} },
    ),
    GetRefreshedSectionCfg: {
      $type: 'RefreshCfg',
      $properties: { writerCallback: { $type: 'coreBeans:Callback' } },
    },
    InsertAdjacentSectionsCfg: record(
      {
        sections: listOf(any({ $contentTypes: [text(), { $type: 'SectionCfg' }], ...mandatory }), mandatory),
        refSection: record(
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
    KeyMapCfg: record({
      key: any({ $description: 'A key code, or a name such as "F4".', $contentTypes: [whole(), text()], ...mandatory }),
      ctrl: flag(),
      shift: flag(),
      alt: flag(),
      callback: any({ $contentTypes: [fn(), { $type: 'coreBeans:Callback' }], ...mandatory }),
      event: { $type: 'json:Enum', $enumValues: ['keyup', 'keydown'] },
    }),
    GlobalKeyMapCfg: { $type: 'KeyMapCfg', $properties: { modal: flag({ $default: false }) } },
    HtmlAttribute: record(
      {},
      { $restricted: false, $description: 'Checked by the writer, which leaves out a wrong one.' },
    ),

    BaseTemplateCfg: record({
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
    TplScriptDefinitionCfg: record({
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
