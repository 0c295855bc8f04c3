import type { AnyFunction, Callback, CallbackRecord, InterceptorInfo, JsObject } from '#types/definitions';

interface InterceptorEntry extends CallbackRecord {
  removed?: boolean;
}

export interface Intercepted {
  /** Lists of interceptors, by the class path of the interface and the name of the method. */
  __$interceptors?: Record<string, Record<string, InterceptorEntry[]>> | null;
}

interface InterfaceClass {
  interfaceDefinition: { $classpath: string; $interface?: Record<string, unknown> };
  superInterface?: InterfaceClass | null;
}

type StepHandlers = Record<string, AnyFunction | undefined>;

/**
 * Returns the interceptor's method for one step of a call. For the start of a call to `save`, this is `onSaveCallBegin`
 * or `onsaveCallBegin`.
 */
function findStepHandler(interceptor: StepHandlers, member: string, step: string): AnyFunction | undefined {
  return (
    interceptor[`on${member.charAt(0).toUpperCase()}${member.slice(1)}${step}`] ?? interceptor[`on${member}${step}`]
  );
}

function callStepHandler(this: StepHandlers, info: InterceptorInfo): void {
  findStepHandler(this, info.method, info.step)?.call(this, info);
}

function getInterfaceChain(object: JsObject, interfacePath: string): InterfaceClass[] {
  const chain: InterfaceClass[] = [];
  let current = object.$interfaces[interfacePath] as InterfaceClass | null | undefined;
  if (!current) object.$logError(object.INTERFACE_NOT_SUPPORTED, [interfacePath, object.$classpath]);
  while (current) {
    chain.push(current);
    current = current.superInterface;
  }
  return chain;
}

export function addInterceptor(
  object: JsObject & Intercepted,
  interfacePath: string,
  interceptor: Callback | object,
): void {
  const isCallback = vanto.utils.Type.isCallback(interceptor);
  for (const { interfaceDefinition } of getInterfaceChain(object, interfacePath)) {
    object.__$interceptors ??= {};
    object.__$interceptors[interfaceDefinition.$classpath] ??= {};
    const lists = object.__$interceptors[interfaceDefinition.$classpath];
    for (const member of Object.keys(interfaceDefinition.$interface ?? {})) {
      const stepHandlers = interceptor as StepHandlers;
      if (
        !isCallback &&
        !['CallBegin', 'Callback', 'CallEnd'].some((step) => findStepHandler(stepHandlers, member, step))
      )
        continue;
      lists[member] ??= [];
      lists[member].push(
        isCallback ? object.$normCallback(interceptor as Callback) : { fn: callStepHandler, scope: stepHandlers },
      );
    }
  }
}

export function removeInterceptors(
  object: JsObject & Intercepted,
  interfacePath: string,
  scope?: object | null,
  fn?: AnyFunction | string,
): void {
  if (!object.__$interceptors) return;
  // `fn` can be the name of a method. Look up the method itself, because the code below compares functions.
  const interceptorFunction = fn && object.$normCallback({ fn, scope }).fn;
  for (const { interfaceDefinition } of getInterfaceChain(object, interfacePath)) {
    const lists = object.__$interceptors[interfaceDefinition.$classpath] ?? {};
    for (const member of Object.keys(lists)) {
      lists[member] = lists[member].filter((entry) => {
        entry.removed = (!scope || entry.scope === scope) && (!fn || entry.fn === interceptorFunction);
        return !entry.removed;
      });
    }
  }
}

/**
 * Calls a method through its interceptors, which can change or cancel the call. The interceptor that was added first is
 * called first, and is the last to see the result.
 */
export function callInterceptedMethod(
  object: JsObject,
  method: string,
  args: unknown[],
  callbackPosition: number | null,
  entries: InterceptorEntry[],
): unknown {
  const [entry, ...remainingEntries] = entries;
  if (!entry) return (object as unknown as Record<string, AnyFunction>)[method].apply(object, args);
  if (entry.removed) return callInterceptedMethod(object, method, args, callbackPosition, remainingEntries);

  const info: InterceptorInfo = { step: 'CallBegin', method, args, cancelDefault: false, returnValue: null };
  if (callbackPosition !== null) {
    const callback = args[callbackPosition] as Callback | undefined;
    while (args.length <= callbackPosition) args.push(undefined);
    info.callback = {
      fn: (result: unknown) => callInterceptedCallback(object, entry, info, callback, result),
      scope: object,
    };
    args[callbackPosition] = info.callback;
  }
  object.$callback(entry, info);
  if (!info.cancelDefault) {
    try {
      info.returnValue = callInterceptedMethod(object, method, info.args, callbackPosition, remainingEntries);
    } catch (error) {
      info.exception = error;
    }
    info.step = 'CallEnd';
    delete info.cancelDefault;
    object.$callback(entry, info);
    if (info.exception) throw info.exception;
  }
  return info.returnValue;
}

function callInterceptedCallback(
  object: JsObject,
  entry: InterceptorEntry,
  info: InterceptorInfo,
  callback: Callback | undefined,
  result: unknown,
): unknown {
  if (entry.removed) return object.$callback(callback, result);
  Object.assign(info, { step: 'Callback', callback, callbackResult: result, cancelDefault: false, returnValue: null });
  object.$callback(entry, info);
  return info.cancelDefault ? info.returnValue : object.$callback(callback, info.callbackResult);
}
