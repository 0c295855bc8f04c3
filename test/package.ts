import { inject } from 'vitest';

const files = new Map<string, Promise<Buffer | undefined>>();

async function download(path: string): Promise<Buffer | undefined> {
  const answer = await fetch(inject('packageAddress') + path);
  if (answer.status === 404) return undefined;
  if (!answer.ok) throw new Error(`${path} could not be compiled`);
  return Buffer.from(await answer.arrayBuffer());
}

/** A file of the package as it is shipped, see packageServer.ts. */
export function readPackage(path: string): Promise<Buffer | undefined> {
  const file = files.get(path) ?? download(path);
  files.set(path, file);
  return file;
}
