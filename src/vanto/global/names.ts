const reservedWords = new Set(
  (
    'abstract boolean break byte case catch char class const continue debugger default delete do double else enum ' +
    'export extends false final finally float for function goto if implements import in instanceof int interface ' +
    'long native new null package private protected public return short static super switch synchronized this ' +
    'throw throws transient true try typeof var void volatile while with constructor prototype'
  ).split(' '),
);

export function isJsReservedWord(word: string): boolean {
  return reservedWords.has(word);
}

export function checkJsVarName(name: string): boolean {
  return /^[a-zA-Z_$][\w$]*$/.test(name) && !reservedWords.has(name);
}

export function splitClasspath(classpath: unknown): { packageName: string; className: string } {
  const path = String(classpath);
  const dot = path.lastIndexOf('.');
  return { packageName: path.slice(0, Math.max(dot, 0)), className: path.slice(dot + 1) };
}

/** Returns whether a class path is valid. If it isn't, logs the reason. */
export function checkClasspath(classpath: unknown, operation: string): classpath is string {
  const context = `${operation}: `;
  if (typeof classpath !== 'string' || classpath === '') {
    Vanto.$logError(Vanto.NULL_CLASSPATH);
    return false;
  }
  const parts = classpath.split('.');
  const className = parts.pop() as string;
  for (const part of parts) {
    if (part === '') {
      Vanto.$logError(Vanto.INVALID_PACKAGENAME_FORMAT, [part, context]);
      return false;
    }
    if (reservedWords.has(part)) {
      Vanto.$logError(Vanto.INVALID_PACKAGENAME_RESERVED, [part, context]);
      return false;
    }
    if (!/^[a-z]\w*$/.test(part)) Vanto.$logInfo(Vanto.INVALID_PACKAGENAME_FORMAT, [part, context]);
  }
  if (!/^[_A-Z]\w*$/.test(className)) {
    Vanto.$logError(Vanto.INVALID_CLASSNAME_FORMAT, [className, context]);
    return false;
  }
  if (reservedWords.has(className)) {
    Vanto.$logError(Vanto.INVALID_CLASSNAME_RESERVED, [className, context]);
    return false;
  }
  return true;
}

type Namespace = Record<string, unknown>;

/**
 * Returns the namespace object at a path below `base`. Creates missing parts unless `create` is false. Returns null if
 * the path is invalid or a part is missing.
 */
export function nspace(path: string, create = true, base: object = Vanto.$global): Namespace | null {
  if (path === '') return base as Namespace;
  const parts = typeof path === 'string' ? path.split('.') : [''];
  if (parts.some((part) => part === '' || reservedWords.has(part))) {
    Vanto.$logError(Vanto.INVALID_NAMESPACE, [path]);
    return null;
  }
  let current = base as Namespace;
  for (const part of parts) {
    if (!current[part]) {
      if (!create) return null;
      current[part] = {};
    }
    current = current[part] as Namespace;
  }
  return current;
}

const classRefCache = new Map<string, unknown>();

export function getClassRef(classpath: string): unknown {
  let classRef = classRefCache.get(classpath);
  if (classRef) return classRef;
  const { packageName, className } = splitClasspath(classpath);
  classRef = nspace(packageName, false)?.[className];
  if (classRef) classRefCache.set(classpath, classRef);
  return classRef || undefined;
}

export function cleanGetClassRefCache(classpath?: string): void {
  if (classpath) classRefCache.delete(classpath);
  else classRefCache.clear();
}
