/*
 * Publishes a global `locale` record and fills it with the answer of the native LocalePlugin.
 * Until that arrives, `available` is false and the other values are null, so readers should wait
 * for the `localeready` event on the document. After a failure, the event isn't sent.
 */
import { areValidCallbacks } from './areValidCallbacks';
import { getTextFolderForLocale } from './phoneTexts';

shell.define('com.veltrix.plugin.LocalePlugin.LocalePlugin', () => {
  if (globalThis.locale) return;
  const record: typeof locale = {
    available: false,
    country: null,
    displayName: null,
    language: null,
    selectedLanguage: null,
    get(success, failure) {
      if (areValidCallbacks('Locale', success, failure)) shell.exec(success, failure, 'LocalePlugin', 'get', []);
    },
  };
  globalThis.locale = record;

  record.get(
    (response) => {
      // The answer may be a JSON string or an object that is already parsed.
      const { country, displayName, language } = typeof response === 'string' ? JSON.parse(response) : response;
      const selectedLanguage = getTextFolderForLocale({ language, country });
      Object.assign(record, { available: true, country, displayName, language, selectedLanguage });
      document.dispatchEvent(new Event('localeready'));
    },
    (error) => {
      record.available = false;
      console.log(`Error initializing Locale: ${error}`);
    },
  );
});
