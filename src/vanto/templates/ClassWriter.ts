import type { Callback } from '#types/definitions';
import type { SourceContext } from './SourceContext';
import type { Statement } from './Statement';
import type { TemplateParameter } from './TemplateParameter';

interface Block {
  text: string[];
  indentation: number;
}

/**
 * A macro or view of the template. `definition` is the statement that defines it. `depth` is the number of indexes
 * after the name of a view, such as 2 for `rows[i][j]`.
 */
interface Definition {
  definition?: Statement;
  depth?: number;
}

/** Passes a statement to the class generator, which compiles it. */
type CompileStatement = (statement: Statement) => void;
type ReportError = (message: string, parameters: unknown[], context?: SourceContext) => void;

/**
 * Collects the source text and the dependencies of a class that is compiled from a template. The text is written into
 * named blocks, which are combined at the end.
 */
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
    /** The line number, in the template, of the statement that is being compiled. */
    line: number;
    errors: boolean;
    wlibs: Record<string, vanto.widgetLibs.WidgetLib>;
    macros: Record<string, Definition>;
    views: Record<string, Definition>;
    _compileStatement: CompileStatement;
    _reportError: ReportError;
    _blocks: Record<string, Block>;
    _currentBlock: Block | undefined;
    _enclosingBlocks: (Block | undefined)[];
    _dependencies: Set<string>;
    _variableCount: number;
  },
  $constructor: function (compileStatement: CompileStatement, reportError: ReportError) {
    this._compileStatement = compileStatement;
    this._reportError = reportError;
    this.line = 0;
    this.errors = false;
    this.wlibs = Object.create(null);
    this.macros = Object.create(null);
    this.views = Object.create(null);
    this._blocks = {};
    this._enclosingBlocks = [];
    this._dependencies = new Set();
    this._variableCount = 0;
  },
  $prototype: {
    processContent(statements: Statement[]): void {
      for (const statement of statements) this.processStatement(statement);
    },
    processStatement(statement: Statement): void {
      this._compileStatement(statement);
    },

    newBlock(name: string, indentation: number): void {
      this._blocks[name] = { text: [], indentation };
    },
    /** Whether a block is open for output. Statements use this to find out whether they are inside a macro. */
    isOutputReady(): boolean {
      return this._currentBlock !== undefined;
    },
    enterBlock(name: string): void {
      this._enclosingBlocks.push(this._currentBlock);
      this._currentBlock = this._blocks[name];
    },
    leaveBlock(): void {
      this._currentBlock = this._enclosingBlocks.pop();
    },
    getBlockContent(name: string): string {
      return this._blocks[name].text.join('');
    },
    write(...pieces: (string | number)[]): void {
      this._currentBlock?.text.push(...pieces.map(String));
    },
    writeln(...pieces: (string | number)[]): void {
      this.write(' '.repeat(this._currentBlock?.indentation ?? 0), ...pieces, '\n');
    },
    increaseIndent(): void {
      if (this._currentBlock) this._currentBlock.indentation++;
    },
    decreaseIndent(): void {
      if (this._currentBlock) this._currentBlock.indentation--;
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
      return `__v_${++this._variableCount}`;
    },
    stringify(text: string): string {
      return vanto.utils.String.stringify(text);
    },
    /**
     * Writes code that assigns the value of an expression to a new variable, and logs `message` if the evaluation
     * fails. Returns the name of the variable.
     */
    wrapExpression(expression: string, statement: Statement, message: string): string {
      const name = this.newVarName();
      const parameters = [this.stringify(expression), statement.lineNumber, this.stringify(statement.name)];
      this.writeln('let ', name, ' = null;');
      this.writeln('try { ', name, ' = eval(', this.stringify(`(${expression})`), '); }');
      this.writeln('catch (error) { this.$logError(', message, ', [', parameters.join(', '), '], error); }');
      return name;
    },
    /**
     * Inside a macro, writes code that stores the line number of the current statement. If the macro throws an
     * exception, the error message contains that number.
     */
    trackLine(line: number): void {
      if (this.isOutputReady()) this.writeln('this["', Vanto.FRAMEWORK_PREFIX, 'currentLineNumber"] = ', line, ';');
    },

    logError(statement: Statement, message: string, parameters: unknown[] = []): void {
      this.errors = true;
      this._reportError(message, [...parameters, statement.lineNumber], this.context);
    },
    logWarn(statement: Statement, message: string, parameters: unknown[] = []): void {
      this.$logWarn(message, [...parameters, statement.lineNumber], this.context);
    },
  },
});
