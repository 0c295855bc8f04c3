/*
 * Defines how beans of the basic types are prepared and how their values are checked. The
 * validator calls `preprocess` when it prepares a bean, `process` for a value that is neither null
 * nor undefined, and `makeFastNorm` to build the function that fills in defaults while checks are
 * off. Problems are not returned but logged in the validator, where `_collectErrors` gathers them.
 * Containers pass their contents back to `_checkType`, so nested data is checked recursively.
 */
import { getDataEntries } from '../utils/json/getDataEntries';
import type { BaseType } from './BaseType';
import type { BeanPackageRecord } from './BeanPackageRecord';
import type { PreparedBean } from './PreparedBean';
import type { ValueCheck } from './ValueCheck';

type DataRecord = Record<string, unknown>;

/**
 * Read once, when the module is evaluated, so the validator singleton must exist by then.
 */
const validator = vanto.core.JsonValidator;
const { _MD_BASETYPE, _MD_BUILTIN, _MD_ENUMVALUESMAP, _MD_PARENTDEF, _MD_TYPENAME } = validator;
/**
 * Accepts an identifier with at most one colon suffix, or only digits: "vanto:typeName" and "12"
 * match, "1a" and "a:b:c" don't.
 */
const propertyNamePattern = /^([a-zA-Z_$][\w$]*(:[\w$]+)?|\d+)$/;

/**
 * Whether a bean (schema) can declare this property. Names with a colon are metadata, and a leading "_" means private.
 */
const isDeclarableName = (name: string): boolean => !name.includes(':') && !name.startsWith('_');
/**
 * The bound excludes numbers such as 1e21, which `Number.isInteger` alone would accept. 5.0 passes
 * because it is the same number as 5, but the string "5" fails.
 */
const isInteger = (value: unknown): boolean => Number.isInteger(value) && Math.abs(value as number) < 1e21;

/**
 * Only logs the error and doesn't throw, so a caller that goes on to use the value as the expected
 * type must return by itself.
 */
function reportInvalidValue({ value, beanDef, path }: ValueCheck): void {
  const { typeName } = beanDef[_MD_BASETYPE] as BaseType;
  validator._logError(validator.INVALID_TYPE_VALUE, [typeName, beanDef[_MD_TYPENAME], value, path]);
}

/** Creates a type without options such as a range. Its values only have to pass `isValid`. */
const createPlainType = (typeName: string, isValid: (value: unknown) => boolean): BaseType => ({
  typeName,
  process(check) {
    if (!isValid(check.value)) reportInvalidValue(check);
  },
});

/**
 * A derived number bean may narrow the range of its parent but not widen it. With a parent range
 * of 0 to 10, a $minValue of 5 gives 5 to 10, while a $maxValue of 20 is rejected.
 */
const createNumberType = (typeName: string, isValid: (value: unknown) => boolean): BaseType => ({
  typeName,
  preprocess(bean, name) {
    const parent = bean[_MD_PARENTDEF] as PreparedBean;
    // The infinite defaults let any bound pass the comparisons below if the parent sets none.
    const { $minValue: inheritedMin = Number.NEGATIVE_INFINITY, $maxValue: inheritedMax = Number.POSITIVE_INFINITY } =
      parent;
    const { $minValue = inheritedMin, $maxValue = inheritedMax } = bean;
    if ($minValue < inheritedMin)
      validator._rejectBean(bean, validator.NUMBER_INVALID_INHERITANCE, ['$minValue', name]);
    if ($maxValue > inheritedMax)
      validator._rejectBean(bean, validator.NUMBER_INVALID_INHERITANCE, ['$maxValue', name]);
    // Compares the effective range, including inherited bounds. If the parent allows 0 to 10 and
    // the bean only sets $minValue to 15, the range would be 15 to 10, so the bean is rejected.
    if ($minValue > $maxValue) {
      validator._rejectBean(bean, validator.NUMBER_INVALID_RANGE, [name, $minValue, $maxValue]);
    }
    // Copies the parent's own bounds rather than the infinite defaults, so a missing bound stays
    // undefined. The parent was prepared first and already holds what it inherited, so `process`
    // needs to look at one bean only.
    bean.$minValue ??= parent.$minValue;
    bean.$maxValue ??= parent.$maxValue;
  },
  process(check) {
    if (!isValid(check.value)) {
      reportInvalidValue(check);
      return;
    }
    const value = check.value as number;
    const { $minValue, $maxValue } = check.beanDef;
    // Both bounds are inclusive: a value equal to $minValue or $maxValue passes.
    if ($minValue !== undefined && value < $minValue) {
      validator._logError(validator.NUMBER_RANGE, [value, check.path, '$minValue', $minValue]);
    }
    if ($maxValue !== undefined && value > $maxValue) {
      validator._logError(validator.NUMBER_RANGE, [value, check.path, '$maxValue', $maxValue]);
    }
  },
});

