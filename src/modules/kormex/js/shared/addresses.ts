const addressPatterns = { web: /^https?:\/\/[^/]/i, tel: /^tel:./i, mailto: /^mailto:./i };

export type AddressKind = keyof typeof addressPatterns;

/**
 * Returns a URL from the booking site if it is of the expected kind, otherwise null. A URL of another kind could run a
 * script, or start another application.
 */
export function getSafeAddress(address: unknown, kind: AddressKind = 'web'): string | null {
  const text = typeof address === 'string' ? address.trim() : '';
  return addressPatterns[kind].test(text) ? text : null;
}

/** Opens a URL in the phone's browser, dialler or mail program. Does nothing if the URL isn't of the expected kind. */
export function openAddress(address: unknown, kind: AddressKind = 'web'): void {
  const safeAddress = getSafeAddress(address, kind);
  if (!safeAddress) return;
  const browser = globalThis.plugins?.systemBrowser;
  if (browser) browser.open(safeAddress);
  else if (kind === 'web') open(safeAddress, '_blank', 'noopener');
  else location.href = safeAddress;
}
