import { parseJson } from '#kormex/js/shared/shapes';
import { getActionTimeout } from '#kormex/records/actions/timeouts';
import type { NativeRequestRecord, NativeResponse, TrackingRequest } from '#types/phone';

/** Matches an element of the booking site's XML response that contains JSON text in a CDATA section. */
const jsonElementPattern = /<(\w+)><!\[CDATA\[(.*?)\]\]><\/\1>/gs;

/**
 * Parses an XML response in which each element contains JSON text. Returns the parsed values by element name, with null
 * for invalid JSON text.
 */
function parseXmlResponse(text: string): Partial<Record<string, unknown>> {
  const values: Partial<Record<string, unknown>> = {};
  const remainingXml = text.replace(jsonElementPattern, (_part, name, json) => {
    values[name] = parseJson(json);
    return '';
  });
  // The browser's XML parser reads the elements that have another format. It isn't used for all of them because it is
  // many times slower with a long list of offers.
  const { documentElement: root } = new DOMParser().parseFromString(remainingXml, 'text/xml');
  if (root.querySelector('parsererror')) return {};
  for (const child of root.children) values[child.localName] ??= parseJson(child.textContent);
  return values;
}

async function send(request: NativeRequestRecord, input: unknown): Promise<NativeResponse> {
  const { url, action, siteCode, language, octx } = request;
  const parameters = new URLSearchParams({ SITE: siteCode, LANGUAGE: language, OCTX: octx });
  const response = await fetch(`${url}?${parameters}`, {
    method: 'POST',
    credentials: 'include',
    headers: { 'Content-Type': 'application/x-www-form-urlencoded; charset=UTF-8' },
    body: `data=${encodeURIComponent(JSON.stringify(input))}`,
    signal: AbortSignal.timeout(getActionTimeout(action)),
  });
  if (!response.ok) return {};
  const { framework, data, errors } = parseXmlResponse(await response.text());
  return { frameworkInfo: framework as NativeResponse['frameworkInfo'], data: errors || data || undefined };
}

export const http = {
  /** Sends a server action to the booking site. Returns an empty record if the request fails. */
  POST(request: NativeRequestRecord, input: unknown): Promise<NativeResponse> {
    return send(request, input).catch(() => ({}));
  },

  async GET({ requestURL, getParams }: TrackingRequest): Promise<void> {
    await fetch(`${requestURL}?${getParams}`, { mode: 'no-cors' });
  },
};
