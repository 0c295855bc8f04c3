import type { IncomingMessage, ServerResponse } from 'node:http';
import { text } from 'node:stream/consumers';
import { setTimeout as wait } from 'node:timers/promises';
import { readTexts, textFiles } from '../build/texts';

/** A request that the test server has received. */
export interface ReceivedRequest {
  method: string;
  url: string;
  headers: Record<string, string>;
  body: string;
  /**
   * `arrived` and `answered` are the positions of the request's arrival and of its response in the order of all
   * arrivals and responses.
   */
  arrived: number;
  answered: number;
}

/**
 * Handles the requests below the path `base`. The query of a request determines its response: `status`, `delay` in
 * milliseconds, `type` (the content type) and `body`, by default the received request as JSON. `received?about=TEXT`
 * returns the list of requests whose URL contains TEXT.
 */
export function testServer(base: string) {
  const received: ReceivedRequest[] = [];
  let moment = 0;
  return async (request: IncomingMessage, response: ServerResponse, next: () => void): Promise<void> => {
    const { pathname, searchParams: query } = new URL(request.url ?? '/', 'http://localhost');
    if (!pathname.startsWith(base)) return next();
    if (pathname === `${base}received`) {
      response.end(JSON.stringify(received.filter(({ url }) => url.includes(query.get('about') ?? ''))));
      return;
    }
    const entry: ReceivedRequest = {
      method: request.method ?? '',
      url: request.url ?? '',
      headers: request.headers as Record<string, string>,
      body: '',
      arrived: ++moment,
      answered: 0,
    };
    received.push(entry);
    entry.body = await text(request);
    await wait(Number(query.get('delay') ?? 0));
    entry.answered = ++moment;
    response.statusCode = Number(query.get('status') ?? 200);
    response.setHeader('Content-Type', query.get('type') ?? 'application/json; charset=utf-8');
    response.setHeader('Cache-Control', 'no-store');
    response.end(query.get('body') ?? JSON.stringify(entry));
  };
}

/**
 * Serves the text file NAME of a language at "LANGUAGE/NAME" below the path `base`, with the same content as in the
 * package.
 */
export function textServer(base: string) {
  return ({ url = '' }: IncomingMessage, response: ServerResponse, next: () => void): void => {
    const [language, file] = url.slice(base.length).split('/');
    const name = textFiles.find((known) => known === file);
    if (!url.startsWith(base) || !name) {
      next();
      return;
    }
    response.setHeader('Content-Type', 'application/json; charset=utf-8');
    response.end(JSON.stringify(readTexts(language, name)));
  };
}
