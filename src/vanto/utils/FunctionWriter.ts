import type { AnyFunction } from '#types/definitions';

interface FunctionWriterFields {
  functionArguments: string[];
  variables: string[];
  out: string[];
  _varIndex: number;
  _unusedTempVariables: string[];
  _usedTempVariables: Set<string>;
  /**
   * For each variable from `createShortcut`, one entry per use that hasn't been released yet. The entry is true if the
   * variable is a temporary one.
   */
  _shortcuts: Map<string, boolean[]>;
}

/** Builds the source code of a function and compiles it. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.FunctionWriter',
  $dependencies: ['vanto.utils.String'],
  $statics: {
    REGULARNAME_REGEXP: /^[a-zA-Z_]\w*$/,
    INVALID_RELEASE_TEMP_VAR:
      'releaseTempVariable was called with parameter %1, but this is not the name of a currently used variable created with createTempVariable.',
    INVALID_RELEASE_SHORTCUT:
      'releaseShortcut was called with parameter %1, but there was no previous call of createShortcut which returned that value.',
  },
  $fields: {} as FunctionWriterFields,
  $constructor: function (functionArguments: string[]) {
    this.functionArguments = functionArguments;
    this.variables = [];
    this.out = [];
    this._varIndex = 0;
    this._unusedTempVariables = [];
    this._usedTempVariables = new Set();
    this._shortcuts = new Map();
  },
  $prototype: {
    stringify(text: string): string {
      return vanto.utils.String.stringify(text);
    },

    addVariable(name: string): void {
      this.variables.push(name);
    },

    /**
     * Returns the name of a temporary variable that isn't in use. If `initial` is given, also writes code that assigns
     * this expression to the variable.
     */
    createTempVariable(initial?: string): string {
      let name = this._unusedTempVariables.pop();
      if (!name) {
        name = `v${++this._varIndex}`;
        this.addVariable(name);
      }
      this._usedTempVariables.add(name);
      if (initial) this.write(name, '=', initial, ';\n');
      return name;
    },

    releaseTempVariable(name: string): void {
      if (this._usedTempVariables.delete(name)) this._unusedTempVariables.push(name);
      else this.$logError(this.INVALID_RELEASE_TEMP_VAR, [name]);
    },

    isRegularVarName(name: string): boolean {
      return this.REGULARNAME_REGEXP.test(name) && !Vanto.isJsReservedWord(name);
    },

    /**
     * Returns the name of a variable that holds the value of an expression. This is the expression itself if it is
     * already a name, or else a temporary variable.
     */
    createShortcut(expression: string): string {
      const isVariableName = this.isRegularVarName(expression);
      const name = isVariableName ? expression : this.createTempVariable(expression);
      const uses = this._shortcuts.get(name) ?? [];
      uses.push(!isVariableName);
      this._shortcuts.set(name, uses);
      return name;
    },

    releaseShortcut(name: string): void {
      const isTemporary = this._shortcuts.get(name)?.pop();
      if (isTemporary === undefined) this.$logError(this.INVALID_RELEASE_SHORTCUT, [name]);
      else if (isTemporary) this.releaseTempVariable(name);
    },

    write(...pieces: string[]): void {
      this.out.push(...pieces);
    },

    getCode(): string {
      this.out = [this.out.join('')];
      return (this.variables.length > 0 ? `var ${this.variables.join(',')};\n` : '') + this.out[0];
    },

    createFunction(): AnyFunction {
      return new Function(...this.functionArguments, this.getCode()) as AnyFunction;
    },

    getDotProperty(name: string): string {
      return this.isRegularVarName(name) ? `.${name}` : `[${this.stringify(name)}]`;
    },

    writeEnsureObjectExists(expression: string): void {
      this.write('if(!', expression, '){', expression, '={};}\n');
    },
  },
});
