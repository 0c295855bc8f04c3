/*
 * Turns the text of a template into the source text of a class. The text is parsed into a tree of
 * statements, the record in the root statement is evaluated and normalized, widget libraries are
 * loaded if the record has a map of them, and then the statements write their code into the blocks
 * of a `ClassWriter`, from which the class is put together. Subclasses adapt this by overriding
 * prototype fields such as `_parserName` and `_rootStatement`. What belongs to a single
 * compilation is kept in its writer, not in the generator, so another one can start while
 * libraries are loading. Failures are logged, and the callback then receives a null `classDef`.
 */
import type { Callback, LoaderType } from '#types/definitions';
import type { CompiledTemplate } from './CompiledTemplate';
import type { SourceContext } from './SourceContext';
import type { Statement } from './Statement';
import type { StatementEntry } from './StatementEntry';
import type { TemplateParameter } from './TemplateParameter';

type ClassWriter = vanto.templates.ClassWriter;

/**
 * A prototype member of the compiled class. Its value comes from the template's root statement, for example from
 * `$width` in `{Template { $width: ... }}`.
 */
interface InitialMember {
  member: string;
  /**
   * The field of the root statement's record that supplies the value. Null and undefined both mean
   * that the template doesn't set it.
   */
  key: '$macrolibs' | '$csslibs' | '$width' | '$height' | '$prefix';
  /**
   * Source text, not a value: it is written unchanged into a template that has no `$extends` and
   * doesn't set the key. A string would therefore need its own quotes.
   */
  fallback: string;
  /**
   * True if the value is a map whose entries are added to those of the parent class. Otherwise the value replaces that
   * of the parent class.
   */
  merge?: boolean;
}

/**
 * A statement in neither this list nor `_additionalStatements` is reported as unknown. In a style
 * sheet, the parser even takes its braces for those of a CSS rule. Widget statements are looked up
 * as '@', so a generator that supports them has to add that name.
 */
const commonStatements = [
  ...['#TEXT#', '#CDATA#', '#EXPRESSION#', 'if', 'elseif', 'else', 'for', 'foreach', 'separator'],
  ...['var', 'set', 'checkDefault', 'macro', 'call', 'memo'],
];

/**
 * The blocks to create, with the number of spaces before each of their lines. `globalVars` has 5
 * because its text ends up inside the `with` block of `__$initTemplate`, which is itself indented
 * by 4. Text written to a block that doesn't exist is dropped without an error.
 */
const blockIndentations = { classDefinition: 0, prototype: 2, globalVars: 5, initTemplate: 3, classInit: 3 };

/**
 * Gives the name under which a class reaches its parent: 'app.views.Main' becomes 'Main', for use
 * in `this.$Main`. A class path without a dot is returned whole, since `lastIndexOf` then gives -1
 * and the slice starts at 0.
 */
function lastName(classpath: string): string {
  return classpath.slice(classpath.lastIndexOf('.') + 1);
}

function serialize(value: unknown): string {
  return vanto.utils.Json.convertToJsonString(value) as string;
}

