import { inject } from 'vitest';

const files = new Map<string, Promise<Buffer | undefined>>();

async function download(path: string): Promise<Buffer | undefined> {
  const response = await fetch(inject('packageAddress') + path);
  if (response.status === 404) return undefined;
  if (!response.ok) throw new Error(`${path} could not be compiled`);
  return Buffer.from(await response.arrayBuffer());
}

/**
 * Returns a file of the application as it is shipped, or undefined if there is none. The server in packageServer.ts
 * compiles the file.
 */
export function readPackage(path: string): Promise<Buffer | undefined> {
  const file = files.get(path) ?? download(path);
  files.set(path, file);
  return file;
}
