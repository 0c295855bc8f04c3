import type { AddressInfo } from 'node:net';
import type { TestProject } from 'vitest/node';
import { startSourceServer } from '../build/server';

declare module 'vitest' {
  interface ProvidedContext {
    packageAddress: string;
  }
}

/**
 * Starts the server that the tests of the Vitest project "node" share. It compiles a file of the application when a
 * test first requests it.
 */
export default async function startPackageServer(project: TestProject): Promise<() => void> {
  const server = await startSourceServer(0, { minify: true });
  // Keep idle connections open: the server could otherwise close one while a request is being sent on it, and that
  // request would fail.
  server.keepAliveTimeout = 0;
  project.provide('packageAddress', `http://localhost:${(server.address() as AddressInfo).port}/`);
  return () => {
    server.closeAllConnections();
    server.close();
  };
}
