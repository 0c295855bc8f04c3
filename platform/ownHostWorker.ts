/**
 * The application talks to its booking site over https only. When the page comes from a local server without
 * certificate that is its own booking site as well, this service worker answers the https addresses of that host.
 */
interface WorkerEvent extends Event {
  waitUntil(work: Promise<unknown>): void;
}

interface FetchEvent extends WorkerEvent {
  request: Request;
  respondWith(answer: Promise<Response>): void;
}

interface Worker {
  clients: { claim(): Promise<void> };
  skipWaiting(): Promise<void>;
  addEventListener<E>(name: string, listener: (event: E) => void): void;
}

const worker = self as unknown as Worker;

worker.addEventListener<WorkerEvent>('install', (event) => event.waitUntil(worker.skipWaiting()));
worker.addEventListener<WorkerEvent>('activate', (event) => event.waitUntil(worker.clients.claim()));
// Asked for by a page that was loaded past this worker
worker.addEventListener<WorkerEvent>('message', (event) => event.waitUntil(worker.clients.claim()));

worker.addEventListener<FetchEvent>('fetch', (event) => {
  const { protocol, host } = new URL(event.request.url);
  if (protocol === 'https:' && host === location.host) event.respondWith(forward(event.request));
});

async function forward(request: Request): Promise<Response> {
  const { method, headers, url } = request;
  const body = method === 'GET' || method === 'HEAD' ? undefined : await request.blob();
  const answer = await fetch(url.replace('https:', 'http:'), { method, headers, body, credentials: 'same-origin' });
  // A new response has the address asked for; one that comes from another host keeps its own
  return new URL(answer.url).host === location.host ? new Response(answer.body, answer) : answer;
}
