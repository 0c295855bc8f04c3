import type { HostMessage } from '#kormex/controller/host/hostMessages';
import { isRecord, isText, readJson } from '#kormex/js/shared/shapes';
import { raise } from '#platform/events';
import { locale as browserLocale } from '#platform/services/locale';
import { resources } from '#platform/services/resources';
import { findPhoneTexts } from '#plugins/phoneTexts';

const eventFields = ['callingApp', 'eLocation', 'bDateTime', 'eDateTime'];
const tripFields = ['recLoc', 'firstName', 'lastName'];
const activationFields = ['activationTarget', 'activationLoginName', 'activationSiteCode', 'activationSSOStatus'];

function pick(record: Record<string, unknown>, names: string[]): object {
  return Object.fromEntries(names.map((name) => [name, record[name]]).filter(([, value]) => isValue(value)));
}
const isValue = (value: unknown): boolean => typeof value === 'string' || typeof value === 'number';

/** What the page around this one says of itself and of the traveller, before the application starts. */
function readContext(text: unknown): object | null {
  const message = typeof text === 'string' ? readJson(text) : null;
  if (!isRecord(message) || !isRecord(message.additionalFlow)) return null;
  const { additionalFlow } = message;
  if (additionalFlow.callingApp !== 'OUTLOOK') return null;
  const { activationData } = additionalFlow;
  return {
    ...pick(message, activationFields),
    additionalFlow: {
      ...pick(additionalFlow, eventFields),
      activationData: isRecord(activationData) ? JSON.stringify(activationData) : activationData,
    },
    // Opened once, like the trip of a link
    pnrDataFromCalendar: tripFields.every((name) => isText(additionalFlow[name]))
      ? pick(additionalFlow, tripFields)
      : null,
  };
}

/** A browser has no phone around it: only texts and language are there. */
function createPlatform(): void {
  const { language, country, displayName } = browserLocale.get();
  const selectedLanguage = findPhoneTexts({ language, country });
  globalThis.locale = { available: true, language, country, displayName, selectedLanguage, get() {} };
  globalThis.plugins = {
    resources: {
      get({ name, locale, extension }, success, failure) {
        resources.get(name, locale ?? undefined, extension).then(success, (error) => failure?.(String(error)));
      },
    },
  };
}

/** The first context from a page that may embed this one starts the application; no later one counts. */
function receive({ source, origin, data }: MessageEvent): void {
  if (source !== parent || !hostOrigins.includes(origin)) return;
  const context = readContext(data);
  if (!context) return;
  removeEventListener('message', receive);
  // The application alone has an activation of its own under the same address
  Object.assign(kormex, context, { hostOrigin: origin, accountName: 'embedded.' });
  raise('deviceready');
}

createPlatform();
KormexApp.initialize('web');
if (parent !== window) {
  addEventListener('message', receive);
  const message = JSON.stringify({ _actionName: 'ready' } satisfies HostMessage);
  // The browser delivers it only to a page of that origin
  for (const origin of hostOrigins) parent.postMessage(message, origin);
}
