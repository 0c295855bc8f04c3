import { inject } from 'vitest';

const files = new Map<string, Promise<Buffer | undefined>>();

async function download(path: string): Promise<Buffer | undefined> {
  const answer = await fetch(inject('packageAddress') + path);
  if (answer.status === 404) return undefined;
  if (!answer.ok) throw new Error(`${path} could not be compiled`);
  return Buffer.from(await answer.arrayBuffer());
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
