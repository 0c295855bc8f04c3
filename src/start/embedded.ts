import type { HostMessage } from '#kormex/controller/host/hostMessages';
import { isNonEmptyString, isRecord, parseJson } from '#kormex/js/shared/shapes';
import { raiseEvent } from '#platform/events';
import { locale as browserLocale } from '#platform/services/locale';
import { resources } from '#platform/services/resources';
import { getTextFolderForLocale } from '#plugins/phoneTexts';

const eventFields = ['callingApp', 'eLocation', 'bDateTime', 'eDateTime'];
const tripFields = ['recLoc', 'firstName', 'lastName'];
const activationFields = ['activationTarget', 'activationLoginName', 'activationSiteCode', 'activationSSOStatus'];

function pick(record: Record<string, unknown>, names: string[]): object {
  return Object.fromEntries(names.map((name) => [name, record[name]]).filter(([, value]) => isTextOrNumber(value)));
}
const isTextOrNumber = (value: unknown): boolean => typeof value === 'string' || typeof value === 'number';

/**
 * Parses the message with which the embedding page starts the application. Returns the properties to set on `kormex`,
 * which describe the calendar event, the traveller's activation and the trip to open. Returns null for any other
 * message.
 */
function parseHostContext(messageData: unknown): object | null {
  const message = typeof messageData === 'string' ? parseJson(messageData) : null;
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
    // If the message identifies a trip, the application opens it once, as if the traveller had followed a link to it.
    pnrDataFromCalendar: tripFields.every((name) => isNonEmptyString(additionalFlow[name]))
      ? pick(additionalFlow, tripFields)
      : null,
  };
}

/** Replaces the phone's shell in a browser. Only the language and the packaged texts are available. */
function setUpBrowserPlatform(): void {
  const { language, country, displayName } = browserLocale.get();
  const selectedLanguage = getTextFolderForLocale({ language, country });
  globalThis.locale = { available: true, language, country, displayName, selectedLanguage, get() {} };
  globalThis.plugins = {
    resources: {
      get({ name, locale, extension }, success, failure) {
        resources.get(name, locale ?? undefined, extension).then(success, (error) => failure?.(String(error)));
      },
    },
  };
}

/**
 * Starts the application with the first valid message from a page that is allowed to embed it. Later messages are
 * ignored.
 */
function onHostMessage({ source, origin, data }: MessageEvent): void {
  if (source !== parent || !hostOrigins.includes(origin)) return;
  const context = parseHostContext(data);
  if (!context) return;
  removeEventListener('message', onHostMessage);
  // `accountName` is a prefix for the key of the stored activation. It keeps this activation separate from the one that
  // the application uses outside a mail client.
  Object.assign(kormex, context, { hostOrigin: origin, accountName: 'embedded.' });
  raiseEvent('deviceready');
}

setUpBrowserPlatform();
KormexApp.initialize('web');
if (parent !== window) {
  addEventListener('message', onHostMessage);
  const message = JSON.stringify({ _actionName: 'ready' } satisfies HostMessage);
  // The browser only delivers the message if the embedding page has this origin.
  for (const origin of hostOrigins) parent.postMessage(message, origin);
}
