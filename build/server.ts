import { createServer, type Server } from 'node:http';
import { extname } from 'node:path';
import type { CompileOptions } from './compile';
import { lastChange, listPackage } from './www';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.gif': 'image/gif',
  '.woff2': 'font/woff2',
  '.wasm': 'application/wasm',
};

export const typeOf = (path: string): string => types[extname(path)] ?? 'text/plain; charset=utf-8';

/** Serves the package compiled from the sources as they are at each request. */
export async function serveSources(port: number, options: CompileOptions = {}): Promise<Server> {
  let files = await listPackage(options);
  let listed = lastChange();
  const made = new Map<string, string | Buffer>();
  const server = createServer(async (request, response) => {
    const path = decodeURIComponent(new URL(request.url ?? '/', 'http://localhost').pathname).slice(1) || 'index.html';
    try {
      const changed = lastChange();
      if (changed > listed) {
        files = await listPackage(options);
        made.clear();
        listed = changed;
      }
      const content = made.get(path) ?? (await files.get(path)?.());
      if (content !== undefined) made.set(path, content);
      response.writeHead(content === undefined ? 404 : 200, {
        'Content-Type': typeOf(path),
        'Cache-Control': 'no-store',
      });
      response.end(content);
    } catch (error) {
      console.error(String(error));
      response.writeHead(500);
      response.end();
    }
  });
  await new Promise<void>((resolve) => server.listen(port, resolve));
  return server;
}