/**
 * Prepares a bean (schema) that describes a part of another bean, such as a property. If it overrides an inherited bean
 * (`overriddenBean`), it must be derived from that bean, unless `checkInheritance` is off.
 */
function prepareNestedBean(
  bean: PreparedBean,
  name: string,
  beanPackage: BeanPackageRecord,
  overriddenBean: PreparedBean | undefined,
): void {
  // A bean that was rejected has already logged its error, so the inheritance check would only add
  // a second one.
  if (validator._preprocessBean(bean, name, beanPackage) === validator._typeError) return;
  if (!overriddenBean || !validator._options.checkInheritance) return;
  let ancestor = bean;
  // Compares beans by identity, so an equal definition isn't enough: to override `count` of
  // `Base`, $type must lead to that very bean, as "Base.count" does. The walk must stop at a
  // built-in bean, because its parent is itself and the loop would not end.
  while (ancestor !== overriddenBean && !ancestor[_MD_BUILTIN]) ancestor = ancestor[_MD_PARENTDEF] as PreparedBean;
  if (ancestor !== overriddenBean) {
    validator._rejectBean(bean, validator.INHERITANCE_EXPECTED, [name, overriddenBean[_MD_TYPENAME]]);
  }
}

/**
 * Shared by Array and Map. The built-in beans have no $contentType, so a bean derived directly
 * from one of them must declare it.
 */
function prepareContentType(bean: PreparedBean, name: string, beanPackage: BeanPackageRecord): void {
  const inheritedContentType = bean[_MD_PARENTDEF]?.$contentType;
  if (bean.$contentType) {
    prepareNestedBean(bean.$contentType, `${name}.$contentType`, beanPackage, inheritedContentType);
  } else if (inheritedContentType) {
    // The bean shares this object with its parent, which has already prepared it.
    bean.$contentType = inheritedContentType;
  } else {
    validator._rejectBean(bean, validator.MISSING_CONTENTTYPE, [bean[_MD_BASETYPE]?.typeName, name]);
  }
}

function createContentNormalizer(bean: PreparedBean): PreparedBean['$fastNorm'] {
  // Without a normalizer for the items there is nothing to fill in, so the bean gets no function
  // and its values aren't walked.
  if (!bean.$contentType?.$fastNorm) return undefined;
  return (value) => {
    // Looks up `$getDefault` at call time, because `_preprocessBean` sets it only after this
    // function has been created.
    if (!value) return bean.$getDefault?.();
    for (const [, item] of getDataEntries(value)) bean.$contentType?.$fastNorm?.(item);
    return value;
  };
}

/** A property of a record that may need a default, either for the property itself or for something inside its value. */
interface PropertyWithDefaults {
  name: string;
  bean: PreparedBean;
  /**
   * False if only the contents of the value may need defaults. A missing value is then left
   * missing.
   */
  hasDefault: boolean;
}

/**
 * Leaves out properties that have neither a default nor a normalizer. A $default of null counts as
 * a default, because only undefined means that there is none.
 */
function getPropertiesWithDefaults(bean: PreparedBean): PropertyWithDefaults[] {
  return Object.entries(bean.$properties ?? {})
    .filter(([name, property]) => isDeclarableName(name) && (property.$default !== undefined || property.$fastNorm))
    .map(([name, property]) => ({ name, bean: property, hasDefault: property.$default !== undefined }));
}

