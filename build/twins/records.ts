import { listNodes } from '../syntax';
import {
  type Expression,
  findPossibleTexts,
  getSubexpression,
  readItems,
  readMembers,
  translateExpression,
} from './expressions';
import { callMacro, findMacro, type TranslatedValue, type TranslationContext, translateValue } from './macros';
import { getLibraryClasspaths } from './sources';

const generateMemberAccess = (name: string): string =>
  /^[a-z_$][\w$]*$/i.test(name) ? `.${name}` : `[${JSON.stringify(name)}]`;

/**
 * Checks that the method of a callback exists. If the callback names a single method and doesn't set `apply` or
 * `resIndex`, also checks that the method accepts the event and the callback's arguments.
 */
export function checkCallback(callback: Expression, context: TranslationContext): void {
  const { lines, self } = context;
  const { fn = callback, scope, args, apply, resIndex } = readMembers(callback);
  const owner = scope ? `(${translateExpression(scope, context)})` : self;
  const names = findPossibleTexts(fn, context);
  if (!names) lines.add(`check.callable(${owner}, ${translateExpression(fn, context)});`, fn.origin);
  for (const { value, origin } of names ?? []) {
    const method = owner + generateMemberAccess(value);
    if (names?.length === 1 && !apply && !resIndex) {
      lines.add(`check.handler(${method}, ${args ? translateExpression(args, context) : 'undefined'});`, origin);
    } else {
      lines.add(`check.callable(${self}, ${method});`, origin);
    }
  }
}

function checkBinding(inside: Expression, to: Expression, context: TranslationContext): void {
  const container = `(${translateExpression(inside, context)})`;
  const names = findPossibleTexts(to, context);
  if (!names) context.lines.add(`check.binding(${container}, ${translateExpression(to, context)});`, to.origin);
  for (const { value, origin } of names ?? [])
    context.lines.add(`check.read(${container}${generateMemberAccess(value)});`, origin);
}

/** Checks the callbacks and bindings anywhere in an expression. They refer to methods and properties by name. */
export function checkCallbacksAndBindings(expression: Expression, context: TranslationContext): void {
  for (const node of listNodes(expression.node)) {
    const record = getSubexpression(expression, node);
    const { fn, scope, inside, to } = readMembers(record);
    if (fn && scope) checkCallback(record, context);
    if (inside && to) checkBinding(inside, to, context);
  }
}

/**
 * Checks the macro and the event handlers of a section. `first` contains the values that a repeater passes to the macro
 * before the other arguments.
 */
export function checkSection(section: Expression, context: TranslationContext, first: TranslatedValue[] = []): void {
  const { lines, template, sources } = context;
  const { macro, on } = readMembers(section);
  for (const callback of Object.values(readMembers(on))) if (callback) checkCallback(callback, context);
  if (!macro) return;
  const { name = macro, args, scope } = readMembers(macro);
  const names = findPossibleTexts(name, context);
  if (!names) lines.addError(name.origin, "The name of a section's macro must be a fixed text in the template");
  const prefix = (scope?.node.type === 'Identifier' && scope.node.name) || '';
  const owner = sources.templates.get(getLibraryClasspaths(template)[prefix]) ?? template;
  for (const text of names ?? []) {
    const parameterCount = findMacro(owner, text.value)?.parameters.length ?? 0;
    const items = args ? readItems(args, parameterCount - first.length) : [];
    const values = [...first.slice(0, parameterCount), ...items.map((item) => translateValue(item, context))];
    const storedValues = values.map((value) => {
      const code = lines.createUniqueName('argument');
      lines.add(`const ${code} = (${value.code});`, value.origin);
      return { ...value, code };
    });
    // The section may be refreshed later, when the conditions around it no longer hold. So the macro is checked in a
    // function, inside which the type checker doesn't rely on these conditions.
    lines.add('check.read(() => {', section.origin);
    callMacro(prefix, text, storedValues, context);
    lines.add('});', section.origin);
  }
}
