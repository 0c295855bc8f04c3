import { listNodes } from '../syntax';
import { type Expression, findTexts, readItems, readMembers, takePart, translate } from './expressions';
import { type Context, callMacro, evaluate, findMacro, type Value } from './macros';
import { listLibraries } from './sources';

const access = (name: string): string => (/^[a-z_$][\w$]*$/i.test(name) ? `.${name}` : `[${JSON.stringify(name)}]`);

/** A callback's method exists, and takes the callback's arguments after the event. */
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

/** The records anywhere in an expression that name something by a text: callbacks and bindings. */
export function checkRecords(expression: Expression, context: Context): void {
  for (const node of listNodes(expression.node)) {
    const record = takePart(expression, node);
    const { fn, scope, inside, to } = readMembers(record);
    if (fn && scope) checkCallback(record, context);
    if (inside && to) checkBinding(inside, to, context);
  }
}

/** The macro and the handlers of a section; a repeater gives the macro its first arguments. */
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
    // A section is drawn again later, when the conditions around it may no longer hold
    lines.add('check.read(() => {', section.origin);
    callMacro(prefix, text, kept, context);
    lines.add('});', section.origin);
  }
}
