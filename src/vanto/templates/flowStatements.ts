// biome-ignore-all lint/complexity/noUselessEscapeInRegex: messages show the patterns in the form that authors know
import type { Statement } from './Statement';
import type { StatementEntry } from './StatementEntry';
import { guardExpression, isValidVariableName, writeBlock, writeVariableAssignment } from './statementWriting';

type ClassWriter = vanto.templates.ClassWriter;

/**
 * Both keys store notes on statement objects while code is generated. `foreach` leaves the name of
 * its counter variable for `separator`, and `else` marks the `if` that it belongs to.
 */
const counterKey = 'vanto:foreachCounter';
const elseSeen = 'vanto:elsepresent';

/**
 * The loop keywords that iterate over a view. If `paged` is true, the loop visits only the current page. `condition`
 * names a property: the loop skips the items for which it is false.
 */
const viewLoops: Record<string, { paged?: boolean; condition?: string }> = {
  inSortedView: {},
  inFilteredView: { condition: '.filteredIn' },
  inPagedView: { paged: true },
  inView: { paged: true },
};

/**
 * Closes the current branch of the enclosing `if` statement and returns that statement. Logs an error and returns null
 * if there is no enclosing `if`, or if its `else` branch has already begun.
 */
function closeIfBranch(writer: ClassWriter, statement: Statement, messageAfterElse: string): Statement | null {
  // `elseif` and `else` are children of their `if`, so they are processed in the middle of its
  // content.
  const parent = statement.parent as Statement;
  let message = '';
  if (parent.name !== 'if') message = vanto.templates.Statements.ELSE_WITHOUT_IF;
  else if (parent[elseSeen]) message = messageAfterElse;
  if (message) {
    writer.logError(statement, message);
    return null;
  }
  // Only the indent is reduced here. The caller has to write the line that closes the branch and
  // opens the next one, and then increase the indent again.
  writer.decreaseIndent();
  return parent;
}

