// biome-ignore-all lint/complexity/noUselessEscapeInRegex: messages show the patterns in the form that authors know
import { flowStatements } from './flowStatements';
import { pageStatements } from './pageStatements';
import type { Statement } from './Statement';
import type { StatementEntry } from './StatementEntry';
import { guardExpression, writeBlock } from './statementWriting';

/**
 * Maps statement names of the template language to the rules and code writers that turn parsed
 * statements into JavaScript. Flow and page statements are merged in from their own modules; root,
 * text, expression, macro and call statements are handled here. An entry's `process` gets the
 * writer, the statement and the match of its parameter pattern, and either writes code or logs a
 * compile error. A macro becomes a prototype method whose body comes from its child statements,
 * and output inside it becomes `this.__$write` calls that carry the source line. The singleton at
 * the end publishes the table along with the message texts.
 */
type ClassWriter = vanto.templates.ClassWriter;

function writeTextStatement(writer: ClassWriter, statement: Statement): void {
  writer.writeln('this.__$write(', writer.stringify(statement.paramBlock), ', ', statement.lineNumber, ');');
}

const misusedRootStatement: StatementEntry = {
  container: true,
  inMacro: false,
  process(writer, statement) {
    writer.logError(statement, vanto.templates.Statements.TEMPLATE_STATEMENT_MISUSED, [statement.name]);
  },
};

const entries: Record<string, StatementEntry> = {
  ...flowStatements,
  ...pageStatements,

  Template: misusedRootStatement,
  Library: misusedRootStatement,
  CSSTemplate: misusedRootStatement,
  CSSLibrary: misusedRootStatement,
  TextTemplate: misusedRootStatement,

  '#TEXT#': {
    container: false,
    // Leaves `inMacro` unset because the answer depends on the text: blank text between macros is
    // dropped silently, while any other text there is an error.
    process(writer, statement) {
      if (writer.isOutputReady()) {
        writeTextStatement(writer, statement);
      } else if (/[^ \t\r\n]/.test(statement.paramBlock)) {
        // The messages are read when a statement is processed, since the table is built before the
        // class that holds them is defined.
        const { SHOULD_BE_IN_MACRO } = vanto.templates.Statements;
        writer.logError(statement, SHOULD_BE_IN_MACRO, [`#TEXT# - ${statement.paramBlock}`]);
      }
    },
  },

  '#CDATA#': { inMacro: true, container: false, process: writeTextStatement },

  '#EXPRESSION#': {
    inMacro: true,
    container: false,
    process(writer, statement) {
      const text = statement.paramBlock;
      const pieces: string[] = [];
      let start = 0;
      // Starting `bar` at 0 only lets the loop begin. For "a|b:1|c" the bars at 1 and 5 give "a",
      // "b:1" and "c", and the -1 of the last search ends the loop after the rest has been added.
      // An unescaped "||" produces an empty piece, which the modifier pattern rejects.
      for (let bar = 0; bar >= 0; start = bar + 1) {
        bar = vanto.utils.String.indexOfNotEscaped(text, '|', start);
        pieces.push(bar < 0 ? text.slice(start) : text.slice(start, bar));
      }
      const [expression, ...modifiers] = pieces;
      // No spaces are allowed around the name, so "a| b" is refused. Parameters may contain colons
      // and line breaks.
      const calls = modifiers.map((piece) => /^(\w+)(?::([\s\S]*))?$/.exec(piece));
      const invalidIndex = calls.indexOf(null);
      if (invalidIndex >= 0) {
        writer.logError(statement, vanto.templates.Statements.INVALID_MODIFIER_SYNTAX, [modifiers[invalidIndex]]);
        return;
      }
      // The parentheses keep an expression with a top-level comma together as the first element of
      // the modifier's argument list.
      let value = calls.length > 0 ? `(${expression})` : expression;
      // Each modifier wraps the result of the one before it. "a|b:1|c" calls b with [(a), 1] and
      // then c with that result.
      for (const [, name, parameters] of calls as RegExpExecArray[]) {
        const list = parameters?.trim() ? `${value}, ${parameters}` : value;
        value = `this.$modifier(${writer.stringify(name)}, [${list}])`;
      }
      for (const call of [...calls].reverse()) {
        vanto.templates.Modifiers.initModifier((call as RegExpExecArray)[1], writer);
      }
      const valueCode = guardExpression(writer, statement, value, 'EXCEPTION_IN_EXPRESSION');
      writer.writeln('this.__$write(', valueCode, ', ', statement.lineNumber, ');');
    },
  },

  macro: {
    inMacro: false,
    container: true,
    paramRegexp: /^([_\w]+)\s*(\(\s*([_\w]+\s*(,\s*[_\w]+\s*)*)?\))\s*$/,
    process(writer, statement, [, name, parameters]) {
      const macro = writer.getMacro(name);
      // The first definition wins. A second macro of the same name writes no code, and its error
      // points to the line of the first.
      if (macro.definition) {
        const { MACRO_ALREADY_DEFINED } = vanto.templates.Statements;
        writer.logError(statement, MACRO_ALREADY_DEFINED, [name, macro.definition.lineNumber]);
        return;
      }
      macro.definition = statement;
      // This is code, not a number: the line is read from the template object when the error is
      // logged, so it tells where the running macro had got to.
      const line = `this["${Vanto.FRAMEWORK_PREFIX}currentLineNumber"]`;
      writer.enterBlock('prototype');
      writer.writeln('macro_', name, ': function ', parameters, ' {');
      writer.writeln(' try {');
      writer.increaseIndent();
      writer.increaseIndent();
      // Inside `with (this)` template code can name members without a prefix. A member of the
      // template therefore hides a macro parameter of the same name.
      writeBlock(writer, 'with (this)', statement.content as Statement[]);
      writer.decreaseIndent();
      writer.decreaseIndent();
      writer.writeln(' } catch (error) {');
      // The error is logged and not thrown again, so a macro that called this one carries on after
      // the call.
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
        const errorParameters = `[${statement.lineNumber}, ${writer.stringify(prefix + name)}]`;
        // Tests the object before the dot first; otherwise looking up the macro on a missing
        // object would throw before the message could be logged. The check only logs, and the call
        // is still written after it.
        const libraryCheck = prefix && `!this.${prefix.slice(0, -1)} || `;
        writer.writeln(
          'if (',
          libraryCheck,
          '!',
          macro,
          ') this.$logError(this.MACRO_NOT_FOUND, ',
          errorParameters,
          ');',
        );
      }
      // With a "$" prefix the macro runs on the calling template: "$lib.row(a)" becomes
      // `this.$lib.macro_row.call(this, a);`. With "lib.row(a)" the macro has `this.lib` as its
      // `this`.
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
    // Compiles the content in place and adds nothing around it; the pattern accepts any parameter,
    // which is then ignored.
    process(writer, statement) {
      writer.processContent(statement.content as Statement[]);
    },
  },
};

/** The statements of the template language: what each of them accepts, and the code that it is compiled to. */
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
