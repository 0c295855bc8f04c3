import { focusFirst } from './focusing';
import type { KeyMapEntry, SectionConfiguration } from './SectionConfiguration';
import { hasSameModifierKeys, navigateTable } from './tableNavigation';

interface GlobalKeyMapEntry extends KeyMapEntry {
  /** Whether the key also works while a modal popup is open. */
  modal?: boolean;
}

/**
 * A keyboard event that passes through nested sections, from the inside out. The added properties show the outer
 * sections what an inner section has already handled.
 */
interface MarkedEvent extends vanto.DomEvent {
  'vanto:tableNavDone'?: boolean;
  'vanto:keyMapDone'?: boolean;
}

const isKeyEvent = ({ type }: vanto.DomEvent): boolean => type === 'keydown' || type === 'keyup';

function isMatchingKey(key: number | string, event: vanto.DomEvent): boolean {
  const keyCode = typeof key === 'string' ? vanto.DomEvent[`KC_${key.toUpperCase()}` as 'KC_ENTER'] : key;
  return keyCode === event.keyCode;
}

/** Handles the keyboard shortcuts of sections and of the whole page, and moves the focus. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.NavigationManager',
  $singleton: true,
  $dependencies: ['vanto.DomEvent', 'vanto.core.JsonValidator', 'vanto.templates.CfgBeans'],
  $statics: {
    INVALID_GLOBAL_KEYMAP_CFG: 'Invalid global keymap configuration.',
  },
  $fields: {} as { _globalKeyMap: GlobalKeyMapEntry[]; _isModal: boolean },
  $constructor: function (): void {
    this._globalKeyMap = [];
    this._isModal = false;
  },
  $prototype: {
    focusFirst,

    /** Adds a keyboard shortcut for the whole page. It is checked before the shortcuts that were added earlier. */
    addGlobalKeyMap(entry: GlobalKeyMapEntry): void {
      const request = { json: entry, beanName: 'vanto.templates.CfgBeans.GlobalKeyMapCfg' };
      if (vanto.core.JsonValidator.normalize(request)) this._globalKeyMap.unshift(request.json);
      else this.$logError(this.INVALID_GLOBAL_KEYMAP_CFG);
    },

    /**
     * Removes the first shortcut that has the same key, modifier keys and `modal` flag as `entry`. The callbacks aren't
     * compared.
     */
    removeGlobalKeyMap(entry: GlobalKeyMapEntry): boolean {
      const flags = ['modal', 'alt', 'shift', 'ctrl'] as const;
      const index = this._globalKeyMap.findIndex(
        (other) => other.key === entry.key && flags.every((flag) => !!other[flag] === !!entry[flag]),
      );
      if (index < 0) return false;
      this._globalKeyMap.splice(index, 1);
      return true;
    },

    /** Sets whether a modal popup is open. While one is open, only the global shortcuts marked as `modal` work. */
    setModalBehaviour(isModal: boolean): void {
      this._isModal = isModal;
    },

    handleNavigation(
      keyMap: SectionConfiguration['keyMap'],
      tableNav: SectionConfiguration['tableNav'],
      event: MarkedEvent,
    ): void {
      if (!isKeyEvent(event)) return;
      if (event.type === 'keydown') event['vanto:tableNavDone'] ||= navigateTable(tableNav, event);
      event['vanto:keyMapDone'] ||= this._handleShortcut(keyMap, event);
    },

    handleGlobalNavigation(event: MarkedEvent): void {
      if (!isKeyEvent(event)) return;
      const keys = this._globalKeyMap.filter(({ modal }) => modal || !this._isModal);
      event['vanto:keyMapDone'] ||= this._handleShortcut(keys, event);
    },

    /**
     * Calls the callback of the first entry for the pressed key, or otherwise that of an entry for "*", which stands
     * for any key. Returns whether the key has been handled. A callback that returns true leaves the key unhandled.
     */
    _handleShortcut(keyMap: KeyMapEntry[] | undefined, event: vanto.DomEvent): boolean {
      if (!event.keyCode) return false;
      let wildcardEntry: KeyMapEntry | null = null;
      for (const entry of keyMap ?? []) {
        if (!hasSameModifierKeys(entry, event)) continue;
        // An entry with these modifier keys but for the other type of event (keydown or keyup) ends the search.
        if (!entry.key || (entry.event ?? 'keydown') !== event.type) return false;
        if (isMatchingKey(entry.key, event)) {
          if (this._runShortcutCallback(entry)) return false;
          event.preventDefault();
          return true;
        }
        if (entry.key === '*') wildcardEntry = entry;
      }
      return !!wildcardEntry && !this._runShortcutCallback(wildcardEntry);
    },

    _runShortcutCallback({ callback }: KeyMapEntry): unknown {
      return this.$callback({ ...this.$normCallback(callback), resIndex: -1 });
    },
  },
});
