import type { BaseType } from './BaseType';
import type { BeanError } from './BeanError';
import type { BeanPackageRecord } from './BeanPackageRecord';
import type { PreparedBean } from './PreparedBean';
import type { ValidationRequest } from './ValidationRequest';
import type { ValueCheck } from './ValueCheck';

const noErrors: BeanError[] = [];

/**
 * An error found by the validator. Its `toString` returns the message text, so the error can be a parameter of another
 * message.
 */
class Violation implements BeanError {
  message?: string;
  constructor(
    readonly msgId: string,
    readonly msgArgs: unknown[],
  ) {}
  toString(): string {
    return vanto.utils.String.substitute(this.msgId, this.msgArgs);
  }
}

/**
 * Loads packages of beans, which are schemas for JSON data. Checks data against its bean, and fills in default values.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.JsonValidator',
  $singleton: true,
  $dependencies: ['vanto.utils.Json', 'vanto.utils.Type'],
  $statics: {
    _BASE_TYPES_PACKAGE: 'vanto.core.JsonTypes',
    _BEANS_SCHEMA_PACKAGE: 'vanto.core.BaseTypes',

    _MD_TYPENAME: `${Vanto.FRAMEWORK_PREFIX}typeName` as 'vanto:typeName',
    _MD_BASETYPE: `${Vanto.FRAMEWORK_PREFIX}baseType` as 'vanto:baseType',
    _MD_PARENTDEF: `${Vanto.FRAMEWORK_PREFIX}parentType` as 'vanto:parentType',
    _MD_BUILTIN: `${Vanto.FRAMEWORK_PREFIX}builtIn` as 'vanto:builtIn',
    _MD_ENUMVALUESMAP: `${Vanto.FRAMEWORK_PREFIX}enumValuesMap` as 'vanto:enumValuesMap',

    INVALID_TYPE_NAME: 'Invalid or missing $type in %1: %2',
    INVALID_TYPE_REF: 'Type %1, found in %2, is not defined in package %3',
    UNDEFINED_PREFIX: 'Prefix %1, found in %2, is not defined',
    MISSING_BEANSPACKAGE: 'Beans package %1, referenced in %2, was not found',
    RECURSIVE_BEAN: 'Recursive bean definition in %1',
    BOTH_MANDATORY_DEFAULT: '$mandatory=true and $default should not be specified at the same time in %1',
    INHERITANCE_EXPECTED: 'Type %1 should inherit from %2',
    MISSING_CONTENTTYPE: 'Missing $contentType in the %1 definition in %2',
    ENUM_DUPLICATED_VALUE: "Duplicated value '%1' in enum definition %2",
    ENUM_INVALID_INHERITANCE: "Value '%1', from %2, is not present in parent enum definition %3",
    INVALID_DEFAULTVALUE: 'Default value %1 in %2 is invalid: %3',
    BEANCHECK_FAILED: 'Checking bean definition %1 with beans schema failed: %2',
    MISSING_ENUMVALUES: '$enumValues must be defined and non-empty in the Enum definition in %1',
    INVALID_NAME: 'Invalid name for a bean: %1 in %2',
    NUMBER_INVALID_INHERITANCE: 'Invalid inheritance: %1 in %2 should respect its parent range',
    NUMBER_INVALID_RANGE: 'Invalid range in %1: %2-%3',
    BEAN_NOT_FOUND: 'Bean %1 was not found',
    INVALID_CONFIGURATION: '%1 configuration is not valid.',

    INVALID_TYPE_VALUE: "Invalid type: expected type %1 (from %2), found incorrect value '%3' in %4",
    INVALID_MULTITYPES_VALUE: 'The value found in %1 is not valid for all the types defined in %2: %3',
    ENUM_UNKNOWN_VALUE: "Value '%1' in %2 is not in the enum definition %3",
    UNDEFINED_PROPERTY: "Property '%1', used in %2, is not defined in %3",
    MISSING_MANDATORY: 'Missing mandatory attribute in %1 for definition %2',
    REGEXP_FAILED: "Value '%1' in %2 does not comply with RegExp %3 in %4",
    NUMBER_RANGE: "Number '%1' in %2 is not in the accepted range (%3=%4)",
    NOT_OF_SPECIFIED_CLASSPATH:
      "Invalid class instance: expected instance of class %1 (from %2), found incorrect value '%3' in %4",
  },
  $fields: {} as {
    _options: {
      /** Whether missing values are replaced by their defaults. */
      addDefaults: boolean;
      /** Whether values are checked. If false, only defaults are filled in. */
      checkEnabled: boolean;
      checkDefaults: boolean;
      checkMultiTypes: boolean;
      checkInheritance: boolean;
      /** Whether beans (schemas) are themselves checked when they are loaded. */
      checkBeans: boolean;
    };
    _errors: BeanError[];
    _currentBeanName: string;
    _typeBeingComputed: BaseType;
    _typeError: BaseType;
    _typeRefError: PreparedBean;
    __loadedBeans: Map<string, BeanPackageRecord>;
    __processedBeans: Map<string, PreparedBean>;
    __baseTypes: Map<string, BaseType>;
  },
  $constructor: function () {
    this.$JsObject.constructor.call(this);
    this._options = {
      addDefaults: true,
      checkEnabled: Vanto.debug,
      checkDefaults: true,
      checkMultiTypes: false,
      checkInheritance: true,
      checkBeans: true,
    };
    this._errors = [];
    this._currentBeanName = 'JSON root';
    this._typeBeingComputed = { typeName: 'typeBeingComputed' };
    this._typeError = { typeName: 'typeError' };
    this._typeRefError = { [this._MD_BUILTIN]: true, [this._MD_BASETYPE]: this._typeError };
    this.__loadedBeans = new Map();
    this.__processedBeans = new Map();
    this.__baseTypes = new Map();
  },
  $destructor: function () {
    this.__loadedBeans.clear();
    this.__processedBeans.clear();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /**
     * Declares a package of beans (schemas). They can be used once all packages that they refer to have been loaded.
     */
    beanDefinitions(beanPackage: BeanPackageRecord): void {
      const name = beanPackage.$package;
      Vanto.$classes.push({ $classpath: name });
      const dependencies = [...(beanPackage.$dependencies ?? []), ...Object.values(beanPackage.$namespaces ?? {})];
      const schema = this._BEANS_SCHEMA_PACKAGE;
      if (this._options.checkBeans && name !== schema && name !== this._BASE_TYPES_PACKAGE) {
        if (!this.__loadedBeans.has(schema)) dependencies.unshift(schema);
      }
      const load = { fn: this.__loadBeans, scope: this, args: beanPackage, resIndex: -1 };
      if (vanto.core.ClassMgr.loadClassDependencies(name, { JS: dependencies }, load)) this.__loadBeans(beanPackage);
    },

    /**
     * Fills in missing values in `request.json` with the defaults of its bean (schema). In debug mode, also checks the
     * data. Errors are logged or, with `raiseErrors`, thrown.
     */
    normalize(request: ValidationRequest, raiseErrors?: boolean): boolean {
      this._options.addDefaults = true;
      return this.__logAllErrors(this._processJsonValidation(request, this.getBean(request.beanName)), raiseErrors);
    },

    /** In debug mode, checks a value without changing it. */
    check(json: unknown, beanName: string, raiseErrors?: boolean): boolean {
      if (!this._options.checkEnabled) return true;
      this._options.addDefaults = false;
      return this.__logAllErrors(this._processJsonValidation({ json, beanName }, this.getBean(beanName)), raiseErrors);
    },

    /**
     * Fills in the defaults in a configuration. If the configuration is invalid, logs all errors in a single message.
     */
    validateCfg(beanName: string, json: unknown, message?: { msg: string; params?: unknown[] }): boolean {
      try {
        return this.normalize({ json, beanName }, true);
      } catch (error) {
        for (const violation of (error as { errors: BeanError[] }).errors) violation.message = String(violation);
        this.$logError(message?.msg ?? this.INVALID_CONFIGURATION, message ? message.params : [beanName], error);
        return false;
      }
    },

    getBean(beanName: string): PreparedBean | null {
      return this.__processedBeans.get(beanName) ?? null;
    },

    _addBaseType(baseType: BaseType): void {
      if (!this._options.checkEnabled && !baseType.dontSkip) {
        baseType.preprocess = undefined;
        baseType.process = undefined;
      }
      this.__baseTypes.set(baseType.typeName, baseType);
    },

    _logError(msgId: string, msgArgs: unknown[]): void {
      this._errors.push(new Violation(msgId, msgArgs));
    },

    /** Records an error that makes a bean, and every bean derived from it, unusable. */
    _rejectBean(bean: PreparedBean, msgId: string, msgArgs: unknown[]): BaseType {
      this._logError(msgId, msgArgs);
      bean[this._MD_BASETYPE] = this._typeError;
      return this._typeError;
    },

    /**
     * Runs an operation and returns the errors that it logs. They aren't added to the errors of an enclosing operation.
     */
    _collectErrors(operation: () => void): BeanError[] {
      const outerErrors = this._errors;
      const errors: BeanError[] = [];
      this._errors = errors;
      operation();
      this._errors = outerErrors;
      return errors;
    },

    __logAllErrors(errors: BeanError[], raise?: boolean): boolean {
      if (errors.length === 0) return true;
      if (raise) throw Object.assign(new Error(errors.join('\n')), { errors });
      for (const { msgId, msgArgs } of errors) this.$logError(msgId, msgArgs);
      return false;
    },

    __loadBeans(beanPackage: BeanPackageRecord): void {
      const name = beanPackage.$package;
      const schema = this._options.checkBeans && this.getBean(`${this._BEANS_SCHEMA_PACKAGE}.Package`);
      this._options.addDefaults = true;
      let loaded = false;
      try {
        loaded =
          (!schema ||
            this.__logAllErrors(this._processJsonValidation({ json: beanPackage, beanName: name }, schema))) &&
          this.__logAllErrors(this._collectErrors(() => this.__preprocessBP(beanPackage)));
      } catch (error) {
        // If checks are disabled, a malformed package is not detected earlier and can cause an exception here.
        this.$logError(vanto.core.ClassLoader.CLASS_LOAD_FAILURE, [name], error);
      }
      if (loaded) {
        this.__loadedBeans.set(name, beanPackage);
        vanto.core.ClassMgr.notifyClassLoad(name);
      } else {
        vanto.core.ClassMgr.notifyClassLoadError(name);
      }
    },

    __preprocessBP(beanPackage: BeanPackageRecord): void {
      for (const [name, bean] of Object.entries(beanPackage.$beans)) {
        if (name.includes(':')) continue;
        if (!Vanto.checkJsVarName(name)) this._logError(this.INVALID_NAME, [name, beanPackage.$package]);
        this._preprocessBean(bean, `${beanPackage.$package}.${name}`, beanPackage);
      }
    },

    /** Prepares a bean for use: adds what it inherits, and functions that fill in defaults. Returns its base type. */
    _preprocessBean(bean: PreparedBean, name: string, beanPackage: BeanPackageRecord): BaseType {
      this._currentBeanName = name;
      const existingBaseType = bean[this._MD_BASETYPE];
      if (existingBaseType) return existingBaseType;
      bean[this._MD_TYPENAME] = name;
      bean[this._MD_BASETYPE] = this._typeBeingComputed;
      if (!bean.$type || !vanto.utils.Type.isString(bean.$type)) {
        return this._rejectBean(bean, this.INVALID_TYPE_NAME, [name, bean.$type]);
      }

      const parent = this.__getTypeRef(bean.$type, beanPackage);
      bean[this._MD_PARENTDEF] = parent;
      const baseType = this._preprocessBean(parent, parent[this._MD_TYPENAME] as string, beanPackage);
      this._currentBeanName = name;
      if (baseType === this._typeBeingComputed) {
        if (beanPackage.$package !== this._BASE_TYPES_PACKAGE) {
          return this._rejectBean(bean, this.RECURSIVE_BEAN, [name]);
        }
        const builtIn = this.__baseTypes.get(bean.$type) as BaseType;
        bean[this._MD_BUILTIN] = true;
        bean[this._MD_BASETYPE] = builtIn;
        return builtIn;
      }
      bean[this._MD_BASETYPE] = baseType;
      if (baseType === this._typeError) return baseType;
      if (!this.__checkBean(bean, baseType)) {
        bean[this._MD_BASETYPE] = this._typeError;
        return this._typeError;
      }

      if (!parent[this._MD_BUILTIN]) bean.$description ??= parent.$description;
      if (bean.$default !== undefined) {
        bean.$mandatory ??= parent.$mandatory;
      } else {
        bean.$mandatory ??= false;
        if (!bean.$mandatory && parent.$default !== undefined) bean.$default = vanto.utils.Json.copy(parent.$default);
      }
      baseType.preprocess?.(bean, name, beanPackage);
      if (bean[this._MD_BASETYPE] === this._typeError) return this._typeError;
      bean.$fastNorm ??= baseType.makeFastNorm?.(bean);
      if (bean.$fastNorm) bean.$getDefault ??= () => this._createDefaultValue(bean);
      if (bean.$default !== undefined && !this.__prepareDefaultValue(bean, name)) return this._typeError;
      this.__processedBeans.set(name, bean);
      return baseType;
    },

    __prepareDefaultValue(bean: PreparedBean, name: string): boolean {
      const value = bean.$default;
      if (bean.$mandatory) {
        this._rejectBean(bean, this.BOTH_MANDATORY_DEFAULT, [name]);
        return false;
      }
      if (this._options.checkDefaults) {
        const errors = this._processJsonValidation({ json: value, beanName: name }, bean);
        if (errors.length > 0) {
          this._rejectBean(bean, this.INVALID_DEFAULTVALUE, [value, name, errors]);
          return false;
        }
      }
      bean.$simpleCopyType ??= !value || ['string', 'number', 'boolean'].includes(typeof value);
      bean.$strDefault ??= vanto.utils.Json.convertToJsonString(value, { reversible: true }) as string;
      return true;
    },

    /** Returns the default value of a bean, copied so that callers don't share it. Null if there is no default. */
    _createDefaultValue(bean: PreparedBean): unknown {
      if (bean.$default === undefined) return null;
      return bean.$simpleCopyType ? bean.$default : vanto.utils.Json.copy(bean.$default);
    },

    /** Returns the bean that a `$type` in the given package refers to. */
    __getTypeRef(type: string, beanPackage: BeanPackageRecord): PreparedBean {
      const [prefix, name] = type.includes(':') ? type.split(':') : ['', type];
      const packageName = prefix ? beanPackage.$namespaces?.[prefix] : beanPackage.$package;
      if (!packageName) {
        this._logError(this.UNDEFINED_PREFIX, [prefix, this._currentBeanName]);
        return this._typeRefError;
      }
      const prepared = this.getBean(`${packageName}.${name}`);
      if (prepared) return prepared;
      const source = prefix ? this.__loadedBeans.get(packageName) : beanPackage;
      if (!source) {
        this._logError(this.MISSING_BEANSPACKAGE, [packageName, this._currentBeanName]);
        return this._typeRefError;
      }
      return this.__findTypeInBP(source, name);
    },

    /**
     * Finds a bean by a path such as "TripCfg.segments.$contentType": the name of a bean, followed by names of
     * properties, or by `$contentType` for the items of a list.
     */
    __findTypeInBP(beanPackage: BeanPackageRecord, path: string): PreparedBean {
      const [first, ...steps] = path.split('.');
      let bean: PreparedBean | undefined = beanPackage.$beans[first];
      for (const step of steps) bean = step === '$contentType' ? bean?.$contentType : bean?.$properties?.[step];
      if (!bean) {
        this._logError(this.INVALID_TYPE_REF, [path, this._currentBeanName, beanPackage.$package]);
        return this._typeRefError;
      }
      bean[this._MD_TYPENAME] ??= `${beanPackage.$package}.${path}`;
      return bean;
    },

    /**
     * In debug mode, checks whether a bean is defined correctly. This isn't necessary with `checkMultiTypes`, because
     * the beans are then checked together with their package.
     */
    __checkBean(bean: PreparedBean, baseType: BaseType): boolean {
      const { checkEnabled, checkBeans, checkMultiTypes } = this._options;
      if (!checkEnabled || !checkBeans || checkMultiTypes) return true;
      if (!this.__loadedBeans.has(this._BEANS_SCHEMA_PACKAGE)) return true;
      const beanName = `${this._BEANS_SCHEMA_PACKAGE}.${baseType.typeName}`;
      const errors = this._processJsonValidation({ json: bean, beanName }, this.getBean(beanName));
      if (errors.length > 0) this._logError(this.BEANCHECK_FAILED, [this._currentBeanName, errors]);
      return errors.length === 0;
    },

    _processJsonValidation(request: ValidationRequest, bean: PreparedBean | null): BeanError[] {
      if (!bean) return [new Violation(this.BEAN_NOT_FOUND, [request.beanName])];
      if (!this._options.checkEnabled) {
        if (bean.$fastNorm) request.json = bean.$fastNorm(request.json);
        return noErrors;
      }
      return this._collectErrors(() =>
        this._checkType({ dataHolder: request, dataName: 'json', value: request.json, beanDef: bean, path: 'ROOT' }),
      );
    },

    /**
     * Checks a value against its bean (schema). A missing value is an error if the bean is mandatory. Otherwise, it is
     * replaced by its default, unless `addDefaults` is off.
     */
    _checkType(check: ValueCheck): void {
      const { value, beanDef, path } = check;
      if (value !== null && value !== undefined) {
        beanDef[this._MD_BASETYPE]?.process?.(check);
      } else if (beanDef.$mandatory) {
        this._logError(this.MISSING_MANDATORY, [path, beanDef[this._MD_TYPENAME]]);
      } else if (beanDef.$default !== undefined && this._options.addDefaults) {
        (check.dataHolder as Record<string, unknown>)[check.dataName] = this._createDefaultValue(beanDef);
      }
    },
  },
});
