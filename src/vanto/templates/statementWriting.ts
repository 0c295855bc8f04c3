import type { Statement } from './Statement';

type ClassWriter = vanto.templates.ClassWriter;

export function writeBlock(writer: ClassWriter, head: string, statements: Statement[]): void {
  writer.writeln(head, ' {');
  writer.increaseIndent();
  writer.processContent(statements);
  writer.decreaseIndent();
  writer.writeln('}');
}

/**
 * Returns the code for the value of an expression. In debug mode, first writes code that evaluates the expression and
 * logs any error, and then returns the name of the variable with the result.
 */
export function guardExpression(
  writer: ClassWriter,
  statement: Statement,
  expression: string,
  messageKey: string,
): string {
  return writer.debug ? writer.wrapExpression(expression, statement, `this.${messageKey}`) : `(${expression})`;
}

/** Returns whether a name is valid for a variable. Logs an error if it contains a reserved word. */
export function isValidVariableName(writer: ClassWriter, statement: Statement, name: string): boolean {
  if (!name.split('.').some((part) => Vanto.isJsReservedWord(part))) return true;
  writer.logError(statement, vanto.templates.Statements.INCORRECT_VARIABLE_NAME, [name]);
  return false;
}

/**
 * Writes the code that sets a template variable. Inside a macro, the variable is local. Elsewhere, it is a member of
 * the template and is set when the template is initialised.
 */
export function writeVariableAssignment(writer: ClassWriter, name: string, generateValue: () => string): void {
  const isLocal = writer.isOutputReady();
  if (!isLocal) writer.enterBlock('globalVars');
  const value = generateValue();
  writer.writeln(isLocal ? 'var ' : 'this.', name, ' = ', value, ';');
  if (!isLocal) writer.leaveBlock();
}
