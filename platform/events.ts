/** Height in pixels that only the keyboard takes from the page. */
const keyboardHeight = 150;

/** Keys that stand for the phone's buttons. */
const buttons: Record<string, string> = { Escape: 'backbutton', ContextMenu: 'menubutton' };

export function raise(name: string): void {
  document.dispatchEvent(new Event(name));
}

/** The browser's back button is the phone's: its step is undone, unseen by the page, which then decides on its own. */
function relayBackButton(navigation: Navigation): void {
  /** Key of the history entry at which the button was pressed. */
  let pressedAt: string | undefined;
  navigation.addEventListener('navigate', ({ userInitiated, destination }) => {
    const { key, index = 0 } = navigation.currentEntry ?? {};
    if (userInitiated && destination.sameDocument && destination.key && destination.index === index - 1) {
      pressedAt ??= key;
    }
  });
  addEventListener('popstate', (event) => {
    // A page that came meanwhile has taken the entry's place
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

/** Turns what a browser tells into the document events of a phone. */
export function relayEvents(): void {
  for (const name of ['online', 'offline']) addEventListener(name, () => raise(name));
  document.addEventListener('visibilitychange', () => raise(document.hidden ? 'pause' : 'resume'));
  document.addEventListener('keydown', ({ key, repeat }) => {
    if (buttons[key] && !repeat) raise(buttons[key]);
  });
  if (globalThis.navigation) relayBackButton(navigation);
}

/** Not before the page stands: to ask for its height means to lay it out. */
export function relayKeyboard(): void {
  let isKeyboardShown = false;
  visualViewport?.addEventListener('resize', () => {
    const covered = innerHeight - (visualViewport?.height ?? 0) * (visualViewport?.scale ?? 1);
    if (covered > keyboardHeight === isKeyboardShown) return;
    isKeyboardShown = !isKeyboardShown;
    raise(isKeyboardShown ? 'showkeyboard' : 'hidekeyboard');
  });
}
