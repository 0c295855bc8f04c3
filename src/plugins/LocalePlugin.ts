import { areCallbacks } from './areCallbacks';
import { findPhoneTexts } from './phoneTexts';

shell.define('com.veltrix.plugin.LocalePlugin.LocalePlugin', () => {
  if (globalThis.locale) return;
  const record: typeof locale = {
    available: false,
    country: null,
    displayName: null,
    language: null,
    selectedLanguage: null,
    get(success, failure) {
      if (areCallbacks('Locale', success, failure)) shell.exec(success, failure, 'LocalePlugin', 'get', []);
    },
  };
  globalThis.locale = record;

  record.get(
    (answer) => {
      const { country, displayName, language } = typeof answer === 'string' ? JSON.parse(answer) : answer;
      const selectedLanguage = findPhoneTexts({ language, country });
      Object.assign(record, { available: true, country, displayName, language, selectedLanguage });
      document.dispatchEvent(new Event('localeready'));
    },
    (error) => {
      record.available = false;
      console.log(`Error initializing Locale: ${error}`);
    },
  );
});
