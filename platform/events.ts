/** Height in pixels that only the keyboard takes from the page. */
const keyboardHeight = 150;

/** Keys that stand for the phone's buttons. */
const buttons: Record<string, string> = { Escape: 'backbutton', ContextMenu: 'menubutton' };

export function raise(name: string): void {
  document.dispatchEvent(new Event(name));
}

/** Turns what a browser tells into the document events of a phone. */
export function relayEvents(): void {
  for (const name of ['online', 'offline']) addEventListener(name, () => raise(name));
  document.addEventListener('visibilitychange', () => raise(document.hidden ? 'pause' : 'resume'));
  document.addEventListener('keydown', ({ key, repeat }) => {
    if (buttons[key] && !repeat) raise(buttons[key]);
  });

  let isKeyboardShown = false;
  visualViewport?.addEventListener('resize', () => {
    const covered = innerHeight - (visualViewport?.height ?? 0) * (visualViewport?.scale ?? 1);
    if (covered > keyboardHeight === isKeyboardShown) return;
    isKeyboardShown = !isKeyboardShown;
    raise(isKeyboardShown ? 'showkeyboard' : 'hidekeyboard');
  });
}
