import type { Callback } from '#types/definitions';
import type { SourceContext } from './SourceContext';
import type { Statement } from './Statement';
import type { TemplateParameter } from './TemplateParameter';

interface Block {
  text: string[];
  indentation: number;
}

/** Of a macro or view: the statement that defines it and, for a view, the number of its indexes. */
interface Definition {
  definition?: Statement;
  depth?: number;
}

/** Lets the generator handle one statement. */
type Dispatch = (statement: Statement) => void;
type Report = (message: string, parameters: unknown[], context?: SourceContext) => void;

/** Collects the text of one compiled class, in named blocks, and what the class depends on. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.ClassWriter',
  $dependencies: ['vanto.utils.String'],
  $fields: {} as {
    context?: SourceContext;
    allDependencies: boolean;
    callback: Callback;
    tree: Statement;
    debug: boolean;
    templateParam: TemplateParameter;
    /** Line of the statement that is being compiled. */
    line: number;
    errors: boolean;
    wlibs: Record<string, vanto.widgetLibs.WidgetLib>;
    macros: Record<string, Definition>;
    views: Record<string, Definition>;
    _dispatch: Dispatch;
    _report: Report;
    _blocks: Record<string, Block>;
    _current: Block | undefined;
    _left: (Block | undefined)[];
    _dependencies: Set<string>;
    _variables: number;
  },
  $constructor: function (dispatch: Dispatch, report: Report) {
    this._dispatch = dispatch;
    this._report = report;
    this.line = 0;
    this.errors = false;
    this.wlibs = Object.create(null);
    this.macros = Object.create(null);
    this.views = Object.create(null);
    this._blocks = {};
    this._left = [];
    this._dependencies = new Set();
    this._variables = 0;
  },
  $prototype: {
    processContent(statements: Statement[]): void {
      for (const statement of statements) this.processStatement(statement);
    },
    processStatement(statement: Statement): void {
      this._dispatch(statement);
    },

    newBlock(name: string, indentation: number): void {
      this._blocks[name] = { text: [], indentation };
    },
    /** Whether a macro is being written. */
    isOutputReady(): boolean {
      return this._current !== undefined;
    },
    enterBlock(name: string): void {
      this._left.push(this._current);
      this._current = this._blocks[name];
    },
    leaveBlock(): void {
      this._current = this._left.pop();
    },
    getBlockContent(name: string): string {
      return this._blocks[name].text.join('');
    },
    write(...pieces: (string | number)[]): void {
      this._current?.text.push(...pieces.map(String));
    },
    writeln(...pieces: (string | number)[]): void {
      this.write(' '.repeat(this._current?.indentation ?? 0), ...pieces, '\n');
    },
    increaseIndent(): void {
      if (this._current) this._current.indentation++;
    },
    decreaseIndent(): void {
      if (this._current) this._current.indentation--;
    },

    addDependency(classpath: string): void {
      this._dependencies.add(classpath);
    },
    addDependencies(classpaths: readonly string[]): void {
      for (const classpath of [...classpaths].reverse()) this.addDependency(classpath);
    },
    getDependencies(): string {
      const classpaths = [...this._dependencies].map((classpath) => this.stringify(classpath));
      return classpaths.length > 0 ? `$dependencies: [${classpaths.join(',')}],` : '';
    },

    getMacro(name: string): Definition {
      this.macros[name] ??= {};
      return this.macros[name];
    },
    getView(name: string): Definition {
      this.views[name] ??= {};
      return this.views[name];
    },

    newVarName(): string {
      return `__v_${++this._variables}`;
    },
    stringify(text: string): string {
      return vanto.utils.String.stringify(text);
    },
    /** Writes the expression's evaluation under a guard that logs `message`; returns the variable with its value. */
    wrapExpression(expression: string, statement: Statement, message: string): string {
      const name = this.newVarName();
      const parameters = [this.stringify(expression), statement.lineNumber, this.stringify(statement.name)];
      this.writeln('let ', name, ' = null;');
      this.writeln('try { ', name, ' = eval(', this.stringify(`(${expression})`), '); }');
      this.writeln('catch (error) { this.$logError(', message, ', [', parameters.join(', '), '], error); }');
      return name;
    },
    /** Makes the running macro remember its line, for the message of an exception. */
    trackLine(line: number): void {
      if (this.isOutputReady()) this.writeln('this["', Vanto.FRAMEWORK_PREFIX, 'currentLineNumber"] = ', line, ';');
    },

    logError(statement: Statement, message: string, parameters: unknown[] = []): void {
      this.errors = true;
      this._report(message, [...parameters, statement.lineNumber], this.context);
    },
    logWarn(statement: Statement, message: string, parameters: unknown[] = []): void {
      this.$logWarn(message, [...parameters, statement.lineNumber], this.context);
    },
  },
});
