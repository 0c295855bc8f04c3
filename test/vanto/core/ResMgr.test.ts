/*
 * Tests how resource classes, which hold the texts of one language, are loaded, replaced when the
 * language changes and read from a server. Most tests serve a bundle of generated source files,
 * load a class from it and then switch the language, which updates the loaded texts. The
 * environment, the loaded classes and the log are shared, so each test uses class paths of its own
 * and starts again from `en_US`. The list of loaded texts has to be cleared before that switch.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { logged, startFramework, takeErrors } from '#test/framework';
import { createBundle, listRequests, serve } from './bundles';

type Texts = Record<string, string>;

beforeAll(() => startFramework());
beforeEach(async () => {
  clearLoadedResources();
  await setLanguage('en_US');
});

/**
 * Clears the list of loaded texts. Otherwise, every change of the language or the dev mode would load these texts
 * again, even those that failed.
 */
function clearLoadedResources(): void {
  vanto.core.ResMgr.loadedResources = {};
}

function setLanguage(locale: string): Promise<unknown> {
  return new Promise((resolve) => vanto.core.environment.Environment.setLanguage(locale, resolve));
}

/**
 * Resolves in both cases and never rejects, so a test can compare a failed load like any other
 * result.
 */
function load(...resources: string[]): Promise<'complete' | 'error'> {
  return new Promise((resolve) => {
    Vanto.load({ resources, oncomplete: () => resolve('complete'), onerror: () => resolve('error') });
  });
}

function createResourceSource(classpath: string, resources: Texts): string {
  return `Vanto.resourcesDefinition({ "$classpath": "${classpath}", "$resources": ${JSON.stringify(resources)} });`;
}

function getTexts(classpath: string): Texts | undefined {
  return Vanto.getClassRef(classpath as string) as Texts | undefined;
}

/**
 * Empties the whole log, not only the warnings. The length is set to zero because the array is
 * shared with the test framework and has to stay the same object.
 */
function takeWarnings(): string[] {
  const warnings = logged.filter(({ level }) => level === 'warn').map(({ message }) => message);
  logged.length = 0;
  return warnings;
}

test('texts change with the language, and those that the new language lacks are kept', async () => {
  serve(
    'words',
    createBundle({
      'words/Words_en_US.js': createResourceSource('words.Words', { yes: 'Yes', only: 'English' }),
      'words/Words_fr.js': createResourceSource('words.Words', { yes: 'Oui' }),
      'words/Words.js': createResourceSource('words.Words', { yes: 'Default' }),
      'words/Words_sp_AR.js': createResourceSource('words.Words', { yes: 'Naam' }),
    }),
  );
  expect(await load('words.Words')).toBe('complete');
  const words = getTexts('words.Words');
  expect(words).toMatchObject({ yes: 'Yes', only: 'English' });

  // There is no file for `fr_FR`, so the one for `fr` is used, with one warning. `words` was
  // fetched before the switch, so the texts must be updated in the existing object. `only` has no
  // French text and keeps the English one.
  await setLanguage('fr_FR');
  expect(words).toMatchObject({ yes: 'Oui', only: 'English' });
  expect(vanto.core.ResMgr.getResourceLocale('words.Words')).toBe('fr');
  expect(takeWarnings()).toEqual(["Error: the resource file 'words.Words' for 'fr_FR' locale was not found"]);

  // Neither `de_DE` nor `de` has a file, which gives two warnings before the file without a locale
  // is used.
  await setLanguage('de_DE');
  expect(words).toMatchObject({ yes: 'Default' });
  expect(takeWarnings()).toHaveLength(2);

  await setLanguage('sp_AR');
  expect(words).toMatchObject({ yes: 'Naam' });
  expect(takeWarnings()).toEqual([
    'The locale sp_AR is deprecated and will be removed soon, please use ar_SA locale instead.',
  ]);
  // All the files are in one bundle, so the language changes needed no further download.
  expect(await listRequests('words')).toHaveLength(1);
});

test('unloaded texts are downloaded again', async () => {
  for (const yes of ['Yes', 'Yeah']) {
    // The second round serves another text under the same name, so 'Yeah' can only come from a new
    // download.
    serve('fresh', createBundle({ 'fresh/Words_en_US.js': createResourceSource('fresh.Words', { yes }) }));
    expect(await load('fresh.Words')).toBe('complete');
    expect(getTexts('fresh.Words')).toMatchObject({ yes });
    vanto.core.ClassMgr.unloadClass('fresh.Words');
  }
});

test('texts are kept if a new language cannot be loaded, and the language can be requested again', async () => {
  const files = (yes: string) => createBundle({ 'away/Words_de_DE.js': createResourceSource('away.Words', { yes }) });
  serve('away', createBundle({ 'away/Words_en_US.js': createResourceSource('away.Words', { yes: 'Yes' }) }));
  await load('away.Words');
  const words = getTexts('away.Words');
  // The German file is now unavailable. The change of language must still finish, or the next line
  // would wait forever.
  serve('away', 'nothing', '&status=503');
  await setLanguage('de_DE');
  // Forgets the failed download, so that the class can be requested again below. The texts already
  // in use must survive this.
  vanto.core.ClassMgr.unloadFailedClasses();
  expect([getTexts('away.Words'), words?.yes]).toEqual([words, 'Yes']);
  serve('away', files('Ja'));
  // The elements are evaluated in order: `words?.yes` is read only after the load has finished, so
  // it shows the new text in the old object.
  expect([await load('away.Words'), words?.yes]).toEqual(['complete', 'Ja']);
  // Drops the errors of the failed download, which this test does not compare.
  takeErrors();
});