/**
 * Types with `dontSkip` keep their `preprocess` when checks are off, since it passes on
 * $properties or $contentType, which the default-filling functions need. The others lose
 * `preprocess` and `process` in `_addBaseType`.
 */
const baseTypes: BaseType[] = [
  {
    typeName: 'String',
    process(check) {
      const { value, path } = check;
      if (!vanto.utils.Type.isString(value)) {
        reportInvalidValue(check);
        return;
      }
      // A $regExp isn't copied to derived beans, so the value is tested against the expressions of
      // the bean and its ancestors, and must match them all. The first failure ends the check.
      for (let bean = check.beanDef; !bean[_MD_BUILTIN]; bean = bean[_MD_PARENTDEF] as PreparedBean) {
        // Unlike `test`, `search` ignores `lastIndex`, so an expression with the global flag gives
        // the same result on each call.
        if (bean.$regExp && value.search(bean.$regExp) < 0) {
          validator._logError(validator.REGEXP_FAILED, [value, path, String(bean.$regExp), bean[_MD_TYPENAME]]);
          return;
        }
      }
    },
  },
  createPlainType('Boolean', (value) => typeof value === 'boolean'),
  createPlainType('JsonProperty', (value) =>
    typeof value === 'string'
      ? propertyNamePattern.test(value) && !Vanto.isJsReservedWord(value)
      : Number.isInteger(value),
  ),
  createPlainType('FunctionRef', (value) => typeof value === 'function'),
  createPlainType('Date', (value) => {
    // A string is only tested, not converted, so it remains a string in the data.
    return vanto.utils.Type.isDate(value) || (typeof value === 'string' && !Number.isNaN(Date.parse(value)));
  }),
  createPlainType('RegExp', (value) => vanto.utils.Type.isRegExp(value)),
  {
    typeName: 'ObjectRef',
    process(check) {
      const { value, beanDef, path } = check;
      const { $classpath } = beanDef;
      // Functions fail here, because their `typeof` is "function". Arrays pass.
      if (typeof value !== 'object') {
        reportInvalidValue(check);
      } else if ($classpath && !vanto.utils.Type.isInstanceOf(value, $classpath as never)) {
        validator._logError(validator.NOT_OF_SPECIFIED_CLASSPATH, [$classpath, beanDef[_MD_TYPENAME], value, path]);
      }
    },
  },
  createNumberType('Integer', isInteger),
  createNumberType('Float', (value) => vanto.utils.Type.isNumber(value)),
  {
    typeName: 'Enum',
    preprocess(bean, name) {
      const parent = bean[_MD_PARENTDEF] as PreparedBean;
      // Undefined if the parent is the built-in Enum, in which case any strings may be listed.
      const allowedValues = parent[_MD_ENUMVALUESMAP];
      bean.$enumValues ??= parent.$enumValues;
      if (!bean.$enumValues?.length) {
        validator._rejectBean(bean, validator.MISSING_ENUMVALUES, [name]);
        return;
      }
      const values = new Set<string>();
      // Goes on after a rejection so that all bad values are reported. With "a" and "b" in the
      // parent, the list "a", "a", "c" logs a duplicate for the second "a" and an inheritance
      // error for "c".
      for (const value of bean.$enumValues) {
        if (values.has(value)) validator._rejectBean(bean, validator.ENUM_DUPLICATED_VALUE, [value, name]);
        if (allowedValues && !allowedValues.has(value)) {
          validator._rejectBean(bean, validator.ENUM_INVALID_INHERITANCE, [value, name, parent[_MD_TYPENAME]]);
        }
        values.add(value);
      }
      bean[_MD_ENUMVALUESMAP] = values;
    },
    process(check) {
      const { value, beanDef, path } = check;
      if (!vanto.utils.Type.isString(value)) {
        reportInvalidValue(check);
      } else if (!beanDef[_MD_ENUMVALUESMAP]?.has(String(value))) {
        validator._logError(validator.ENUM_UNKNOWN_VALUE, [value, path, beanDef[_MD_TYPENAME]]);
      }
    },
  },
  {
    typeName: 'Object',
    dontSkip: true,
    preprocess(bean, name, beanPackage) {
      const parent = bean[_MD_PARENTDEF] as PreparedBean;
      const own = bean.$properties ?? {};
      const inherited = parent.$properties ?? {};
      // Once a bean has $restricted set to false, beans derived from it are unrestricted too, even
      // if they set it to true.
      bean.$restricted = bean.$restricted !== false && parent.$restricted !== false;
      // Spreading `own` twice puts the bean's own properties first, and lets them override inherited ones. Set
      // `$properties` before preparing the properties, because one of them may refer to this bean.
      bean.$properties = { ...own, ...inherited, ...own };
      // Only the bean's own properties need preparing. The inherited ones were prepared with the
      // parent.
      for (const [key, property] of Object.entries(own)) {
        if (!isDeclarableName(key)) continue;
        // Doesn't reject the bean, but the logged error still makes `__loadBeans` report the
        // package as failed.
        if (!Vanto.checkJsVarName(key)) validator._logError(validator.INVALID_NAME, [key, name]);
        prepareNestedBean(property, `${name}.$properties.${key}`, beanPackage, inherited[key]);
      }
    },
    process(check) {
      const { beanDef, path } = check;
      const dataHolder = check.value as DataRecord;
      if (typeof dataHolder !== 'object') {
        reportInvalidValue(check);
        return;
      }
      const properties = beanDef.$properties ?? {};
      // Goes through the declared properties rather than the keys of the data, so that
      // `_checkType` also sees missing ones and can report them or write their defaults into
      // `dataHolder`.
      for (const [dataName, property] of Object.entries(properties)) {
        if (!isDeclarableName(dataName)) continue;
        const value = dataHolder[dataName];
        validator._checkType({ dataHolder, dataName, value, beanDef: property, path: `${path}["${dataName}"]` });
      }
      if (!beanDef.$restricted) return;
      for (const key of Object.keys(dataHolder)) {
        // Metadata and private keys are allowed even in a restricted object. `Object.hasOwn` keeps
        // a key such as "toString" from passing as declared merely because plain objects inherit
        // it.
        if (isDeclarableName(key) && !Object.hasOwn(properties, key)) {
          validator._logError(validator.UNDEFINED_PROPERTY, [key, path, beanDef[_MD_TYPENAME]]);
        }
      }
    },
    makeFastNorm(bean) {
      let propertiesWithDefaults: PropertyWithDefaults[] | undefined;
      return (value) => {
        if (!value) return bean.$getDefault?.();
        // Create the list at the first use. Before that, the beans of some properties may not have been prepared yet.
        propertiesWithDefaults ??= getPropertiesWithDefaults(bean);
        const record = value as DataRecord;
        for (const { name, bean: property, hasDefault } of propertiesWithDefaults) {
          const current = record[name];
          // Only null and undefined count as missing, so 0, false and an empty string are kept. An
          // existing value is completed in place, which is why the result of `$fastNorm` isn't
          // needed.
          if (current !== null && current !== undefined) property.$fastNorm?.(current);
          else if (hasDefault) record[name] = validator._createDefaultValue(property);
        }
        return value;
      };
    },
  },
  {
    typeName: 'Array',
    dontSkip: true,
    preprocess: prepareContentType,
    process(check) {
      const dataHolder = check.value as unknown[];
      if (!Array.isArray(dataHolder)) {
        reportInvalidValue(check);
        return;
      }
      const beanDef = check.beanDef.$contentType as PreparedBean;
      // `entries` also visits the holes of a sparse array, as undefined, so they are treated like
      // other missing items.
      for (const [dataName, value] of dataHolder.entries()) {
        validator._checkType({ dataHolder, dataName, value, beanDef, path: `${check.path}["${dataName}"]` });
      }
    },
    makeFastNorm: createContentNormalizer,
  },
  {
    typeName: 'Map',
    dontSkip: true,
    preprocess(bean, name, beanPackage) {
      prepareContentType(bean, name, beanPackage);
      const inherited = bean[_MD_PARENTDEF]?.$keyType;
      if (!bean.$keyType) {
        // Can stay undefined, in which case `process` leaves the keys unchecked.
        bean.$keyType = inherited;
        return;
      }
      const keyName = `${name}.$keyType`;
      prepareNestedBean(bean.$keyType, keyName, beanPackage, inherited);
      const { typeName } = bean.$keyType[_MD_BASETYPE] as BaseType;
      // Property keys are strings, so a key type such as Integer could never match. A key type
      // that is already in error is let through to avoid a second message.
      if (typeName !== 'String' && typeName !== validator._typeError.typeName) {
        const expected = `${validator._BASE_TYPES_PACKAGE}.String`;
        validator._rejectBean(bean.$keyType, validator.INHERITANCE_EXPECTED, [keyName, expected]);
      }
    },
    process(check) {
      const { beanDef, path } = check;
      const dataHolder = check.value as DataRecord;
      if (typeof dataHolder !== 'object') {
        reportInvalidValue(check);
        return;
      }
      const { $keyType, $contentType } = beanDef;
      for (const [dataName, value] of getDataEntries(dataHolder)) {
        // Here the key itself is the value to check, and the path is that of the map. A key is
        // never null, so `_checkType` can't replace anything in `dataHolder`.
        if ($keyType) validator._checkType({ dataHolder, dataName, value: dataName, beanDef: $keyType, path });
        const inner = { dataHolder, dataName, value, path: `${path}["${dataName}"]` };
        validator._checkType({ ...inner, beanDef: $contentType as PreparedBean });
      }
    },
    makeFastNorm: createContentNormalizer,
  },
  {
    typeName: 'MultiTypes',
    preprocess(bean, name, beanPackage) {
      const own = bean.$contentTypes;
      // A list of its own replaces the inherited one. An inherited list was already prepared with
      // the parent.
      if (!own) bean.$contentTypes = bean[_MD_PARENTDEF]?.$contentTypes;
      for (const [index, type] of (own ?? []).entries()) {
        validator._preprocessBean(type, `${name}.$contentTypes[${index}]`, beanPackage);
      }
    },
    process(check) {
      const { beanDef, path } = check;
      const { checkMultiTypes, addDefaults } = validator._options;
      // With `checkMultiTypes` off, any value is accepted and no defaults are added inside it.
      if (!checkMultiTypes || !beanDef.$contentTypes) return;
      const attempts: unknown[] = [];
      for (const type of beanDef.$contentTypes) {
        const checkAsType = (): void => validator._checkType({ ...check, beanDef: type });
        // Don't add the defaults of a type before the value has passed its check: the next type may not allow them.
        validator._options.addDefaults = false;
        // Collects the errors separately, so a type that doesn't fit leaves no trace if a later
        // one does. For Integer and then String, the value "a" fails the first, passes the second
        // and logs nothing.
        const errors = validator._collectErrors(checkAsType);
        validator._options.addDefaults = addDefaults;
        if (errors.length === 0) {
          // The value has just passed, so this second run serves to add the defaults. The first
          // type that fits wins, which makes the order of $contentTypes matter.
          if (addDefaults) checkAsType();
          return;
        }
        attempts.push([type[_MD_TYPENAME], errors]);
      }
      validator._logError(validator.INVALID_MULTITYPES_VALUE, [path, beanDef[_MD_TYPENAME], attempts]);
    },
  },
];

/** Registers the basic types of JSON data, such as String and Array, with the validator. */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.JsonTypesCheck',
  $singleton: true,
  $dependencies: ['vanto.core.JsonValidator', 'vanto.utils.Type'],
  $constructor: function () {
    this.$JsObject.constructor.call(this);
    // Must happen before the built-in beans are prepared, because `_preprocessBean` looks up their
    // base types by name.
    for (const baseType of baseTypes) validator._addBaseType(baseType);
  },
});
