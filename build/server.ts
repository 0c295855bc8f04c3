import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import { extname } from 'node:path';
import type { CompileOptions } from './compile';
import { getSourceStamp, listPackageFiles } from './www';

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

export const getContentType = (path: string): string => types[extname(path)] ?? 'text/plain; charset=utf-8';

export const loopback = '127.0.0.1';

/** Starts a server that can be reached only from this machine. */
export const startLoopbackServer = (port: number, ...handlers: Handler[]): Promise<Server> =>
  startServer({ host: loopback, port }, ...handlers);

export async function startServer(address: { host: string; port: number }, ...handlers: Handler[]): Promise<Server> {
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
  await new Promise<void>((resolve, reject) => server.on('error', reject).listen(address, resolve));
  return server;
}

/**
 * Creates a handler that serves the files of a package. `findContent` returns the content of a file, or undefined if
 * there is no such file.
 */
export function createFileHandler(findContent: (path: string) => Content | Promise<Content>): Handler {
  return async ({ url = '/' }, response) => {
    const path = decodeURIComponent(new URL(url, 'http://localhost').pathname)
      .slice(1)
      .replace(/(^|\/)$/, '$1index.html');
    const content = await findContent(path);
    if (content === undefined) return false;
    response.writeHead(200, { 'Content-Type': getContentType(path), 'Cache-Control': 'no-store' });
    response.end(content);
    return true;
  };
}

/** The minimum time between two checks for changed sources, in milliseconds. */
const checkInterval = 50;

/** The files of the package, each compiled from the current sources when it is requested. */
class SourcePackage {
  private files: ReturnType<typeof listPackageFiles> | undefined;
  private compiledFiles = new Map<string, Promise<Content>>();
  private stamp = getSourceStamp();
  private time = Date.now();

  constructor(private readonly options: CompileOptions) {}

  /**
   * Returns a string that identifies the state of the sources. If they have changed, also discards the compiled files.
   */
  refreshSourceStamp(): string {
    if (Date.now() - this.time > checkInterval) {
      const stamp = getSourceStamp();
      if (stamp !== this.stamp) {
        this.files = undefined;
        this.compiledFiles.clear();
        this.stamp = stamp;
      }
      this.time = Date.now();
    }
    return this.stamp;
  }

  async find(path: string): Promise<Content> {
    this.refreshSourceStamp();
    this.files ??= listPackageFiles(this.options);
    const make = (await this.files).get(path);
    if (make && !this.compiledFiles.has(path)) this.compiledFiles.set(path, make());
    return this.compiledFiles.get(path);
  }
}

export function startSourceServer(port: number, options: CompileOptions = {}): Promise<Server> {
  const sources = new SourcePackage(options);
  return startLoopbackServer(
    port,
    createFileHandler((path) => sources.find(path)),
  );
}

/**
 * Serves the application from its sources. The page logs errors and warnings to the console, and reloads when the
 * sources change.
 */
export function createDevelopmentHandler(): Handler {
  const sources = new SourcePackage({});
  const sendChangeEvents: Handler = async ({ url = '' }, response) => {
    if (!url.startsWith('/changes?')) return false;
    response.writeHead(200, { 'Content-Type': 'text/event-stream' });
    const timer = setInterval(() => {
      if (!url.endsWith(sources.refreshSourceStamp())) response.end('data: changed\n\n');
    }, 2 * checkInterval);
    response.on('close', () => clearInterval(timer));
    return true;
  };
  const findContent = async (path: string): Promise<Content> => {
    const content = await sources.find(path);
    if (path !== 'index.html') return content;
    return `${content}<script>developmentLogLevel = 1; new EventSource('/changes?${sources.refreshSourceStamp()}').onmessage = () => location.reload()</script>`;
  };
  const sendFile = createFileHandler(findContent);
  return async (request, response) => (await sendChangeEvents(request, response)) || sendFile(request, response);
}
