import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import { extname } from 'node:path';
import type { CompileOptions } from './compile';
import { listPackage, stampSources } from './www';

/** Handles a request and returns true, or returns false to leave the request to the next handler. */
export type Handler = (request: IncomingMessage, response: ServerResponse) => Promise<boolean>;

type Content = string | Buffer | undefined;

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.xml': 'text/xml; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.gif': 'image/gif',
  '.woff2': 'font/woff2',
  '.wasm': 'application/wasm',
};

export const typeOf = (path: string): string => types[extname(path)] ?? 'text/plain; charset=utf-8';

export const loopback = '127.0.0.1';

/** Starts a server that can be reached only from this machine. */
export const serve = (port: number, ...handlers: Handler[]): Promise<Server> =>
  serveAt({ host: loopback, port }, ...handlers);

export async function serveAt(place: { host: string; port: number }, ...handlers: Handler[]): Promise<Server> {
  const server = createServer(async (request, response) => {
    try {
      for (const handle of handlers) if (await handle(request, response)) return;
      response.writeHead(404);
    } catch (error) {
      console.error(error instanceof Error ? error.message : error);
      if (!response.headersSent) response.writeHead(500);
    }
    response.end();
  });
  await new Promise<void>((resolve, reject) => server.on('error', reject).listen(place, resolve));
  return server;
}

/**
 * Creates a handler that serves the files of a package. `find` returns the content of a file, or undefined if there is
 * no such file.
 */
export function serveFiles(find: (path: string) => Content | Promise<Content>): Handler {
  return async ({ url = '/' }, response) => {
    const path = decodeURIComponent(new URL(url, 'http://localhost').pathname)
      .slice(1)
      .replace(/(^|\/)$/, '$1index.html');
    const content = await find(path);
    if (content === undefined) return false;
    response.writeHead(200, { 'Content-Type': typeOf(path), 'Cache-Control': 'no-store' });
    response.end(content);
    return true;
  };
}

/** The minimum time between two checks for changed sources, in milliseconds. */
const rest = 50;

/** The files of the package, each compiled from the current sources when it is requested. */
class SourcePackage {
  private files: ReturnType<typeof listPackage> | undefined;
  private made = new Map<string, Promise<Content>>();
  private stamp = stampSources();
  private time = Date.now();

  constructor(private readonly options: CompileOptions) {}

  /**
   * Returns a string that identifies the state of the sources. If they have changed, also discards the compiled files.
   */
  readStamp(): string {
    if (Date.now() - this.time > rest) {
      const stamp = stampSources();
      if (stamp !== this.stamp) {
        this.files = undefined;
        this.made.clear();
        this.stamp = stamp;
      }
      this.time = Date.now();
    }
    return this.stamp;
  }

  async find(path: string): Promise<Content> {
    this.readStamp();
    this.files ??= listPackage(this.options);
    const make = (await this.files).get(path);
    if (make && !this.made.has(path)) this.made.set(path, make());
    return this.made.get(path);
  }
}

export function serveSources(port: number, options: CompileOptions = {}): Promise<Server> {
  const sources = new SourcePackage(options);
  return serve(
    port,
    serveFiles((path) => sources.find(path)),
  );
}

/**
 * Serves the application from its sources. The page logs errors and warnings to the console, and reloads when the
 * sources change.
 */
export function serveChanges(): Handler {
  const sources = new SourcePackage({});
  const tellChange: Handler = async ({ url = '' }, response) => {
    if (!url.startsWith('/changes?')) return false;
    response.writeHead(200, { 'Content-Type': 'text/event-stream' });
    const timer = setInterval(() => {
      if (!url.endsWith(sources.readStamp())) response.end('data: changed\n\n');
    }, 2 * rest);
    response.on('close', () => clearInterval(timer));
    return true;
  };
  const find = async (path: string): Promise<Content> => {
    const content = await sources.find(path);
    if (path !== 'index.html') return content;
    return `${content}<script>developmentLogLevel = 1; new EventSource('/changes?${sources.readStamp()}').onmessage = () => location.reload()</script>`;
  };
  const sendFile = serveFiles(find);
  return async (request, response) => (await tellChange(request, response)) || sendFile(request, response);
}
