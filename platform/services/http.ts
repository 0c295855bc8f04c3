import { readJson } from '#kormex/js/shared/shapes';
import { timeoutOf } from '#kormex/records/actions/timeouts';
import type { NativeAnswer, NativeRequestRecord, TrackingRequest } from '#types/phone';

/** A part of an answer as the booking site writes it. */
const part = /<(\w+)><!\[CDATA\[(.*?)\]\]><\/\1>/gs;

/** The values of an XML envelope whose parts each hold one JSON text; null for a part that can't be read. */
function readEnvelope(text: string): Partial<Record<string, unknown>> {
  const values: Partial<Record<string, unknown>> = {};
  const rest = text.replace(part, (_part, name, json) => {
    values[name] = readJson(json);
    return '';
  });
  // The browser's own reader knows every form, but takes a long list of offers many times as long
  const { documentElement: root } = new DOMParser().parseFromString(rest, 'text/xml');
  if (root.querySelector('parsererror')) return {};
  for (const child of root.children) values[child.localName] ??= readJson(child.textContent);
  return values;
}

async function send(request: NativeRequestRecord, input: unknown): Promise<NativeAnswer> {
  const { url, action, siteCode, language, octx } = request;
  const parameters = new URLSearchParams({ SITE: siteCode, LANGUAGE: language, OCTX: octx });
  const answer = await fetch(`${url}?${parameters}`, {
    method: 'POST',
    credentials: 'include',
    headers: { 'Content-Type': 'application/x-www-form-urlencoded; charset=UTF-8' },
    body: `data=${encodeURIComponent(JSON.stringify(input))}`,
    signal: AbortSignal.timeout(timeoutOf(action)),
  });
  if (!answer.ok) return {};
  const { framework, data, errors } = readEnvelope(await answer.text());
  return { frameworkInfo: framework as NativeAnswer['frameworkInfo'], data: errors || data || undefined };
}

export const http = {
  /** An empty record says that the booking site could not be asked; one that lacks only data is an answer. */
  POST(request: NativeRequestRecord, input: unknown): Promise<NativeAnswer> {
    return send(request, input).catch(() => ({}));
  },

  async GET({ requestURL, getParams }: TrackingRequest): Promise<void> {
    await fetch(`${requestURL}?${getParams}`, { mode: 'no-cors' });
  },
};
