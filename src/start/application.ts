import { TouchScroller } from '#platform/scroller';
import { openDatabase } from '#platform/sql/store';
import { fieldOperations } from './library/fields';
import { gestureOperations } from './library/gestures';
import jQuery from './library/jquery';
import { replaceDeniedStorage } from './library/pageStorage';
import { storageOperations } from './library/storage';
import { substitute, templateReplace } from './library/texts';
import { isBlank, isEmpty, isUndefined } from './library/values';

/**
 * Wraps a jQuery method so that it returns undefined instead of throwing an error. The page that calls it can then
 * continue.
 */
function suppressErrors<A extends unknown[], R>(operation: (this: JQuery, ...args: A) => R) {
  return function (this: JQuery, ...args: A): R | undefined {
    try {
      return operation.apply(this, args);
    } catch {
      return undefined;
    }
  };
}

const operations = Object.entries({ ...fieldOperations, ...gestureOperations });
jQuery.fn.extend(
  Object.fromEntries(
    operations.map(([name, operation]) => [name, suppressErrors(operation as (this: JQuery) => unknown)]),
  ),
);

jQuery.extend({
  substitute,
  templateReplace,
  currentTarget({ currentTarget }: { currentTarget: Node }): Node | null {
    return currentTarget.nodeType === Node.TEXT_NODE ? currentTarget.parentNode : currentTarget;
  },
});

Object.assign(Storage.prototype, storageOperations);
replaceDeniedStorage();
Object.assign(globalThis, { jQuery, isUndefined, isEmpty, isBlank });
// Use these only if the phone's shell doesn't provide its own versions.
globalThis.openDatabase ||= openDatabase;
globalThis.TouchScroller ||= TouchScroller;
