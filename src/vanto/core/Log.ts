/*
 * Filters log messages by class path and level, then hands them to appenders. The singleton's
 * constructor gives framework objects `$logDebug` to `$logError`, which forward to `debug` to
 * `error` here with the caller's class path. Those four add the numeric level and meet in `log`,
 * which checks the level, fills in the text and calls the appender method of the same name. The
 * order of `levels` must match the `LEVEL_` constants, because level 1 is read from index 0.
 */
import type { Logging } from '#types/definitions';
import type { Appender } from './log/Appender';

const levels = ['debug', 'info', 'warn', 'error'] as const;

/** Installs the logging methods on the global `Vanto` object and on all objects of the framework. */
function installLogMethods(logMethods: Logging): void {
  Object.assign(vanto.core.JsObject.prototype, logMethods);
  Object.assign(Vanto, logMethods);
}

function createLogMethod(level: (typeof levels)[number]): Logging['$logError'] {
  // A normal function, not an arrow function, so that `this` is the logging object and its
  // `$classpath` is reported. `vanto.core.Log` is looked up at each call.
  return function (this: { $classpath: string }, message, parameters, object) {
    vanto.core.Log[level](this.$classpath, message, parameters, object);
    return '';
  };
}

/**
 * Takes over `$logError` once the singleton is disposed of. Placeholders in the message stay
 * unfilled, as the parameters are ignored.
 */
function alertError(this: { $classpath: string }, message: string): string {
  Vanto.$window?.alert(`Error after vanto.core.Log is disposed:\nin:${this.$classpath}\nmsg:${message}`);
  return '';
}

export default Vanto.classDefinition({
  $classpath: 'vanto.core.Log',
  $singleton: true,
  $statics: {
    LEVEL_DEBUG: 1,
    LEVEL_INFO: 2,
    LEVEL_WARN: 3,
    LEVEL_ERROR: 4,
  },
  $fields: {} as { _levels: Map<string, number>; _appenders: Appender[] },
  $constructor: function () {
    this._levels = new Map([['*', Vanto.debug ? this.LEVEL_DEBUG : this.LEVEL_ERROR]]);
    this._appenders = [new vanto.core.log.DefaultAppender()];
    installLogMethods({
      $logDebug: createLogMethod('debug'),
      $logInfo: createLogMethod('info'),
      $logWarn: createLogMethod('warn'),
      $logError: createLogMethod('error'),
    });
  },
  $destructor: function () {
    // This also removes the "*" entry, so nothing is enabled while the appenders are being
    // disposed of.
    this.resetLoggingLevels();
    this.clearAppenders();
    const logNothing = (): string => '';
    // The installed methods call `vanto.core.Log`, so they must be replaced when it goes away.
    installLogMethods({ $logDebug: logNothing, $logInfo: logNothing, $logWarn: logNothing, $logError: alertError });
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    isValidLevel(level: number): boolean {
      // Level 0 gives index -1 and 2.5 gives index 1.5, both undefined and so invalid. The string
      // "2" passes, which is why `setLoggingLevel` stores `Number(level)`.
      return levels[Number(level) - 1] !== undefined;
    },
    /** Sets the logging level of a class path, a package, everything below a package ("a.b.*") or all classes ("*"). */
    setLoggingLevel(name: string, level: number): void {
      if (this.isValidLevel(level)) this._levels.set(name, Number(level));
      else this.error(this.$classpath, 'Invalid level passed to setLoggingLevel');
    },
    resetLoggingLevels(): void {
      // With "*" gone too, no level is found for any class path, and logging stays off until
      // `setLoggingLevel` is called again.
      this._levels.clear();
    },
    /** Returns the logging level for a class path: its own level, or that of the nearest package, or that of "*". */
    getLoggingLevel(classpath: string): number | undefined {
      let level = this._levels.get(classpath);
      let dot = classpath.lastIndexOf('.');
      // For "a.b.C" the lookups are "a.b.C", "a.b", "a.b.*", "a", "a.*" and finally "*". At each
      // step the exact package name wins over its wildcard.
      while (!level && dot > 0) {
        const name = classpath.slice(0, dot);
        level = this._levels.get(name) ?? this._levels.get(`${name}.*`);
        dot = name.lastIndexOf('.');
      }
      return level ?? this._levels.get('*');
    },
    isLogEnabled(level: number, classpath: string): boolean {
      const minLevel = this.getLoggingLevel(classpath);
      return minLevel !== undefined && level >= minLevel;
    },
    addAppender(appender: Appender): void {
      // The appender belongs to the log from here on: `clearAppenders` disposes of it.
      this._appenders.push(appender);
    },
    getAppenders(classpath?: string): Appender[] {
      return this._appenders.filter((appender) => !classpath || appender.$classpath === classpath);
    },
    clearAppenders(): void {
      // `splice(0)` empties the list before the first `$dispose`, so a message logged during
      // disposal reaches none of these appenders.
      for (const appender of this._appenders.splice(0)) appender.$dispose();
    },
    /** Returns the message with its placeholders filled in, followed by the members of the object, one per line. */
    prepareLoggedMessage(message: string, parameters?: unknown, object?: object | null): string {
      const text =
        parameters === undefined || parameters === null
          ? message
          : vanto.utils.String.substitute(String(message), parameters);
      const members = Object.entries(object ?? {}).map(([name, value]) => `\n${name} : ${value}\n`);
      return text + members.join('');
    },
    debug(classpath: string, message: string, parameters?: unknown, object?: unknown): void {
      this.log(classpath, this.LEVEL_DEBUG, parameters, message, object);
    },
    info(classpath: string, message: string, parameters?: unknown, object?: unknown): void {
      this.log(classpath, this.LEVEL_INFO, parameters, message, object);
    },
    warn(classpath: string, message: string, parameters?: unknown, object?: unknown): void {
      this.log(classpath, this.LEVEL_WARN, parameters, message, object);
    },
    error(classpath: string, message: string, parameters?: unknown, object?: unknown): void {
      this.log(classpath, this.LEVEL_ERROR, parameters, message, object);
    },
    /** Passes a message to all appenders if its level is enabled for the class path. */
    log(classpath: string, level: number, parameters: unknown, message: string, object?: unknown): void {
      if (!this.isValidLevel(level)) {
        // This cannot recurse endlessly, because `error` passes `LEVEL_ERROR`, which is valid.
        this.error(this.$classpath, 'Invalid level passed for logging the message');
        return;
      }
      if (!this.isLogEnabled(level, classpath)) return;
      // The object is left out of the text here, because appenders receive it separately, along
      // with the unfilled message.
      const text = this.prepareLoggedMessage(message, parameters);
      for (const appender of this._appenders) appender[levels[level - 1]](classpath, text, message, object);
    },
  },
});
