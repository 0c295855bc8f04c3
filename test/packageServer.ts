import type { AddressInfo } from 'node:net';
import type { TestProject } from 'vitest/node';
import { serveSources } from '../build/server';

declare module 'vitest' {
  interface ProvidedContext {
    packageAddress: string;
  }
}

/** One server for a whole run, which compiles a file of the package when the first test asks for it. */
export default async function startPackageServer(project: TestProject): Promise<() => void> {
  const server = await serveSources(0, { minify: true });
  // A connection that the server ends in a pause would fail the request that is just being sent on it
  server.keepAliveTimeout = 0;
  project.provide('packageAddress', `http://localhost:${(server.address() as AddressInfo).port}/`);
  return () => {
    server.closeAllConnections();
    server.close();
  };
}
