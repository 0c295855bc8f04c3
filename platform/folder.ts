/** The package's folder, whatever the page's address becomes later. */
export const folder = new URL('.', (document.currentScript as HTMLScriptElement | null)?.src ?? document.baseURI);
