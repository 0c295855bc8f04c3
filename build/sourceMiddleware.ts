import type { IncomingMessage, ServerResponse } from 'node:http';
import { compileFile } from './compile';

/**
 * Creates a middleware that compiles and serves the source files at the URLs below `base`. A changed file is compiled
 * again at the next request.
 */
export function createSourceMiddleware(base: string) {
  return async (request: IncomingMessage, response: ServerResponse, next: () => void): Promise<void> => {
    const path = decodeURIComponent(new URL(request.url ?? '/', 'http://localhost').pathname);
    if (!path.startsWith(base)) return next();
    try {
      const text = await compileFile(path.slice(base.length));
      response.statusCode = text === null ? 404 : 200;
      response.setHeader('Content-Type', 'text/javascript; charset=utf-8');
      response.setHeader('Cache-Control', 'no-store');
      response.end(text ?? '');
    } catch (error) {
      response.statusCode = 500;
      response.end(String(error));
    }
  };
}
