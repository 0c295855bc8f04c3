import type { PreparedBean } from '../core/PreparedBean';
import type { SkinClass, SkinClasses, SkinObject, SkinState } from './SkinRecords';

type Inherit = (target: object, ...parents: (object | undefined)[]) => void;

const beans = 'vanto.widgets.VantoSkinBeans.';
const normalizedKey = `${Vanto.FRAMEWORK_PREFIX}skinNormalized`;

const getBean = (name: string): PreparedBean | null => vanto.core.JsonValidator.getBean(beans + name);
const isNormalized = (part: object | null | undefined): boolean => !!part && normalizedKey in part;
const markAsNormalized = <T extends object>(part: T): T => Object.assign(part, { [normalizedKey]: true });
const indent = (report: string): string => report.replaceAll('\n', '\n ');

/** In debug mode, checks a part of the skin and returns a description of its errors. Returns null if there are none. */
function getErrorReport(skinPart: unknown, beanName: string): string | null {
  try {
    vanto.core.JsonValidator.check(skinPart, beans + beanName, true);
    return null;
  } catch (error) {
    return indent((error as Error).message);
  }
}

/**
 * Compiles a function that fills in the missing properties of a record. Each value comes from the first parent that has
 * the property, or else from the default in the bean (schema).
 */
function compileInheritance(beanDef: PreparedBean, parentCount: number, excludedProperties: string[] = []): Inherit {
  const parentVars = Array.from({ length: parentCount }, (_, index) => `parent${index}`);
  const writer = new vanto.utils.FunctionWriter(['target', ...parentVars]);
  const excludes = Object.fromEntries(excludedProperties.map((name) => [name, true]));
  const request = { writer, beanDef, varToNormalize: 'target', parentVars, excludes };
  vanto.utils.InheritanceNormalization.writeInheritanceNormalization(request);
  const inherit = writer.createFunction() as Inherit;
  writer.$dispose();
  return inherit;
}

interface WidgetNormalizer {
  inherit: Inherit;
  hasFrame: boolean;
  /**
   * `states` contains the names of all states except "normal", or is null if the widget has no states. `inheritState`
   * fills in the missing properties of a state, including the state "normal".
   */
  states: string[] | null;
  inheritState: Inherit;
}

interface FrameNormalizer {
  type: string;
  inherit: Inherit;
  inheritState: Inherit;
  /** The names of the frame properties that a state can also define directly, instead of in its `frame` record. */
  framePropertyNames: string[];
}

function buildWidgetNormalizer(widget: string): WidgetNormalizer {
  const bean = getBean(`${widget}Cfg`) as PreparedBean;
  const { states, frame } = bean.$properties ?? {};
  return {
    inherit: compileInheritance(bean, 1, ['states', 'frame']),
    hasFrame: !!frame,
    states: states ? Object.keys(states.$properties ?? {}).filter((name) => name !== 'normal') : null,
    inheritState: states ? compileInheritance(states.$properties?.normal as PreparedBean, 3, ['frame']) : Vanto.empty,
  };
}

function buildFrameNormalizer(type: string): FrameNormalizer | null {
  const bean = getBean(`${type}FrameCfg`);
  const stateBean = getBean(`${type}FrameStateCfg`);
  if (!bean || !stateBean) return null;
  return {
    type,
    inherit: compileInheritance(bean, 3),
    inheritState: compileInheritance(stateBean, 7),
    framePropertyNames: Object.keys(stateBean.$properties ?? {}),
  };
}

