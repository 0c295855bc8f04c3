const beginnings = { web: /^https?:\/\/[^/]/i, tel: /^tel:./i, mailto: /^mailto:./i };

export type AddressKind = keyof typeof beginnings;

/**
 * An address from the booking site when it is of the kind that is meant, else null. Any other could run script, or
 * start another application.
 */
export function checkAddress(address: unknown, kind: AddressKind = 'web'): string | null {
  const text = typeof address === 'string' ? address.trim() : '';
  return beginnings[kind].test(text) ? text : null;
}

/** Hands an address to the phone's own browser, dialler or mail program; does nothing for one of another kind. */
export function openAddress(address: unknown, kind: AddressKind = 'web'): void {
  const checked = checkAddress(address, kind);
  if (!checked) return;
  const browser = globalThis.plugins?.systemBrowser;
  if (browser) browser.open(checked);
  else if (kind === 'web') open(checked, '_blank', 'noopener');
  else location.href = checked;
}