test('if the language changes while a file is loading, the new language is used', async () => {
  const files = { 'early/Words_en_US.js': createResourceSource('early.Words', { yes: 'Yes' }) };
  serve(
    'early',
    createBundle({ ...files, 'early/Words_fr_FR.js': createResourceSource('early.Words', { yes: 'Oui' }) }),
  );
  // Not awaited, so that the language changes while the English file is still on its way. This
  // first request must still complete, although the texts are then French.
  const first = load('early.Words');
  await setLanguage('fr_FR');
  expect(getTexts('early.Words')).toMatchObject({ yes: 'Oui' });
  expect(await first).toBe('complete');
});

test('a file that defines the texts of another class does not block the change of language', async () => {
  const files = { 'other/Words_en_US.js': createResourceSource('other.Words', { yes: 'Yes' }) };
  serve(
    'other',
    createBundle({ ...files, 'other/Words_fr_FR.js': createResourceSource('other.Wrong', { yes: 'Non' }) }),
  );
  await load('other.Words');
  // The French file exists but defines `other.Wrong`. The change of language still completes, the
  // English texts stay, and the error names the class that was expected.
  await setLanguage('fr_FR');
  expect(getTexts('other.Words')).toMatchObject({ yes: 'Yes' });
  expect(takeErrors()).toContain(
    "Error: the definition of class 'other.Words' was not found in logical path 'other/Words_fr_FR.js' - please check the classpath defined in this file.",
  );
});

test('texts of the application are read from the server as data, or from the package in dev mode', async () => {
  const { Environment } = vanto.core.environment;
  // Each key is the middle part of a class path. In `code`, the replacement turns the title into
  // an expression that would set `window.ran` if the response were executed. `foreign` defines a
  // class of the framework instead of the requested one, and `empty` is blank.
  const responses: Record<string, string> = {
    trips: createResourceSource('server.trips.Res', { title: 'Trips' }),
    code: `window.ran = true; ${createResourceSource('server.code.Res', { title: 'Code' }).replace('Code"', '" + (window.ran = true)')}`,
    foreign: createResourceSource('vanto.core.IO', { asyncRequest: 'replaced' }),
    empty: ' ',
  };
  const requestedResources: string[] = [];
  Vanto.classDefinition({
    $classpath: 'vanto.modules.RequestMgr' as string,
    $singleton: true,
    $prototype: {
      // Hands over the address by writing it to the arguments of the callback before calling it.
      // For a name without a response, such as `unknown`, no address is set and the load has to
      // fail.
      createI18nUrl(moduleName: string, locale: string, callback: { args: { full: string } }): void {
        requestedResources.push(`${moduleName} ${locale}`);
        const response = responses[moduleName];
        if (response) callback.args.full = `/server/${moduleName}?body=${encodeURIComponent(response)}`;
        this.$callback(callback as never);
      },
    },
  });
  expect(await load('server.trips.Res')).toBe('complete');
  expect(getTexts('server.trips.Res')).toMatchObject({ title: 'Trips' });
  // After unloading, the same class is requested from the server again, hence the two entries for
  // `trips` below.
  vanto.core.ClassMgr.unloadClass('server.trips.Res');
  expect(await load('server.trips.Res')).toBe('complete');
  expect(takeErrors()).toEqual([]);
  for (const name of ['code', 'foreign', 'empty', 'unknown']) expect(await load(`server.${name}.Res`)).toBe('error');
  expect(takeErrors()).toHaveLength(4);
  // Shows that the responses are read as data and not run, and the next line that a response
  // cannot replace another class.
  expect(window).not.toHaveProperty('ran');
  expect(vanto.core.IO.asyncRequest).toBeTypeOf('function');
  expect(requestedResources).toEqual([
    'trips en_US',
    'trips en_US',
    'code en_US',
    'foreign en_US',
    'empty en_US',
    'unknown en_US',
  ]);

  serve('packaged', createBundle({ 'packaged/Res.js': createResourceSource('packaged.Res', { title: 'Package' }) }));
  clearLoadedResources();
  // In dev mode the texts come from the file without a locale in the package, although the
  // language is `en_US`.
  Environment.setDevMode(true);
  expect(await load('packaged.Res')).toBe('complete');
  expect(getTexts('packaged.Res')).toMatchObject({ title: 'Package' });
  clearLoadedResources();
  // The environment is shared, so dev mode has to be off again for the next test.
  Environment.setDevMode(false);
});

test('loading a resource class fails if none of its files exist', async () => {
  serve('no_words', 'nothing', '&status=404');
  expect(await load('no_words.Words')).toBe('error');
  // One error for the class as a whole, not one for each file that was not found.
  expect(takeErrors()).toEqual(["Error: No resource file for 'no_words.Words' could be found"]);
});
