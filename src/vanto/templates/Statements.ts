// biome-ignore-all lint/complexity/noUselessEscapeInRegex: messages show the patterns, which authors know in this form
import type { Statement } from './Statement';
import type { StatementEntry } from './StatementEntry';

type ClassWriter = vanto.templates.ClassWriter;

const counter = 'vanto:foreachCounter';
const elseSeen = 'vanto:elsepresent';

/** Which items of a view a loop visits, by the keyword of the loop. */
const viewLoops: Record<string, { paged?: boolean; condition?: string }> = {
  inSortedView: {},
  inFilteredView: { condition: '.filteredIn' },
  inPagedView: { paged: true },
  inView: { paged: true },
};

function writeBlock(writer: ClassWriter, head: string, statements: Statement[]): void {
  writer.writeln(head, ' {');
  writer.increaseIndent();
  writer.processContent(statements);
  writer.decreaseIndent();
  writer.writeln('}');
}

function writeText(writer: ClassWriter, statement: Statement): void {
  writer.writeln('this.__$write(', writer.stringify(statement.paramBlock), ', ', statement.lineNumber, ');');
}

/** The expression itself or, in the debug form, the variable that holds its guarded value. */
function guard(writer: ClassWriter, statement: Statement, expression: string, message: string): string {
  return writer.debug ? writer.wrapExpression(expression, statement, `this.${message}`) : `(${expression})`;
}

/** Logs a name that no variable can have. */
function checkName(writer: ClassWriter, statement: Statement, name: string): boolean {
  if (!name.split('.').some((part) => Vanto.isJsReservedWord(part))) return true;
  writer.logError(statement, vanto.templates.Statements.INCORRECT_VARIABLE_NAME, [name]);
  return false;
}

/** A local variable inside a macro; outside, a member that the template sets when it is made. */
function writeVariable(writer: ClassWriter, name: string, makeValue: () => string): void {
  const isLocal = writer.isOutputReady();
  if (!isLocal) writer.enterBlock('globalVars');
  const value = makeValue();
  writer.writeln(isLocal ? 'var ' : 'this.', name, ' = ', value, ';');
  if (!isLocal) writer.leaveBlock();
}

/** The `if` whose branch ends at the statement; null, and an error, when there is none or its `else` is over. */
function endBranch(writer: ClassWriter, statement: Statement, messageAfterElse: string): Statement | null {
  const parent = statement.parent as Statement;
  let message = '';
  if (parent.name !== 'if') message = vanto.templates.Statements.ELSE_WITHOUT_IF;
  else if (parent[elseSeen]) message = messageAfterElse;
  if (message) {
    writer.logError(statement, message);
    return null;
  }
  writer.decreaseIndent();
  return parent;
}

const misused: StatementEntry = {
  container: true,
  inMacro: false,
  process(writer, statement) {
    writer.logError(statement, vanto.templates.Statements.TEMPLATE_STATEMENT_MISUSED, [statement.name]);
  },
};

