import { listNodes } from '../syntax';
import { type Expression, findTexts, readItems, readMembers, takePart, translate } from './expressions';
import { type Context, callMacro, evaluate, findMacro, type Value } from './macros';
import { listLibraries } from './sources';

const access = (name: string): string => (/^[a-z_$][\w$]*$/i.test(name) ? `.${name}` : `[${JSON.stringify(name)}]`);

/**
 * Checks that the method of a callback exists. If the callback names a single method and doesn't set `apply` or
 * `resIndex`, also checks that the method accepts the event and the callback's arguments.
 */
export function checkCallback(callback: Expression, context: Context): void {
  const { lines, self } = context;
  const { fn = callback, scope, args, apply, resIndex } = readMembers(callback);
  const owner = scope ? `(${translate(scope, context)})` : self;
  const names = findTexts(fn, context);
  if (!names) lines.add(`check.callable(${owner}, ${translate(fn, context)});`, fn.origin);
  for (const { value, origin } of names ?? []) {
    const method = owner + access(value);
    if (names?.length === 1 && !apply && !resIndex) {
      lines.add(`check.handler(${method}, ${args ? translate(args, context) : 'undefined'});`, origin);
    } else {
      lines.add(`check.callable(${self}, ${method});`, origin);
    }
  }
}

function checkBinding(inside: Expression, to: Expression, context: Context): void {
  const container = `(${translate(inside, context)})`;
  const names = findTexts(to, context);
  if (!names) context.lines.add(`check.binding(${container}, ${translate(to, context)});`, to.origin);
  for (const { value, origin } of names ?? []) context.lines.add(`check.read(${container}${access(value)});`, origin);
}

/** Checks the callbacks and bindings anywhere in an expression. They refer to methods and properties by name. */
export function checkRecords(expression: Expression, context: Context): void {
  for (const node of listNodes(expression.node)) {
    const record = takePart(expression, node);
    const { fn, scope, inside, to } = readMembers(record);
    if (fn && scope) checkCallback(record, context);
    if (inside && to) checkBinding(inside, to, context);
  }
}

/**
 * Checks the macro and the event handlers of a section. `first` contains the values that a repeater passes to the macro
 * before the other arguments.
 */
export function checkSection(section: Expression, context: Context, first: Value[] = []): void {
  const { lines, template, sources } = context;
  const { macro, on } = readMembers(section);
  for (const callback of Object.values(readMembers(on))) if (callback) checkCallback(callback, context);
  if (!macro) return;
  const { name = macro, args, scope } = readMembers(macro);
  const names = findTexts(name, context);
  if (!names) lines.refuse(name.origin, "A section's macro is named by a text that stands in the template");
  const prefix = (scope?.node.type === 'Identifier' && scope.node.name) || '';
  const owner = sources.templates.get(listLibraries(template)[prefix]) ?? template;
  for (const text of names ?? []) {
    const wanted = findMacro(owner, text.value)?.parameters.length ?? 0;
    const items = args ? readItems(args, wanted - first.length) : [];
    const values = [...first.slice(0, wanted), ...items.map((item) => evaluate(item, context))];
    const kept = values.map((value) => {
      const code = lines.makeName('argument');
      lines.add(`const ${code} = (${value.code});`, value.origin);
      return { ...value, code };
    });
    // The section may be refreshed later, when the conditions around it no longer hold. So the macro is checked in a
    // function, inside which the type checker doesn't rely on these conditions.
    lines.add('check.read(() => {', section.origin);
    callMacro(prefix, text, kept, context);
    lines.add('});', section.origin);
  }
}
