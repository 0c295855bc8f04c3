import type { Statement } from './Statement';

type ClassWriter = vanto.templates.ClassWriter;

export function writeBlock(writer: ClassWriter, head: string, statements: Statement[]): void {
  writer.writeln(head, ' {');
  writer.increaseIndent();
  writer.processContent(statements);
  writer.decreaseIndent();
  writer.writeln('}');
}

/** The expression itself or, in the debug form, the variable that holds its guarded value. */
export function guard(writer: ClassWriter, statement: Statement, expression: string, message: string): string {
  return writer.debug ? writer.wrapExpression(expression, statement, `this.${message}`) : `(${expression})`;
}

/** Logs a name that no variable can have. */
export function checkName(writer: ClassWriter, statement: Statement, name: string): boolean {
  if (!name.split('.').some((part) => Vanto.isJsReservedWord(part))) return true;
  writer.logError(statement, vanto.templates.Statements.INCORRECT_VARIABLE_NAME, [name]);
  return false;
}

/** A local variable inside a macro; outside, a member that the template sets when it is made. */
export function writeVariable(writer: ClassWriter, name: string, makeValue: () => string): void {
  const isLocal = writer.isOutputReady();
  if (!isLocal) writer.enterBlock('globalVars');
  const value = makeValue();
  writer.writeln(isLocal ? 'var ' : 'this.', name, ' = ', value, ';');
  if (!isLocal) writer.leaveBlock();
}
