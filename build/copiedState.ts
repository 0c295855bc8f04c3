import { join } from 'node:path';
import { type AnyNode, type Comment, parse } from 'acorn';
import { compileScripts } from './compile';
import { type Fault, findLineLocations } from './faults';
import { getRelativePath, root } from './registry';
import { listChildren, listNodes } from './syntax';

const changingMethods = /^(set|add|delete|clear|push|pop|shift|unshift|splice|sort|reverse|fill)$/;

/** Returns the variable that an expression begins with, such as `cache` for `cache.rows[0]`. */
function findBaseVariable(node: AnyNode): string | undefined {
  if (node.type === 'MemberExpression') return findBaseVariable(node.object);
  return node.type === 'Identifier' ? node.name : undefined;
}

/** Returns the variable whose value or content a node changes, if it changes one. */
function findChangedVariable(node: AnyNode): string | undefined {
  if (node.type === 'AssignmentExpression') return findBaseVariable(node.left);
  if (node.type === 'UpdateExpression') return findBaseVariable(node.argument);
  if (node.type === 'UnaryExpression' && node.operator === 'delete') return findBaseVariable(node.argument);
  if (node.type !== 'CallExpression' || node.callee.type !== 'MemberExpression') return undefined;
  const { object, property } = node.callee;
  const method = property.type === 'Identifier' ? property.name : '';
  if (method === 'assign' && findBaseVariable(object) === 'Object') return findBaseVariable(node.arguments[0]);
  return changingMethods.test(method) ? findBaseVariable(object) : undefined;
}

const listFunctions = (node: AnyNode): AnyNode[] =>
  /Function/.test(node.type) ? [node] : listChildren(node).flatMap(listFunctions);

/**
 * Lists the top-level variables of a compiled script that its functions change. Each entry consists of the source file,
 * a space and the name. This relies on the compiler, which gives each variable a unique name and puts a comment with
 * the path before the code of each file.
 */
function listChangedVariables(script: string): string[] {
  const comments: Comment[] = [];
  const program = parse(script, { ecmaVersion: 'latest', onComment: comments });
  // The body of the function that the compiler wraps around the script.
  const body = listNodes(program).find(({ type }) => type === 'BlockStatement') ?? program;
  const statements = listChildren(body);
  const changedNames = new Set(
    statements
      .flatMap(listFunctions)
      .flatMap((node) => listNodes(node))
      .map(findChangedVariable),
  );
  const variables = statements.flatMap((node) => (node.type === 'VariableDeclaration' ? node.declarations : []));
  return variables.flatMap(({ id, start }) => {
    if (id.type !== 'Identifier' || !changedNames.has(id.name)) return [];
    const fileComment = comments.findLast(({ end, value }) => end < start && /^ \S+\.\w+$/.test(value));
    return `${fileComment?.value.trim()} ${id.name.replace(/\d+$/, '')}`;
  });
}

/**
 * Finds changing variables in files that several scripts import. Each script contains its own copy of such a file, so a
 * change in one script would not be visible to the others.
 */
export async function findCopiedState(files: string[]): Promise<Fault[]> {
  const scriptsByVariable = new Map<string, string[]>();
  for (const [index, script] of (await compileScripts(files)).entries()) {
    for (const state of new Set(listChangedVariables(script))) {
      scriptsByVariable.set(state, [...(scriptsByVariable.get(state) ?? []), getRelativePath(root, files[index])]);
    }
  }
  return [...scriptsByVariable].flatMap(([state, scripts]) => {
    if (scripts.length === 1) return [];
    const [path, name] = state.split(' ');
    const file = join(root, path);
    const declaration = new RegExp(`\\b(let|const|var) ${name.replaceAll('$', '\\$')}\\d*\\b`);
    const [place = { file, line: 1 }] = findLineLocations(file, (line) => declaration.test(line));
    const text = `"${name}" is changed, but each script that imports this file has its own copy: ${scripts.join(', ')}`;
    return { ...place, text: `${text}. Store it in a class instead` };
  });
}
