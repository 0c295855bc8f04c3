/**
 * The application sends requests to its booking site only over https. During development, the booking site may be the
 * local server that the page comes from, which has no trusted certificate. This service worker then forwards the https
 * requests to the same server over http.
 */
interface WorkerEvent extends Event {
  waitUntil(work: Promise<unknown>): void;
}

interface FetchEvent extends WorkerEvent {
  request: Request;
  respondWith(response: Promise<Response>): void;
}

interface Worker {
  clients: { claim(): Promise<void> };
  skipWaiting(): Promise<void>;
  addEventListener<E>(name: string, listener: (event: E) => void): void;
}

const worker = self as unknown as Worker;

worker.addEventListener<WorkerEvent>('install', (event) => event.waitUntil(worker.skipWaiting()));
worker.addEventListener<WorkerEvent>('activate', (event) => event.waitUntil(worker.clients.claim()));
// A page that was loaded without this service worker sends a message to it. The worker then takes control of the page.
worker.addEventListener<WorkerEvent>('message', (event) => event.waitUntil(worker.clients.claim()));

worker.addEventListener<FetchEvent>('fetch', (event) => {
  const { protocol, host } = new URL(event.request.url);
  if (protocol === 'https:' && host === location.host) event.respondWith(forward(event.request));
});

async function forward(request: Request): Promise<Response> {
  const { method, headers, url } = request;
  const body = method === 'GET' || method === 'HEAD' ? undefined : await request.blob();
  const response = await fetch(url.replace('https:', 'http:'), { method, headers, body, credentials: 'same-origin' });
  // Copy the response. The copy has no URL of its own, so the page sees the https URL that it has requested. After a
  // redirect to another host, return the original response, which has the URL of that host.
  return new URL(response.url).host === location.host ? new Response(response.body, response) : response;
}
