/** The URL of the package's folder. It is determined at the start because the URL of the page may change later. */
export const folder = new URL('.', (document.currentScript as HTMLScriptElement | null)?.src ?? document.baseURI);