/** The template statements for conditions, loops and variables. */
export const flowStatements: Record<string, StatementEntry> = {
  if: {
    inMacro: true,
    container: true,
    process(writer, statement) {
      writeBlock(writer, `if (${statement.paramBlock})`, statement.content as Statement[]);
      // `else` sets this mark while the content is written. Without the removal, generating code
      // from the same statement again would reject its valid `else`.
      delete statement[elseSeen];
    },
  },

  elseif: {
    inMacro: true,
    container: false,
    process(writer, statement) {
      if (!closeIfBranch(writer, statement, vanto.templates.Statements.ELSEIF_AFTER_ELSE)) return;
      // Closes one brace and opens another, so the block that the `if` statement began stays
      // balanced.
      writer.writeln('} else if (', statement.paramBlock, ') {');
      writer.increaseIndent();
    },
  },

  else: {
    inMacro: true,
    container: false,
    paramRegexp: /^$/,
    process(writer, statement) {
      const condition = closeIfBranch(writer, statement, vanto.templates.Statements.ELSE_ALREADY_USED);
      if (!condition) return;
      // From now on, `closeIfBranch` rejects any further `else` or `elseif` of the same `if`.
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
      if (!isValidVariableName(writer, statement, name)) return;
      // `Object.hasOwn` keeps a keyword such as `constructor` from finding an inherited member of
      // `viewLoops`.
      const view = Object.hasOwn(viewLoops, keyword) ? viewLoops[keyword] : null;
      if (keyword !== 'in' && keyword !== 'inArray' && !view) {
        writer.logError(statement, vanto.templates.Statements.INVALID_FOREACH_INKEYWORD, [keyword]);
        return;
      }
      // The generated code stores the collection in a variable, so the author's expression isn't
      // evaluated again for each item.
      const items = writer.newVarName();
      const position = writer.newVarName();
      const value = guardExpression(writer, statement, collection, 'ITERABLE_UNDEFINED');
      writer.writeln('let ', items, ' = ', value, ';');
      const parameters = `["foreach", ${statement.lineNumber}]`;
      writer.writeln('if (', items, ' == null) this.$logError(this.ITERABLE_UNDEFINED, ', parameters, ');');
      writer.writeln('var ', name, '_ct = 0;');
      // Has to be set before the content is processed, since a `separator` inside reads it.
      statement[counterKey] = `${name}_ct`;

      // The bounds for `inArray`, which the view loops override. Three items give 0 to 2. An empty
      // array gives 0 to -1, so the body never runs.
      let first = '0';
      let last = `${items}.length - 1`;
      let item = `${items}[${position}]`;
      let condition = '';
      if (keyword === 'in') {
        // `Object()` turns null into an empty object, so the loop has no passes. The keys are
        // collected up front: properties that the body adds aren't visited, and `_index` is a
        // string here.
        writer.writeln('for (const ', position, ' of Object.keys(Object(', items, '))) {');
        condition = `!this.$json.isMetadata(${position})`;
      } else {
        if (view) {
          // Must come before the code that reads `items`, `pages` and `currentPageIndex`, since
          // the bounds are taken from them.
          writer.writeln(items, '.refresh();');
          last = `${items}.items.length - 1`;
          item = `${name}_info.value`;
          condition = view.condition ? `${name}_info${view.condition}` : '';
        }
        if (view?.paged) {
          // The page index is read once, so the loop stays on that page even if its body changes
          // the current page. Items between the bounds that have another `pageIndex` are skipped.
          const page = writer.newVarName();
          writer.writeln('const ', page, ' = ', items, '.currentPageIndex;');
          first = `${items}.pages[${page}].firstItemIndex`;
          last = `${items}.pages[${page}].lastItemIndex`;
          condition = `${name}_info.pageIndex === ${page}`;
        }
        // The upper bound is also evaluated once, so items appended by the body aren't visited.
        const end = writer.newVarName();
        const head = `let ${position} = ${first}, ${end} = ${last}; ${position} <= ${end}; ${position}++`;
        writer.writeln('for (', head, ') {');
      }
      writer.increaseIndent();
      // Must precede the condition, which reads `_info` for views. The author's variables use
      // `var`, so they keep their last values after the loop.
      if (view) writer.writeln('var ', name, '_info = ', items, '.items[', position, '];');
      if (condition) writer.writeln('if (!(', condition, ')) continue;');
      writer.writeln('var ', name, '_index = ', position, ';');
      writer.writeln('var ', name, ' = ', item, ';');
      // Comes after the `continue`, so it counts only the visited items. If the second of three
      // items is filtered out, `_index` is 0 and 2, but `_ct` is 1 and 2.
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
      // One text, such as a line break after the loop's head, may come before the separator.
      const isFirst = first === statement || (first.name === '#TEXT#' && second === statement);
      if (loop.name !== 'foreach' || !isFirst) {
        writer.logError(statement, vanto.templates.Statements.SEPARATOR_NOT_FIRST_IN_FOREACH);
        return;
      }
      // The counter is 1 for the first visited item, so the separator appears from the second one
      // on. Using the counter instead of the index avoids a leading separator when the first items
      // are skipped.
      writeBlock(writer, `if (${loop[counterKey]} > 1)`, statement.content as Statement[]);
    },
  },

  var: {
    container: false,
    paramRegexp: /^([_\w]+)\s*=([\s\S]*)$/,
    // The pattern splits at the first `=`, so `a = b == c` assigns `b == c` to `a`.
    process(writer, statement, [, name, value]) {
      if (!isValidVariableName(writer, statement, name)) return;
      writeVariableAssignment(writer, name, () =>
        guardExpression(writer, statement, value, 'EXCEPTION_IN_VAR_EXPRESSION'),
      );
    },
  },

  set: {
    inMacro: true,
    container: false,
    paramRegexp: /^([_\w]+(?:\.[_\w]+)*)\s*([\+\-]?\=)([\s\S]*)$/,
    // The target may be a path and the operator may be `=`, `+=` or `-=`. For example, `a.b += 2`
    // is split into `a.b`, `+=` and `2`.
    process(writer, statement, [, target, operator, value]) {
      if (!isValidVariableName(writer, statement, target)) return;
      const valueCode = guardExpression(writer, statement, value, 'EXCEPTION_IN_SET_EXPRESSION');
      writer.writeln(target, ' ', operator, ' ', valueCode, ';');
    },
  },

  checkDefault: {
    inMacro: true,
    container: false,
    paramRegexp: /^([_\w]+)\s*\=([\s\S]*)$/,
    process(writer, statement, [, name, value]) {
      if (!isValidVariableName(writer, statement, name)) return;
      // `typeof` doesn't throw for a name that was never declared. A variable that is null keeps
      // its value, since its type is "object". The default expression is evaluated only inside
      // this block.
      writer.writeln('if (typeof ', name, ' === "undefined") {');
      writer.increaseIndent();
      writer.writeln(
        name,
        ' = ',
        guardExpression(writer, statement, value, 'EXCEPTION_IN_CHECKDEFAULT_EXPRESSION'),
        ';',
      );
      writer.decreaseIndent();
      writer.writeln('}');
    },
  },
};
