const separator = `//${'*'.repeat(19)}`;

export function createBundle(files: Record<string, string>): string {
  const parts = Object.entries(files).flatMap(([path, text]) => [`//LOGICAL-PATH:${path}`, separator, text, separator]);
  return ['//***MULTI-PART', separator, ...parts.slice(0, -1)].join('\n');
}

/**
 * Makes the test server return the given text for every file of a package. `query` adds further options of the test
 * server, such as "&status=404".
 */
export function serve(packageName: string, text: string, query = ''): void {
  const file = `../server/${packageName}?body=${encodeURIComponent(text)}${query}`;
  vanto.core.DownloadMgr.updateUrlMap({ [packageName]: { '**': file } });
}

/** Returns the URLs of the requests that the test server has received for the files of a package. */
export async function listRequests(packageName: string): Promise<string[]> {
  const response = await fetch(`/server/received?about=${encodeURIComponent(`/server/${packageName}?`)}`);
  return (await response.json()).map((request: { url: string }) => request.url);
}