const entries: Record<string, StatementEntry> = {
  Template: misused,
  Library: misused,
  CSSTemplate: misused,
  CSSLibrary: misused,
  TextTemplate: misused,

  '#TEXT#': {
    container: false,
    process(writer, statement) {
      if (writer.isOutputReady()) {
        writeText(writer, statement);
      } else if (/[^ \t\r\n]/.test(statement.paramBlock)) {
        const { SHOULD_BE_IN_MACRO } = vanto.templates.Statements;
        writer.logError(statement, SHOULD_BE_IN_MACRO, [`#TEXT# - ${statement.paramBlock}`]);
      }
    },
  },

  '#CDATA#': { inMacro: true, container: false, process: writeText },

  '#EXPRESSION#': {
    inMacro: true,
    container: false,
    process(writer, statement) {
      const text = statement.paramBlock;
      const pieces: string[] = [];
      let start = 0;
      for (let bar = 0; bar >= 0; start = bar + 1) {
        bar = vanto.utils.String.indexOfNotEscaped(text, '|', start);
        pieces.push(bar < 0 ? text.slice(start) : text.slice(start, bar));
      }
      const [expression, ...modifiers] = pieces;
      const calls = modifiers.map((piece) => /^(\w+)(?::([\s\S]*))?$/.exec(piece));
      const wrong = calls.indexOf(null);
      if (wrong >= 0) {
        writer.logError(statement, vanto.templates.Statements.INVALID_MODIFIER_SYNTAX, [modifiers[wrong]]);
        return;
      }
      let value = calls.length > 0 ? `(${expression})` : expression;
      for (const [, name, parameters] of calls as RegExpExecArray[]) {
        const list = parameters?.trim() ? `${value}, ${parameters}` : value;
        value = `this.$modifier(${writer.stringify(name)}, [${list}])`;
      }
      for (const call of [...calls].reverse()) {
        vanto.templates.Modifiers.initModifier((call as RegExpExecArray)[1], writer);
      }
      const written = guard(writer, statement, value, 'EXCEPTION_IN_EXPRESSION');
      writer.writeln('this.__$write(', written, ', ', statement.lineNumber, ');');
    },
  },

  if: {
    inMacro: true,
    container: true,
    process(writer, statement) {
      writeBlock(writer, `if (${statement.paramBlock})`, statement.content as Statement[]);
      delete statement[elseSeen];
    },
  },

  elseif: {
    inMacro: true,
    container: false,
    process(writer, statement) {
      if (!endBranch(writer, statement, vanto.templates.Statements.ELSEIF_AFTER_ELSE)) return;
      writer.writeln('} else if (', statement.paramBlock, ') {');
      writer.increaseIndent();
    },
  },

  else: {
    inMacro: true,
    container: false,
    paramRegexp: /^$/,
    process(writer, statement) {
      const condition = endBranch(writer, statement, vanto.templates.Statements.ELSE_ALREADY_USED);
      if (!condition) return;
      condition[elseSeen] = true;
      writer.writeln('} else {');
      writer.increaseIndent();
    },
  },

  for: {
    inMacro: true,
    container: true,
    process(writer, statement) {
      writeBlock(writer, `for (${statement.paramBlock})`, statement.content as Statement[]);
    },
  },

  foreach: {
    inMacro: true,
    container: true,
    paramRegexp: /^([_\w]+)\s+(\w+)\s+([\s\S]+)$/,
    process(writer, statement, [, name, keyword, collection]) {
      if (!checkName(writer, statement, name)) return;
      const view = Object.hasOwn(viewLoops, keyword) ? viewLoops[keyword] : null;
      if (keyword !== 'in' && keyword !== 'inArray' && !view) {
        writer.logError(statement, vanto.templates.Statements.INVALID_FOREACH_INKEYWORD, [keyword]);
        return;
      }
      const items = writer.newVarName();
      const position = writer.newVarName();
      const value = guard(writer, statement, collection, 'ITERABLE_UNDEFINED');
      writer.writeln('let ', items, ' = ', value, ';');
      const parameters = `["foreach", ${statement.lineNumber}]`;
      writer.writeln('if (', items, ' == null) this.$logError(this.ITERABLE_UNDEFINED, ', parameters, ');');
      writer.writeln('var ', name, '_ct = 0;');
      statement[counter] = `${name}_ct`;

      let first = '0';
      let last = `${items}.length - 1`;
      let item = `${items}[${position}]`;
      let condition = '';
      if (keyword === 'in') {
        writer.writeln('for (const ', position, ' of Object.keys(Object(', items, '))) {');
        condition = `!this.$json.isMetadata(${position})`;
      } else {
        if (view) {
          writer.writeln(items, '.refresh();');
          last = `${items}.items.length - 1`;
          item = `${name}_info.value`;
          condition = view.condition ? `${name}_info${view.condition}` : '';
        }
        if (view?.paged) {
          const page = writer.newVarName();
          writer.writeln('const ', page, ' = ', items, '.currentPageIndex;');
          first = `${items}.pages[${page}].firstItemIndex`;
          last = `${items}.pages[${page}].lastItemIndex`;
          condition = `${name}_info.pageIndex === ${page}`;
        }
        const end = writer.newVarName();
        const head = `let ${position} = ${first}, ${end} = ${last}; ${position} <= ${end}; ${position}++`;
        writer.writeln('for (', head, ') {');
      }
      writer.increaseIndent();
      if (view) writer.writeln('var ', name, '_info = ', items, '.items[', position, '];');
      if (condition) writer.writeln('if (!(', condition, ')) continue;');
      writer.writeln('var ', name, '_index = ', position, ';');
      writer.writeln('var ', name, ' = ', item, ';');
      writer.writeln(name, '_ct++;');
      writer.processContent(statement.content as Statement[]);
      writer.decreaseIndent();
      writer.writeln('}');
    },
  },

  separator: {
    inMacro: true,
    container: true,
    paramRegexp: /^$/,
    process(writer, statement) {
      const loop = statement.parent as Statement;
      const [first, second] = loop.content as Statement[];
      const isFirst = first === statement || (first.name === '#TEXT#' && second === statement);
      if (loop.name !== 'foreach' || !isFirst) {
        writer.logError(statement, vanto.templates.Statements.SEPARATOR_NOT_FIRST_IN_FOREACH);
        return;
      }
      writeBlock(writer, `if (${loop[counter]} > 1)`, statement.content as Statement[]);
    },
  },

  var: {
    container: false,
    paramRegexp: /^([_\w]+)\s*=([\s\S]*)$/,
    process(writer, statement, [, name, value]) {
      if (!checkName(writer, statement, name)) return;
      writeVariable(writer, name, () => guard(writer, statement, value, 'EXCEPTION_IN_VAR_EXPRESSION'));
    },
  },

  set: {
    inMacro: true,
    container: false,
    paramRegexp: /^([_\w]+(?:\.[_\w]+)*)\s*([\+\-]?\=)([\s\S]*)$/,
    process(writer, statement, [, target, operator, value]) {
      if (!checkName(writer, statement, target)) return;
      const guarded = guard(writer, statement, value, 'EXCEPTION_IN_SET_EXPRESSION');
      writer.writeln(target, ' ', operator, ' ', guarded, ';');
    },
  },

  checkDefault: {
    inMacro: true,
    container: false,
    paramRegexp: /^([_\w]+)\s*\=([\s\S]*)$/,
    process(writer, statement, [, name, value]) {
      if (!checkName(writer, statement, name)) return;
      writer.writeln('if (typeof ', name, ' === "undefined") {');
      writer.increaseIndent();
      writer.writeln(name, ' = ', guard(writer, statement, value, 'EXCEPTION_IN_CHECKDEFAULT_EXPRESSION'), ';');
      writer.decreaseIndent();
      writer.writeln('}');
    },
  },

  macro: {
    inMacro: false,
    container: true,
    paramRegexp: /^([_\w]+)\s*(\(\s*([_\w]+\s*(,\s*[_\w]+\s*)*)?\))\s*$/,
    process(writer, statement, [, name, parameters]) {
      const macro = writer.getMacro(name);
      if (macro.definition) {
        const { MACRO_ALREADY_DEFINED } = vanto.templates.Statements;
        writer.logError(statement, MACRO_ALREADY_DEFINED, [name, macro.definition.lineNumber]);
        return;
      }
      macro.definition = statement;
      const line = `this["${Vanto.FRAMEWORK_PREFIX}currentLineNumber"]`;
      writer.enterBlock('prototype');
      writer.writeln('macro_', name, ': function ', parameters, ' {');
      writer.writeln(' try {');
      writer.increaseIndent();
      writer.increaseIndent();
      writeBlock(writer, 'with (this)', statement.content as Statement[]);
      writer.decreaseIndent();
      writer.decreaseIndent();
      writer.writeln(' } catch (error) {');
      writer.writeln('  this.$logError(this.EXCEPTION_IN_MACRO, ["', name, '", ', line, '], error);');
      writer.writeln(' }');
      writer.writeln('},');
      writer.leaveBlock();
    },
  },

  call: {
    inMacro: true,
    container: false,
    paramRegexp: /^(\$?[_\w]+\.)?([_\w]+)\s*\(([\s\S]*)\)\s*$/,
    process(writer, statement, [, prefix = '', name, parameters]) {
      const macro = `this.${prefix}macro_${name}`;
      if (writer.debug) {
        const reported = `[${statement.lineNumber}, ${writer.stringify(prefix + name)}]`;
        const owner = prefix && `!this.${prefix.slice(0, -1)} || `;
        writer.writeln('if (', owner, '!', macro, ') this.$logError(this.MACRO_NOT_FOUND, ', reported, ');');
      }
      if (prefix.startsWith('$')) {
        const list = parameters.trim() ? `this, ${parameters}` : 'this';
        writer.writeln(macro, '.call(', list, ');');
      } else {
        writer.writeln(macro, '(', parameters, ');');
      }
    },
  },

  memo: {
    inMacro: true,
    container: true,
    paramRegexp: /^[\S\s]*$/,
    process(writer, statement) {
      writer.processContent(statement.content as Statement[]);
    },
  },

  section: {
    inMacro: true,
    container: null,
    process(writer, statement) {
      const { lineNumber, paramBlock, content } = statement;
      writer.writeln('this.__$beginSection(', lineNumber, ', ', String(!!content), ', ', paramBlock, ');');
      if (content) {
        const { DEPRECATED_SECTION_CONTENT } = vanto.templates.Statements;
        writer.logWarn(statement, DEPRECATED_SECTION_CONTENT, [writer.templateParam.$classpath, lineNumber]);
        writer.processContent(content);
      }
      writer.writeln('this.__$endSection();');
    },
  },

  id: {
    inMacro: true,
    container: false,
    paramRegexp: /^\s*(\S[\s\S]*)\s*$/,
    process(writer, statement, [, id]) {
      writer.writeln('this.__$writeId((', id, '), ', statement.lineNumber, ');');
    },
  },

  on: {
    inMacro: true,
    container: false,
    paramRegexp: /^(\w+)\s+([\s\S]+)$/,
    process(writer, statement, [, event, callback]) {
      const { delegatedGestures, supportedEvents } = vanto.utils.Delegate;
      if (Object.hasOwn(delegatedGestures, event)) writer.addDependency(delegatedGestures[event]);
      if (!Object.hasOwn(supportedEvents, event)) {
        writer.logWarn(statement, vanto.templates.Statements.INVALID_EVENT_TYPE, [event]);
      }
      const normalised = `this.$normCallback(${callback})`;
      writer.writeln('this.__$statementOnEvent("', event, '", ', normalised, ', ', statement.lineNumber, ');');
    },
  },

  bindRefreshTo: {
    inMacro: true,
    container: false,
    paramRegexp: /^([\s\S]+)$/,
    process(writer, statement, [path]) {
      let steps: (string | number)[];
      try {
        steps = vanto.utils.Path.parse(path.trim());
      } catch (error) {
        const { error: message, args } = error as { error: string; args: unknown[] };
        writer.logError(statement, message, args);
        return;
      }
      const property = steps.length > 1 ? writer.stringify(String(steps.pop())) : 'null';
      const container = vanto.utils.Path.pathArrayToString(steps);
      writer.writeln('this.__$bindAutoRefresh(', container, ', ', property, ', ', statement.lineNumber, ');');
    },
  },

  createView: {
    container: false,
    paramRegexp: /^([_\w]+)(\[([^\[\]]+(\]\[[^\[\]]+)*)\])?\s+on\s+([\s\S]+)$/,
    process(writer, statement, [, name, , indexes, , array]) {
      if (!checkName(writer, statement, name)) return;
      const list = indexes ? indexes.split('][').map((index) => `(${index})`) : [];
      const view = writer.getView(name);
      view.definition ??= statement;
      view.depth ??= list.length;
      if (view.depth !== list.length) {
        const { INCOMPATIBLE_CREATEVIEW } = vanto.templates.Statements;
        writer.logError(statement, INCOMPATIBLE_CREATEVIEW, [view.definition.lineNumber]);
        return;
      }
      writer.addDependency('vanto.templates.View');
      writeVariable(writer, name, () => `this.__$createView("${name}", [${list.join(', ')}], (${array}))`);
    },
  },

  repeater: {
    inMacro: true,
    container: false,
    process(writer, statement) {
      writer.addDependency('vanto.templates.Repeater');
      const configuration = guard(writer, statement, statement.paramBlock, 'EXCEPTION_IN_REPEATER_PARAMETER');
      writer.writeln('this.__$statementRepeater(', statement.lineNumber, ', ', configuration, ');');
    },
  },

  '@': {
    inMacro: true,
    container: null,
    process(writer, statement) {
      const messages = vanto.templates.Statements;
      const [, prefix, name] = /^@(\w+):(\w+)$/.exec(statement.name) ?? [];
      if (!name) {
        writer.logError(statement, messages.INVALID_WIDGET_SYNTAX);
        return;
      }
      const libraries = writer.templateParam.$wlibs ?? {};
      if (!Object.hasOwn(libraries, prefix)) {
        writer.logError(statement, messages.UNDECLARED_WIDGET_LIBRARY, [prefix]);
        return;
      }
      const classpath = libraries[prefix];
      if (!writer.wlibs[prefix]) {
        const library = Vanto.getClassRef(classpath);
        if (!vanto.utils.Type.isInstanceOf(library, 'vanto.widgetLibs.WidgetLib')) {
          writer.logError(statement, messages.INVALID_WIDGET_LIBRARY, [prefix, classpath]);
          return;
        }
        writer.wlibs[prefix] = library as vanto.widgetLibs.WidgetLib;
      }
      const dependencies = writer.wlibs[prefix].getWidgetDependencies(name, writer.allDependencies);
      if (!dependencies) {
        writer.logError(statement, messages.UNKNOWN_WIDGET, [statement.name]);
        return;
      }
      writer.addDependencies(dependencies);

      const { paramBlock, lineNumber, content } = statement;
      for (const [, , transform] of paramBlock.matchAll(/(["'])(vanto\.widgets\.transform\.[\w.]+)\1/g)) {
        writer.addDependency(transform);
      }
      const configuration = paramBlock.trim()
        ? guard(writer, statement, paramBlock, 'EXCEPTION_IN_CONTROL_PARAMETERS')
        : 'undefined';
      const list = `(${writer.stringify(classpath)}, "${name}", ${configuration}, ${lineNumber})`;
      if (content) {
        writer.writeln('if (this.__$beginContainerWidget', list, ') {');
        writer.increaseIndent();
        writer.processContent(content);
        writer.writeln('this.__$endContainerWidget();');
        writer.decreaseIndent();
        writer.writeln('}');
      } else {
        writer.writeln('this.__$processWidgetMarkup', list, ';');
      }
    },
  },
};

/** The vocabulary of template sources: what each statement accepts and what it writes into the class. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.Statements',
  $singleton: true,
  $dependencies: [
    'vanto.utils.String',
    'vanto.utils.Type',
    'vanto.templates.Modifiers',
    'vanto.utils.Path',
    'vanto.utils.Delegate',
  ],
  $statics: {
    SHOULD_BE_IN_MACRO: "line %2: Template error: statement '%1' cannot be used out of a macro.",
    TEMPLATE_STATEMENT_MISUSED:
      "Template error: the '%1' statement is misused, it should only be used as the root statement in a template.",
    ELSE_WITHOUT_IF: "line %1: Template error: 'else' or 'elseif' is used outside an 'if' structure.",
    ELSEIF_AFTER_ELSE: "line %1: Template error: 'elseif' is used after 'else' in the same 'if' structure.",
    ELSE_ALREADY_USED: "line %1: Template error: an 'else' statement has already been used in this 'if' structure.",
    INVALID_WIDGET_SYNTAX:
      'line %1: Template error: invalid syntax for the widget statement; expected syntax: @lib:widget',
    UNDECLARED_WIDGET_LIBRARY:
      "line %2: Template error: found widget library '%1', which is undeclared in the wlibs parameter of the 'Template' statement.",
    INVALID_MODIFIER_SYNTAX: "line %2: Template error: invalid modifier syntax '%1'.",
    UNKNOWN_WIDGET: "line %2: Template error: unknown widget '%1'.",
    MACRO_ALREADY_DEFINED: "line %3: Template error: macro '%1' is already defined line %2.",
    SEPARATOR_NOT_FIRST_IN_FOREACH:
      'line %1: Template error: the separator statement can only be used as the first statement inside a {foreach ...} ... {/foreach} loop.',
    INCOMPATIBLE_CREATEVIEW:
      'line %2: Template error: two createView statements with the same view base name must have the same depth (previous definition line %1).',
    INCORRECT_VARIABLE_NAME: "line %2: Template error: incorrect variable name '%1'.",
    INVALID_FOREACH_INKEYWORD:
      "line %2: Template error: invalid foreach syntax, expected one of 'in', 'inView', 'inFilteredView', 'inSortedView', 'inPagedView' but found: '%1'.",
    INVALID_WIDGET_LIBRARY:
      'line %3: Template error: %1 (%2) is not a valid widget library. A widget library must extend vanto.widgetLibs.WidgetLib.',
    INVALID_EVENT_TYPE: "The event type: '%1' is an invalid event type.",
    DEPRECATED_SECTION_CONTENT:
      '%1, line %2:, the section content has been deprecated, please use the macro attribute.',
  },
  $fields: {} as { ALLSTATEMENTS: Record<string, StatementEntry> },
  $constructor: function () {
    this.ALLSTATEMENTS = entries;
  },
});
