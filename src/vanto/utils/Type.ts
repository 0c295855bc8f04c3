import type { Callback, ClassPath, InstanceOf } from '#types/definitions';

const objectToString = Object.prototype.toString;

export default Vanto.classDefinition({
  $classpath: 'vanto.utils.Type',
  $singleton: true,
  $prototype: {
    isArray(value: unknown): value is unknown[] {
      return Array.isArray(value);
    },
    isString(value: unknown): value is string {
      return typeof value === 'string' || objectToString.call(value) === '[object String]';
    },
    isNumber(value: unknown): value is number {
      return typeof value === 'number' || objectToString.call(value) === '[object Number]';
    },
    isBoolean(value: unknown): value is boolean {
      return value === true || value === false;
    },
    isDate(value: unknown): value is Date {
      return objectToString.call(value) === '[object Date]';
    },
    isRegExp(value: unknown): value is RegExp {
      return objectToString.call(value) === '[object RegExp]';
    },
    isFunction(value: unknown): value is Function {
      return typeof value === 'function';
    },
    /**
     * Whether the value is a plain object or an instance of a framework class. False for lists, dates and other
     * built-in objects.
     */
    isObject(value: unknown): value is Record<string, unknown> {
      return typeof value === 'object' && value !== null && objectToString.call(value) === '[object Object]';
    },
    /** Whether the value is a DOM node, such as an element, or a window that the framework uses. */
    isHTMLElement(value: unknown): value is HTMLElement {
      if (typeof value !== 'object' || value === null) return false;
      if (value === Vanto.$window || value === Vanto.$frameworkWindow) return true;
      return typeof (value as Node).nodeName === 'string';
    },
    isInstanceOf<P extends ClassPath>(value: unknown, classpath: P): value is InstanceOf<P> {
      const classRef: unknown = Vanto.getClassRef(classpath as string);
      return typeof classRef === 'function' && value instanceof classRef;
    },
    /** Whether the value is a list or a plain object. False for instances of framework classes. */
    isContainer(value: unknown): value is Record<string, unknown> | unknown[] {
      return Array.isArray(value) || (this.isObject(value) && !(value instanceof vanto.core.JsObject));
    },
    /**
     * Whether the value can be called as a callback. False for anything that has a class path, except for
     * `vanto.utils.Callback` objects.
     */
    isCallback(value: unknown): value is Callback {
      if (typeof value === 'function') return !('$classpath' in value);
      if (!this.isObject(value)) return false;
      if (value.$Callback) return true;
      return !value.$classpath && typeof this.$normCallback(value as unknown as Callback).fn === 'function';
    },
  },
});
