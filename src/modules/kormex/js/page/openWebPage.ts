/** Shows a page of the web in the phone's own browser, and nothing for an address of another kind. */
export function openWebPage(address: string): void {
  if (/^https?:\/\//i.test(address)) globalThis.plugins?.systemBrowser?.open(address);
}
