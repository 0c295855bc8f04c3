/*
 * Tests which messages the log lets through, how it builds their text and how the default appender
 * prints them. A message passes from an object's `$log` methods to the log, which compares its
 * level with the one set for the class path and hands it to the appenders. The log is one shared
 * object, so its levels are reset before each test. The last test disposes it, and so has to stay
 * last.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { logged, startFramework, takeErrors } from '#test/framework';

beforeAll(() => startFramework());

beforeEach(() => {
  vanto.core.Log.resetLoggingLevels();
});
// Gives the console and `alert` their own functions back, even if a test fails halfway.
afterEach(() => vi.restoreAllMocks());

test('the log level of a class is that of its class path or of the closest package', () => {
  const { Log } = vanto.core;
  expect(Log.getLoggingLevel('a.b.C')).toBeUndefined();
  Log.setLoggingLevel('*', Log.LEVEL_ERROR);
  Log.setLoggingLevel('a.b.*', Log.LEVEL_DEBUG);
  Log.setLoggingLevel('a.x', Log.LEVEL_WARN);
  Log.setLoggingLevel('a.x.Loud', Log.LEVEL_INFO);
  const levels = ['a.b', 'a.b.C', 'a.b.c.D', 'a.x.C', 'a.x.y.C', 'a.x.Loud', 'Vanto'].map((name) =>
    Log.getLoggingLevel(name),
  );
  // `a.b.*` covers what is inside the package but not `a.b` itself, which falls back to `*` and
  // gets 4. `a.x` has no star, yet it also applies to everything below it, except `a.x.Loud`,
  // which has a level of its own.
  expect(levels).toEqual([4, 1, 1, 3, 3, 2, 4]);
  expect(Log.isLogEnabled(Log.LEVEL_INFO, 'a.x.C')).toBe(false);
  expect(Log.isLogEnabled(Log.LEVEL_WARN, 'a.x.C')).toBe(true);
});

test('logs only errors by default, and everything in debug mode', () => {
  const levels = [true, false].map((debug) => {
    Vanto.debug = debug;
    // The default level depends on `Vanto.debug` when a log is created, so a new one is made for
    // each value instead of using the shared log.
    return new (vanto.core.Log.constructor as new () => typeof vanto.core.Log)().getLoggingLevel('a.B');
  });
  Vanto.debug = true;
  expect(levels).toEqual([vanto.core.Log.LEVEL_DEBUG, vanto.core.Log.LEVEL_ERROR]);
});

test('objects log under their class path and fill in the parameters of the message', () => {
  const { Log, JsObject } = vanto.core;
  const object = new JsObject();
  // After the reset no level applies to this class, so even an error is dropped.
  expect(object.$logError('nobody hears %1', 'this')).toBe('');
  Log.setLoggingLevel('vanto.core.JsObject', Log.LEVEL_INFO);
  const exception = new Error('boom');
  object.$logDebug('dropped');
  object.$logInfo('told %1 of %2', [1, 2], exception);
  expect(logged).toEqual([
    { level: 'info', classpath: 'vanto.core.JsObject', message: 'told 1 of 2', object: exception },
  ]);
});

test('rejects unknown log levels', () => {
  const { Log } = vanto.core;
  // A numeric string is accepted and stored as a number. The 5 that follows is refused and leaves
  // the 3 in place.
  Log.setLoggingLevel('*', '3' as unknown as number);
  Log.setLoggingLevel('*', 5);
  expect(Log.getLoggingLevel('a.B')).toBe(3);
  Log.log('a.B', 0, null, 'never delivered');
  expect(takeErrors()).toEqual([
    'Invalid level passed to setLoggingLevel',
    'Invalid level passed for logging the message',
  ]);
});

test('adds the members of an object to a prepared message', () => {
  expect(vanto.core.Log.prepareLoggedMessage('%1:', ['a'], { b: 1, c: 2 })).toBe('a:\nb : 1\n\nc : 2\n');
});

test('prints the class path, the message and an exception, without repeating the text of the exception', () => {
  const output = vi.spyOn(console, 'error').mockImplementation(() => {});
  const dir = vi.spyOn(console, 'dir').mockImplementation(() => {});
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const appender = new vanto.core.log.DefaultAppender();
  // Some stacks begin with the type and message of the exception and others hold only positions.
  // The text is added just for the second kind, so it is printed once in both cases.
  const traced = Object.assign(new TypeError('boom'), { stack: 'TypeError: boom\n at x' });
  const foreign = Object.assign(new TypeError('boom'), { stack: 'x@file:1' });
  appender.error('x.Y', 'failed');
  appender.error('x.Y', 'failed', '', traced);
  appender.error('x.Y', 'failed', '', foreign);
  appender.error('x.Y', 'failed', '', 'thrown text');
  expect(output.mock.calls.flat()).toEqual([
    '[x.Y] failed',
    '[x.Y] failed\nTypeError: boom\n at x',
    '[x.Y] failed\nTypeError: boom\nx@file:1',
    '[x.Y] failed\nthrown text',
  ]);
  const record = {};
  // An object that is not an exception is passed to `console.dir`, separately from the message.
  appender.warn('x.Y', 'careful', '', record);
  expect([warn.mock.calls, dir.mock.calls]).toEqual([[['[x.Y] careful']], [[record]]]);
});

test('after the log is disposed, errors are shown as alerts and other messages are dropped', () => {
  const alert = vi.spyOn(window, 'alert').mockImplementation(() => {});
  const object = new vanto.core.JsObject();
  vanto.core.Log.$dispose();
  object.$logWarn('quiet');
  object.$logError('late %1', ['a']);
  // Without the log, the parameters are not filled in, so `%1` appears as it is.
  expect(alert.mock.calls).toEqual([['Error after vanto.core.Log is disposed:\nin:vanto.core.JsObject\nmsg:late %1']]);
});
