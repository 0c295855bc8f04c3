// biome-ignore-all lint/complexity/noUselessEscapeInRegex: messages show the patterns in the form that authors know
import type { StatementEntry } from './StatementEntry';
import { guardExpression, isValidVariableName, writeVariableAssignment } from './statementWriting';

/**
 * The template statements for sections, events, views and widgets. Their compiled code calls methods of the template
 * context.
 */
export const pageStatements: Record<string, StatementEntry> = {
  section: {
    inMacro: true,
    container: null,
    process(writer, statement) {
      const { lineNumber, paramBlock, content } = statement;
      // The second argument tells the context whether content follows. The parameters are inserted
      // as they are, as the last argument.
      writer.writeln('this.__$beginSection(', lineNumber, ', ', String(!!content), ', ', paramBlock, ');');
      // Content still works and only causes a warning. It is written between the begin and end
      // calls, so its output falls inside the section.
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
      // The parentheses keep an expression that contains a comma together as one argument, so the
      // line number stays second.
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
      // An unknown event only causes a warning, and the call is still written.
      if (!Object.hasOwn(supportedEvents, event)) {
        writer.logWarn(statement, vanto.templates.Statements.INVALID_EVENT_TYPE, [event]);
      }
      const callbackCode = `this.$normCallback(${callback})`;
      writer.writeln('this.__$statementOnEvent("', event, '", ', callbackCode, ', ', statement.lineNumber, ');');
    },
  },

  bindRefreshTo: {
    inMacro: true,
    container: false,
    paramRegexp: /^([\s\S]+)$/,
    process(writer, statement, [path]) {
      let steps: (string | number)[];
      // `parse` reports an invalid path by throwing an object with a message and its arguments,
      // which are logged for this statement.
      try {
        steps = vanto.utils.Path.parse(path.trim());
      } catch (error) {
        const { error: message, args } = error as { error: string; args: unknown[] };
        writer.logError(statement, message, args);
        return;
      }
      // Splits off the last step as the property to watch. The steps `data`, `items` and 0 give
      // the property "0" in the container `data.items`. A single step gives null as the property.
      // `pop` shortens `steps`, so it has to run before the container's path is built.
      const property = steps.length > 1 ? writer.stringify(String(steps.pop())) : 'null';
      const container = vanto.utils.Path.pathArrayToString(steps);
      writer.writeln('this.__$bindAutoRefresh(', container, ', ', property, ', ', statement.lineNumber, ');');
    },
  },

  createView: {
    container: false,
    paramRegexp: /^([_\w]+)(\[([^\[\]]+(\]\[[^\[\]]+)*)\])?\s+on\s+([\s\S]+)$/,
    process(writer, statement, [, name, , indexes, , array]) {
      if (!isValidVariableName(writer, statement, name)) return;
      // For `v[i][j] on data.list`, `indexes` is `i][j`, which becomes `(i)` and `(j)`.
      const list = indexes ? indexes.split('][').map((index) => `(${index})`) : [];
      const view = writer.getView(name);
      // Statements that create the same view share this record. The first one sets the definition
      // and the number of indexes, and later ones must match it: `v[i][j]` after `v[i]` is an
      // error. A depth of 0 counts as set, since `??=` replaces only null and undefined.
      view.definition ??= statement;
      view.depth ??= list.length;
      if (view.depth !== list.length) {
        const { INCOMPATIBLE_CREATEVIEW } = vanto.templates.Statements;
        writer.logError(statement, INCOMPATIBLE_CREATEVIEW, [view.definition.lineNumber]);
        return;
      }
      writer.addDependency('vanto.templates.View');
      writeVariableAssignment(writer, name, () => `this.__$createView("${name}", [${list.join(', ')}], (${array}))`);
    },
  },

  repeater: {
    inMacro: true,
    container: false,
    process(writer, statement) {
      writer.addDependency('vanto.templates.Repeater');
      const { paramBlock, lineNumber } = statement;
      const configuration = guardExpression(writer, statement, paramBlock, 'EXCEPTION_IN_REPEATER_PARAMETER');
      // Finds the path in the source text, because the evaluated configuration holds only the
      // value. `content: data.list` passes "data.list" as a third argument, which is left out if
      // nothing matches.
      const [, path] = /\bcontent["']?\s*:\s*([\w$.]+)/.exec(paramBlock) ?? [];
      const list = [lineNumber, configuration, ...(path ? [writer.stringify(path)] : [])].join(', ');
      writer.writeln('this.__$statementRepeater(', list, ');');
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
      // Each library is looked up and checked once per prefix, then kept in the writer. One that
      // fails the check isn't stored.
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
      // The configuration names these classes only in string literals, so they are collected from
      // the source text to be added as dependencies.
      for (const [, , transform] of paramBlock.matchAll(/(["'])(vanto\.widgets\.transform\.[\w.]+)\1/g)) {
        writer.addDependency(transform);
      }
      // With an empty parameter block, `undefined` fills the place, so the line number remains the
      // fourth argument.
      const configuration = paramBlock.trim()
        ? guardExpression(writer, statement, paramBlock, 'EXCEPTION_IN_CONTROL_PARAMETERS')
        : 'undefined';
      const list = `(${writer.stringify(classpath)}, "${name}", ${configuration}, ${lineNumber})`;
      if (content) {
        // The end call stands inside the `if`, so it runs only when the begin call returned a
        // truthy value. Otherwise, the content is skipped, too.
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