/**
 * The base class of the template compilers. Each of them compiles one kind of template, such as style sheets, into the
 * source text of a class.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.ClassGenerator',
  $dependencies: [
    'vanto.templates.CfgBeans',
    'vanto.templates.ClassWriter',
    'vanto.templates.Statements',
    'vanto.templates.TreeBeans',
    'vanto.core.environment.Environment',
    'vanto.core.JsonValidator',
    'vanto.utils.Json',
    'vanto.widgetLibs.environment.WidgetLibsSettings',
  ],
  $statics: {
    TEMPLATE_STATEMENT_EXPECTED:
      "Template error: please check that the whole template is enclosed in a '%1' statement.",
    ERROR_IN_TEMPLATE_PARAMETER: "Template error, while evaluating the parameter of the '%1' statement.",
    CHECK_ERROR_IN_TEMPLATE_PARAMETER:
      "Template error: the parameter of the '%1' statement does not respect the bean definition.",
    UNKNOWN_STATEMENT: "line %2: Template error: unknown statement '%1'.",
    EXPECTED_CONTAINER: "line %2: Template error: statement '%1' must be used as a container.",
    UNEXPECTED_CONTAINER: "line %2: Template error: statement '%1' cannot be used as a container.",
    SHOULD_BE_OUT_OF_MACRO: "line %2: Template error: statement '%1' cannot be used in a macro.",
    INVALID_STATEMENT_SYNTAX:
      "line %3: Template error: invalid parameter for statement '%1'; it should respect the regular expression %2.",
    WIDGET_LIBRARY_NOT_LOADED: 'line %2: Template error: one of the widget libraries %1 could not be loaded.',
    EXCEPTION_IN_GENERATION: 'line %1: Template error: the statement could not be compiled.',
  },
  $fields: {} as {
    _parser: { parseTemplate(text: string, context?: SourceContext, statements?: object): Statement | null };
    /**
     * Follows the debug mode of the environment and decides whether line numbers are tracked. It
     * is independent of the `debug` argument of `parseTemplate`, which is passed on to the writer
     * and the result.
     */
    _debug: boolean;
    /**
     * Also passed to the parser, so a name that is added here changes how style sheets are parsed.
     */
    _statements: Record<string, StatementEntry>;
  },
  // Reads `_parserName` and `_additionalStatements`, so subclasses must define them on the
  // prototype. The parser isn't among the `$dependencies` of this class and has to be loaded
  // before a generator is created.
  $constructor: function () {
    const environment = vanto.core.environment.Environment;
    this._debug = environment.isDebug();
    environment.$on({ debugChanged: { fn: this._onDebugChange, scope: this } });
    this._parser = vanto.templates[this._parserName];
    const names = [...commonStatements, ...this._additionalStatements];
    this._statements = Object.fromEntries(names.map((name) => [name, vanto.templates.Statements.ALLSTATEMENTS[name]]));
  },
  // Removes the listener that the constructor registered. Otherwise the environment would go on
  // calling a disposed generator.
  $destructor: function () {
    vanto.core.environment.Environment.$unregisterListeners(this);
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    _parserName: 'TplParser' as 'TplParser' | 'CSSParser',
    /** The names of the statements that this kind of template can use in addition to `commonStatements`. */
    _additionalStatements: [] as readonly string[],
    _rootStatement: '',
    _classType: 'JS' as LoaderType,
    _baseClass: '',
    _parameterBean: '',
    _initialMembers: [] as readonly InitialMember[],

    // Also affects a compilation that is still waiting for its libraries, since `_debug` is read
    // again for each statement.
    _onDebugChange(): void {
      this._debug = vanto.core.environment.Environment.isDebug();
    },
    // Returns the table itself, not a copy, so changes to it affect later compilations.
    getStatements(): Record<string, StatementEntry> {
      return this._statements;
    },

    /**
     * Compiles the source text of a template, and passes the result to the callback. If the template has errors,
     * `classDef` is null in that result.
     */
    parseTemplate(
      text: string,
      allDependencies: boolean,
      callback: Callback,
      context?: SourceContext,
      debug?: unknown,
    ): void {
      const tree = this._parser.parseTemplate(text, context, this._statements);
      if (tree) this.parseTemplateFromTree(tree, allDependencies, callback, context, debug);
      else this.$callback(callback, { classDef: null });
    },

    // Compiles a tree that has already been parsed. The callback can run after this method has
    // returned, because widget libraries may have to be loaded first. With `allDependencies`,
    // those libraries also become dependencies of the compiled class.
    parseTemplateFromTree(
      tree: Statement,
      allDependencies: boolean,
      callback: Callback,
      context?: SourceContext,
      debug?: unknown,
    ): void {
      vanto.core.JsonValidator.check(tree, 'vanto.templates.TreeBeans.Root');
      // The first function can refer to `writer` because it runs only after the assignment. It
      // closes a loop: a container statement passes its content to the writer, which hands each
      // nested statement back to `_processStatement`.
      const writer: ClassWriter = new vanto.templates.ClassWriter(
        (statement) => this._processStatement(writer, statement),
        (message, parameters, source) => this.$logError(message, parameters, source),
      );
      // Must come before the parameter is read, because errors found there are logged with the
      // tree and the context.
      Object.assign(writer, { tree, allDependencies, callback, context, debug: debug === true });
      const parameter = this._readTemplateParameter(writer);
      if (!parameter) {
        this._reportCompilationResult(writer, null);
        return;
      }
      writer.templateParam = parameter;
      // Template and library records have at least an empty map here, so they also get the default
      // libraries. Style sheet records have no `$wlibs` and are compiled at once.
      if (parameter.$wlibs) this._loadLibrariesAndCompile(writer, parameter.$wlibs);
      else this._compileTemplate(writer);
    },

    // Ends a compilation, whether it succeeded or not. The fields are taken from the writer before
    // it is disposed of, and the writer must not be used afterwards.
    _reportCompilationResult(writer: ClassWriter, classDef: string | null): void {
      const { callback, tree, debug } = writer;
      writer.$dispose();
      const result: CompiledTemplate = classDef === null ? { classDef } : { classDef, tree, debug };
      this.$callback(callback, result);
    },

    /** Loads the widget libraries of the template and the default libraries, then compiles the template. */
    _loadLibrariesAndCompile(writer: ClassWriter, libraries: Record<string, string>): void {
      for (const [prefix, classpath] of Object.entries(
        vanto.widgetLibs.environment.WidgetLibsSettings.getWidgetLibs(),
      )) {
        // The template's own choice wins. If it maps `a` to X and the defaults map `a` to Y and
        // `b` to Z, the result is X for `a` and Z for `b`. This changes the map in `templateParam`
        // itself.
        libraries[prefix] ??= classpath;
      }
      const classes = Object.values(libraries);
      if (writer.allDependencies) for (const classpath of classes) writer.addDependency(classpath);
      Vanto.load({
        classes,
        oncomplete: () => this._compileTemplate(writer),
        // The message lists the whole set of libraries, since the handler isn't told which one
        // failed.
        onerror: () => {
          writer.logError(writer.tree, this.WIDGET_LIBRARY_NOT_LOADED, [classes.join(', ')]);
          this._reportCompilationResult(writer, null);
        },
      });
    },

    _compileTemplate(writer: ClassWriter): void {
      let classDef: string | null = null;
      try {
        classDef = this._generateClass(writer);
      } catch (error) {
        // `line` was set when the last statement was started, so the message points to the
        // statement that threw the exception or to one nested in it.
        this.$logError(this.EXCEPTION_IN_GENERATION, [writer.line], error);
      }
      // Stands outside the `try`, so that an exception from the callback isn't logged as a
      // compilation error.
      this._reportCompilationResult(writer, classDef);
    },

    /**
     * Returns the record in the template's root statement, which contains the class path and other settings. Logs an
     * error and returns null if the statement or the record is invalid.
     */
    _readTemplateParameter(writer: ClassWriter): TemplateParameter | null {
      const name = this._rootStatement;
      const [root, ...otherStatements] = writer.tree.content as Statement[];
      // Anything beside the root statement is an error too, for example a macro that follows the
      // closing tag. An empty tree gives an undefined `root` and ends here as well.
      if (root?.name !== name || otherStatements.length > 0) {
        writer.logError(writer.tree, this.TEMPLATE_STATEMENT_EXPECTED, [name]);
        return null;
      }
      if (!root.content) {
        writer.logError(root, this.EXPECTED_CONTAINER, [name]);
        return null;
      }
      const request = { json: null as TemplateParameter | null, beanName: this._parameterBean };
      try {
        // The parentheses make the braces an object literal. Without them, `{ $width: 1 }` would
        // be read as a block with a label.
        request.json = Vanto.eval(`(${root.paramBlock})`) as TemplateParameter;
      } catch {
        writer.logError(root, this.ERROR_IN_TEMPLATE_PARAMETER, [name]);
        return null;
      }
      // The record is read from `request.json` again afterwards, so an object that the validator
      // puts there in its place is used.
      if (!vanto.core.JsonValidator.normalize(request) || !request.json?.$classpath) {
        writer.logError(root, this.CHECK_ERROR_IN_TEMPLATE_PARAMETER, [name]);
        return null;
      }
      return request.json;
    },

    /**
     * Compiles a statement, using the entry for its name in `_statements`. Logs an error if the statement is invalid.
     */
    _processStatement(writer: ClassWriter, statement: Statement): void {
      const name = statement.name.startsWith('@') ? '@' : statement.name;
      // The own-property check keeps a statement such as `{toString}` from finding a method
      // inherited from `Object.prototype`.
      const entry = Object.hasOwn(this._statements, name) ? this._statements[name] : null;
      writer.line = statement.lineNumber;
      let message = '';
      if (!entry) message = this.UNKNOWN_STATEMENT;
      else if (entry.container === true && !statement.content) message = this.EXPECTED_CONTAINER;
      else if (entry.container === false && statement.content) message = this.UNEXPECTED_CONTAINER;
      else if (entry.inMacro === true && !writer.isOutputReady()) {
        message = vanto.templates.Statements.SHOULD_BE_IN_MACRO;
      } else if (entry.inMacro === false && writer.isOutputReady()) message = this.SHOULD_BE_OUT_OF_MACRO;
      // An invalid statement is skipped but its siblings are still compiled, so one run can report
      // several errors. The test of `entry` only narrows its type, since a missing entry has
      // already set a message.
      if (message || !entry) {
        writer.logError(statement, message, [name]);
        return;
      }
      // Without a regular expression, any parameter matches, even an empty one, so `process` can
      // rely on `match`. A `paramRegexp` must not have the flag `g`, with which `exec` would start
      // where the previous match ended.
      const match = (entry.paramRegexp ?? /^[\s\S]*$/).exec(statement.paramBlock);
      if (!match) {
        writer.logError(statement, this.INVALID_STATEMENT_SYNTAX, [name, String(entry.paramRegexp)]);
        return;
      }
      // Comes before the statement's own code, so that the number is already stored if that code
      // fails.
      if (this._debug) writer.trackLine(statement.lineNumber);
      entry.process(writer, statement, match);
    },

    /** Returns the source text of the compiled class, or null if any statement has errors. */
    _generateClass(writer: ClassWriter): string | null {
      const parameter = writer.templateParam;
      const { $classpath, $extends } = parameter;
      writer.addDependencies(parameter.$dependencies);
      // The blocks must exist before statements write to them, but none is entered yet. This is
      // how statements directly in the root are recognized as being outside a macro.
      for (const [name, indentation] of Object.entries(blockIndentations)) writer.newBlock(name, indentation);
      const parent = `this.$${lastName($extends ?? this._baseClass)}`;
      // For the template 'app.Main', the script class is 'app.MainScript', which the generated
      // code reaches as `this.$MainScript`.
      const scriptPath = parameter.$hasScript ? `${$classpath}Script` : null;
      const script = scriptPath && `this.$${lastName(scriptPath)}`;
      if (scriptPath) writer.addDependency(scriptPath);

      writer.processContent((writer.tree.content as Statement[])[0].content as Statement[]);
      if (writer.errors) return null;

      // The order matters: the text of `$init` ends with a comma and that of `__$initTemplate`
      // doesn't, so the latter must be the last member of the prototype.
      this._writeInitMethod(writer, scriptPath);
      this._writeInitTemplateMethod(writer, $extends ? parent : null);

      writer.enterBlock('classDefinition');
      writer.writeln('Vanto.classDefinition({');
      writer.writeln('$classpath: ', writer.stringify($classpath), ',');
      writer.writeln('$extends: ', writer.stringify($extends ?? this._baseClass), ',');
      if ($extends) writer.writeln('$extendsType: ', writer.stringify(this._classType), ',');
      writer.writeln('$constructor: function () {');
      writer.writeln(' ', parent, '.constructor.call(this);');
      if (script) writer.writeln(' ', script, '.constructor.call(this);');
      writer.writeln('},');
      writer.writeln('$destructor: function () {');
      // The script is destroyed before the parent, the reverse of the order in the constructor.
      if (script) writer.writeln(' ', script, '.$destructor.call(this);');
      writer.writeln(' ', parent, '.$destructor.call(this);');
      writer.writeln('},');
      // Must follow the compilation of the statements, which can add dependencies of their own.
      this._writeDependencies(writer);
      writer.writeln('$prototype: {');
      writer.write(writer.getBlockContent('prototype'));
      writer.writeln('}');
      writer.writeln('});');
      writer.leaveBlock();
      return writer.getBlockContent('classDefinition');
    },

    _writeDependencies(writer: ClassWriter): void {
      const { $res, $templates, $css, $macrolibs, $csslibs, $texts } = writer.templateParam;
      // Keeps only the class paths: `{ a: 'app.A' }` gives `['app.A']`. An empty map gives null,
      // so that its key is left out below.
      const getClasspaths = (map?: Record<string, string>): string[] | null => {
        const list = vanto.utils.Array.extractValuesFromMap(map ?? {}) as string[];
        return list.length > 0 ? list : null;
      };
      const keys = {
        $resources: $res,
        $templates,
        $css,
        $macrolibs: getClasspaths($macrolibs),
        $csslibs: getClasspaths($csslibs),
        $texts,
      };
      const dependencies = writer.getDependencies();
      if (dependencies) writer.writeln(dependencies);
      for (const [key, value] of Object.entries(keys)) {
        if (value) writer.writeln(key, ': ', serialize(value), ',');
      }
    },

    /**
     * Writes the `$init` method, which adds members to the prototype when the class is built. Omits the method if there
     * is nothing to add.
     */
    _writeInitMethod(writer: ClassWriter, scriptPath: string | null): void {
      const parameter = writer.templateParam;
      writer.enterBlock('classInit');
      for (const { member, key, fallback, merge } of this._initialMembers) {
        // Only null and undefined count as missing, so a `$prefix` of false is written.
        const value = parameter[key] ?? null;
        const text = value === null ? fallback : serialize(value);
        if (!parameter.$extends) {
          writer.writeln('prototype.', member, ' = ', text, ';');
        } else if (value !== null && merge) {
          // The entries are copied into a new object, because `prototype[member]` is still the map
          // inherited from the parent class, and adding to it would change the parent. The
          // template's own entries are copied last and replace inherited ones with the same key.
          const name = writer.newVarName();
          writer.writeln('var ', name, ' = {};');
          writer.writeln('Vanto.copyObject(prototype.', member, ', ', name, ');');
          writer.writeln('Vanto.copyObject(', text, ', ', name, ');');
          writer.writeln('prototype.', member, ' = ', name, ';');
        } else if (value !== null) {
          writer.writeln('prototype.', member, ' = ', text, ';');
        }
      }
      if (scriptPath) {
        // The path is written without quotes, so the generated code refers to the script class
        // itself. That class is loaded by then, as it is a dependency.
        writer.writeln('vanto.core.TplClassLoader._importScriptPrototype(', scriptPath, ', prototype);');
      }
      writer.leaveBlock();
      const initCode = writer.getBlockContent('classInit');
      if (!initCode) return;
      writer.enterBlock('prototype');
      writer.writeln('$init: function (prototype) {');
      writer.write(initCode);
      writer.writeln('},');
      writer.leaveBlock();
    },

    /** Writes the method that sets the variables declared outside the template's macros. */
    _writeInitTemplateMethod(writer: ClassWriter, parent: string | null): void {
      const variables = writer.getBlockContent('globalVars');
      writer.enterBlock('prototype');
      writer.writeln('__$initTemplate: function () {');
      // The parent's variables are set first, so that those of this template can build on them. If
      // that fails, nothing more is set.
      if (parent) writer.writeln(' if (!', parent, '.__$initTemplate.call(this)) return false;');
      writer.write(writer.getBlockContent('initTemplate'));
      if (variables) {
        writer.writeln(' try {');
        // Lets the expressions use members of the template without `this`. The generated code
        // can't run in strict mode, where `with` is a syntax error.
        writer.writeln('  with (this) {');
        writer.write(variables);
        writer.writeln('  }');
        writer.writeln(' } catch (error) {');
        const classpath = writer.stringify(writer.templateParam.$classpath);
        writer.writeln('  this.$logError(this.EXCEPTION_IN_VARINIT, [', classpath, '], error);');
        writer.writeln('  return false;');
        writer.writeln(' }');
      }
      writer.writeln(' return true;');
      writer.writeln('}');
      writer.leaveBlock();
    },
  },
});
