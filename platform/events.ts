/** The on-screen keyboard counts as open if more than this height of the page is covered, in pixels. */
const minKeyboardHeight = 150;

/** The events of the phone's buttons, by the key that replaces the button on a computer. */
const buttons: Record<string, string> = { Escape: 'backbutton', ContextMenu: 'menubutton' };

export function raiseEvent(name: string): void {
  document.dispatchEvent(new Event(name));
}

/**
 * Makes the browser's back button work like the one of a phone. When it is pressed, the browser goes back one step.
 * This step is undone without the page noticing, and the event "backbutton" lets the page decide what to do.
 */
function relayBackButton(navigation: Navigation): void {
  /** The key of the history entry that was open when the traveller pressed the button. */
  let pressedEntryKey: string | undefined;
  navigation.addEventListener('navigate', ({ userInitiated, destination }) => {
    const { key, index = 0 } = navigation.currentEntry ?? {};
    if (userInitiated && destination.sameDocument && destination.key && destination.index === index - 1) {
      pressedEntryKey ??= key;
    }
  });
  addEventListener('popstate', (event) => {
    // If another page has been opened in the meantime, the history may no longer contain the entry `pressedEntryKey`.
    // There is then no step to undo.
    if (!navigation.entries().some(({ key }) => key === pressedEntryKey)) pressedEntryKey = undefined;
    if (!pressedEntryKey) return;
    event.stopImmediatePropagation();
    if (navigation.currentEntry?.key === pressedEntryKey) {
      pressedEntryKey = undefined;
      raiseEvent('backbutton');
    } else {
      navigation.traverseTo(pressedEntryKey).committed?.catch(() => {});
    }
  });
}

/** Turns browser events into the document events that a phone raises, such as "pause" and "backbutton". */
export function relayBrowserEvents(): void {
  for (const name of ['online', 'offline']) addEventListener(name, () => raiseEvent(name));
  document.addEventListener('visibilitychange', () => raiseEvent(document.hidden ? 'pause' : 'resume'));
  document.addEventListener('keydown', ({ key, repeat }) => {
    if (buttons[key] && !repeat) raiseEvent(buttons[key]);
  });
  if (globalThis.navigation) relayBackButton(navigation);
}

/**
 * Raises an event when the on-screen keyboard opens or closes. Call this only when the page is complete: the listener
 * reads the height of the viewport, which forces the browser to compute the layout.
 */
export function relayKeyboardVisibility(): void {
  let isKeyboardShown = false;
  visualViewport?.addEventListener('resize', () => {
    const coveredHeight = innerHeight - (visualViewport?.height ?? 0) * (visualViewport?.scale ?? 1);
    if (coveredHeight > minKeyboardHeight === isKeyboardShown) return;
    isKeyboardShown = !isKeyboardShown;
    raiseEvent(isKeyboardShown ? 'showkeyboard' : 'hidekeyboard');
  });
}