/**
 * Completes a skin, which defines the appearance of widgets, with inherited and default values. Changes the skin in
 * place, and marks each completed part so that it isn't processed again.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.widgets.VantoSkinNormalization',
  $singleton: true,
  $dependencies: [
    'vanto.core.JsonValidator',
    'vanto.utils.FunctionWriter',
    'vanto.utils.InheritanceNormalization',
    'vanto.widgets.VantoSkinBeans',
  ],
  $statics: {
    MISSING_STD_SKINCLASS:
      'There is no skin configuration for skin class std of widget %1. The widget will probably not be displayed correctly.',
    INVALID_FRAME_TYPE: 'Frame type %3 is not valid in widget %1, skin class %2.',
    INVALID_SKINNABLE_CLASS: 'Skinnable class %1 is not valid',
    FRAME_NORMALIZATION_ERROR: 'Error while normalizing the frame part of widget %1, skin class %2:\n %3',
    FRAME_STATE_NORMALIZATION_ERROR:
      'Error while normalizing the frame part of widget %1, skin class %2, state %3:\n %4',
    WIDGET_NORMALIZATION_ERROR: 'Error while normalizing widget %1:\n %2',
    GENERAL_NORMALIZATION_ERROR: 'Error while normalizing general skin properties:\n %1',
  },
  $fields: {} as {
    _widgetNormalizers: Map<string, WidgetNormalizer>;
    _frameNormalizers: Map<string, FrameNormalizer | null>;
  },
  $constructor: function (): void {
    this.$JsObject.constructor.call(this);
    this._widgetNormalizers = new Map();
    this._frameNormalizers = new Map();
  },
  $prototype: {
    skinnableClasses: new Set(
      (
        'Button Calendar List Link Gauge RadioButton CheckBox DatePicker SelectBox Textarea ErrorList Fieldset ' +
        'MultiSelect Select SortIndicator Splitter Icon Div Dialog TextInput AutoComplete TabPanel Tab MultiAutoComplete'
      ).split(' '),
    ),

    /**
     * The names of the frame types. The property `sprType` of a skin class refers to a frame type by its index in this
     * list.
     */
    _frameTypes: ['', '', '', 'Table', 'FixedHeight', 'SimpleHTML', 'Simple'],

    /** Fills in the missing values of a whole skin. Returns undefined if this has been done before. */
    normalizeSkin(skin: SkinObject): SkinObject | undefined {
      if (isNormalized(skin)) return undefined;
      for (const key of Object.keys(skin)) {
        if (key === 'general' || key === 'widgets' || vanto.utils.Json.isMetadata(key)) continue;
        skin[key] = this.normalizeWidget(key, skin[key] as SkinClasses);
      }
      skin.general = this.normalizeGeneral(skin.general, 'PageGeneralCfg');
      if (skin.widgets) skin.widgets = this.normalizeGeneral(skin.widgets, 'WidgetGeneralCfg');
      return markAsNormalized(skin);
    },

    normalizeGeneral<T extends object>(general: T | null | undefined, beanName: string): T {
      if (general && isNormalized(general)) return general;
      const json = general ?? ({} as T);
      try {
        vanto.core.JsonValidator.normalize({ json, beanName: beans + beanName }, true);
      } catch (error) {
        this.$logWarn(this.GENERAL_NORMALIZATION_ERROR, [indent((error as Error).message)]);
      }
      return markAsNormalized(json);
    },

    /** Fills in the missing values of all skin classes of a widget. Returns null if the widget is unknown. */
    normalizeWidget(widget: string, configuredClasses?: SkinClasses | null): SkinClasses | null {
      if (!this.skinnableClasses.has(widget)) {
        this.$logError(this.INVALID_SKINNABLE_CLASS, [widget]);
        return null;
      }
      const skinClasses = configuredClasses ?? {};
      if (isNormalized(skinClasses)) return skinClasses;
      if (!skinClasses.std) {
        this.$logWarn(this.MISSING_STD_SKINCLASS, [widget]);
        skinClasses.std = {};
      }
      const { std } = skinClasses;
      const names = Object.keys(skinClasses).filter((name) => name !== 'std' && !vanto.utils.Json.isMetadata(name));
      const errorReports: string[] = [];
      // The other skin classes must only inherit the values that the skin itself defines for "std". So fill in the
      // default values of "std" last.
      for (const name of [...names, 'std']) {
        this._normalizeSkinClass(widget, name, skinClasses[name], name === 'std' ? {} : std);
        const errorReport = getErrorReport(skinClasses[name], `${widget}Cfg`);
        if (errorReport) errorReports.push(`In skin class ${name}:\n ${errorReport}`);
      }
      if (errorReports.length > 0)
        this.$logWarn(this.WIDGET_NORMALIZATION_ERROR, [widget, indent(errorReports.join('\n'))]);
      return markAsNormalized(skinClasses);
    },

    _normalizeSkinClass(widget: string, name: string, skinClass: SkinClass, stdSkinClass: SkinClass): void {
      let normalizer = this._widgetNormalizers.get(widget);
      if (!normalizer) {
        normalizer = buildWidgetNormalizer(widget);
        this._widgetNormalizers.set(widget, normalizer);
      }
      const { inherit, hasFrame, states, inheritState } = normalizer;
      // The skin classes of `Icon` are sets of icons. Each set has its own image, so it doesn't inherit from "std".
      inherit(skinClass, widget === 'Icon' ? {} : stdSkinClass);
      const frame = hasFrame ? this._normalizeFrame(widget, name, skinClass, stdSkinClass) : null;
      if (!states) return;

      skinClass.states ??= {};
      const classStates = skinClass.states;
      const stdStates = stdSkinClass.states ?? {};
      const completeState = (state: string, normal?: SkinState, stdNormal?: SkinState): void => {
        classStates[state] ??= {};
        inheritState(classStates[state], stdStates[state], normal, stdNormal);
        if (frame) this._normalizeFrameState(frame, classStates[state], [stdStates[state], normal, stdNormal]);
        const errorReport = frame && getErrorReport(classStates[state].frame, `${frame.type}FrameStateCfg`);
        if (errorReport) this.$logWarn(this.FRAME_STATE_NORMALIZATION_ERROR, [widget, name, state, errorReport]);
      };
      for (const state of states) completeState(state, classStates.normal, stdStates.normal);
      completeState('normal');
    },

    /**
     * Determines the frame type of a skin class, and fills in the missing values of its frame. Returns the normalizer
     * of this frame type, which is also needed for the frames of the states.
     */
    _normalizeFrame(widget: string, name: string, skinClass: SkinClass, stdSkinClass: SkinClass): FrameNormalizer {
      const getFrameType = ({ frame, sprType }: SkinClass): string | number | undefined =>
        (frame?.frameType || frame?.sprType) ?? sprType;
      const configuredType = skinClass.simpleHTML
        ? 'SimpleHTML'
        : (getFrameType(skinClass) ?? getFrameType(stdSkinClass) ?? 'Simple');
      let type = typeof configuredType === 'number' ? this._frameTypes[configuredType] : configuredType;
      let normalizer = this._getFrameNormalizer(type);
      if (!normalizer) {
        this.$logError(this.INVALID_FRAME_TYPE, [widget, name, type || configuredType]);
        type = 'Simple';
        normalizer = this._getFrameNormalizer(type) as FrameNormalizer;
      }
      skinClass.frame ??= {};
      skinClass.frame.frameType = type;
      normalizer.inherit(skinClass.frame, skinClass, stdSkinClass.frame, stdSkinClass);
      delete skinClass.sprType;
      delete skinClass.frameType;
      const errorReport = getErrorReport(skinClass.frame, `${type}FrameCfg`);
      if (errorReport) this.$logWarn(this.FRAME_NORMALIZATION_ERROR, [widget, name, errorReport]);
      return normalizer;
    },

    _getFrameNormalizer(type: string): FrameNormalizer | null {
      if (!this._frameNormalizers.has(type)) this._frameNormalizers.set(type, buildFrameNormalizer(type));
      return this._frameNormalizers.get(type) ?? null;
    },

    /**
     * Fills in the missing values of a state's frame. Frame properties that the state defines directly are moved into
     * its `frame` record.
     */
    _normalizeFrameState(
      { inheritState, framePropertyNames }: FrameNormalizer,
      state: SkinState,
      parents: (SkinState | undefined)[],
    ): void {
      state.frame ??= {};
      inheritState(state.frame, state, ...parents.flatMap((parent) => [parent?.frame, parent]));
      for (const name of framePropertyNames) delete state[name];
    },
  },
});
