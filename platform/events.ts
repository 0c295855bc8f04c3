/** The on-screen keyboard counts as open if more than this height of the page is covered, in pixels. */
const keyboardHeight = 150;

/** The events of the phone's buttons, by the key that replaces the button on a computer. */
const buttons: Record<string, string> = { Escape: 'backbutton', ContextMenu: 'menubutton' };

export function raise(name: string): void {
  document.dispatchEvent(new Event(name));
}

/**
 * Makes the browser's back button work like the one of a phone. When it is pressed, the browser goes back one step.
 * This step is undone without the page noticing, and the event "backbutton" lets the page decide what to do.
 */
function relayBackButton(navigation: Navigation): void {
  /** The key of the history entry that was open when the traveller pressed the button. */
  let pressedAt: string | undefined;
  navigation.addEventListener('navigate', ({ userInitiated, destination }) => {
    const { key, index = 0 } = navigation.currentEntry ?? {};
    if (userInitiated && destination.sameDocument && destination.key && destination.index === index - 1) {
      pressedAt ??= key;
    }
  });
  addEventListener('popstate', (event) => {
    // If another page has been opened in the meantime, the history may no longer contain the entry `pressedAt`. There
    // is then no step to undo.
    if (!navigation.entries().some(({ key }) => key === pressedAt)) pressedAt = undefined;
    if (!pressedAt) return;
    event.stopImmediatePropagation();
    if (navigation.currentEntry?.key === pressedAt) {
      pressedAt = undefined;
      raise('backbutton');
    } else {
      navigation.traverseTo(pressedAt).committed?.catch(() => {});
    }
  });
}

/** Turns browser events into the document events that a phone raises, such as "pause" and "backbutton". */
export function relayEvents(): void {
  for (const name of ['online', 'offline']) addEventListener(name, () => raise(name));
  document.addEventListener('visibilitychange', () => raise(document.hidden ? 'pause' : 'resume'));
  document.addEventListener('keydown', ({ key, repeat }) => {
    if (buttons[key] && !repeat) raise(buttons[key]);
  });
  if (globalThis.navigation) relayBackButton(navigation);
}

/**
 * Raises an event when the on-screen keyboard opens or closes. Call this only when the page is complete: the listener
 * reads the height of the viewport, which forces the browser to compute the layout.
 */
export function relayKeyboard(): void {
  let isKeyboardShown = false;
  visualViewport?.addEventListener('resize', () => {
    const covered = innerHeight - (visualViewport?.height ?? 0) * (visualViewport?.scale ?? 1);
    if (covered > keyboardHeight === isKeyboardShown) return;
    isKeyboardShown = !isKeyboardShown;
    raise(isKeyboardShown ? 'showkeyboard' : 'hidekeyboard');
  });
}
