import { beforeAll, beforeEach, expect, test } from 'vitest';
import { logged, startFramework, takeErrors } from '#test/framework';
import { listRequests, serve, writeBundle } from './bundles';

type Texts = Record<string, string>;

beforeAll(() => startFramework());
beforeEach(async () => {
  forgetClasses();
  await setLanguage('en_US');
});

/**
 * Clears the list of loaded texts. Otherwise, every change of the language or the dev mode would load these texts
 * again, even those that failed.
 */
function forgetClasses(): void {
  vanto.core.ResMgr.loadedResources = {};
}

function setLanguage(locale: string): Promise<unknown> {
  return new Promise((resolve) => vanto.core.environment.Environment.setLanguage(locale, resolve));
}

function load(...resources: string[]): Promise<'complete' | 'error'> {
  return new Promise((resolve) => {
    Vanto.load({ resources, oncomplete: () => resolve('complete'), onerror: () => resolve('error') });
  });
}

function define(classpath: string, resources: Texts): string {
  return `Vanto.resourcesDefinition({ "$classpath": "${classpath}", "$resources": ${JSON.stringify(resources)} });`;
}

function read(classpath: string): Texts | undefined {
  return Vanto.getClassRef(classpath as string) as Texts | undefined;
}

function takeWarnings(): string[] {
  const warnings = logged.filter(({ level }) => level === 'warn').map(({ message }) => message);
  logged.length = 0;
  return warnings;
}

test('texts change with the language, and those that the new language lacks are kept', async () => {
  serve(
    'words',
    writeBundle({
      'words/Words_en_US.js': define('words.Words', { yes: 'Yes', only: 'English' }),
      'words/Words_fr.js': define('words.Words', { yes: 'Oui' }),
      'words/Words.js': define('words.Words', { yes: 'Default' }),
      'words/Words_sp_AR.js': define('words.Words', { yes: 'Naam' }),
    }),
  );
  expect(await load('words.Words')).toBe('complete');
  const words = read('words.Words');
  expect(words).toMatchObject({ yes: 'Yes', only: 'English' });

  await setLanguage('fr_FR');
  expect(words).toMatchObject({ yes: 'Oui', only: 'English' });
  expect(vanto.core.ResMgr.getResourceLocale('words.Words')).toBe('fr');
  expect(takeWarnings()).toEqual(["Error: the resource file 'words.Words' for 'fr_FR' locale was not found"]);

  await setLanguage('de_DE');
  expect(words).toMatchObject({ yes: 'Default' });
  expect(takeWarnings()).toHaveLength(2);

  await setLanguage('sp_AR');
  expect(words).toMatchObject({ yes: 'Naam' });
  expect(takeWarnings()).toEqual([
    'The locale sp_AR is deprecated and will be removed soon, please use ar_SA locale instead.',
  ]);
  expect(await listRequests('words')).toHaveLength(1);
});

test('unloaded texts are downloaded again', async () => {
  for (const yes of ['Yes', 'Yeah']) {
    serve('fresh', writeBundle({ 'fresh/Words_en_US.js': define('fresh.Words', { yes }) }));
    expect(await load('fresh.Words')).toBe('complete');
    expect(read('fresh.Words')).toMatchObject({ yes });
    vanto.core.ClassMgr.unloadClass('fresh.Words');
  }
});

test('texts are kept if a new language cannot be loaded, and the language can be requested again', async () => {
  const files = (yes: string) => writeBundle({ 'away/Words_de_DE.js': define('away.Words', { yes }) });
  serve('away', writeBundle({ 'away/Words_en_US.js': define('away.Words', { yes: 'Yes' }) }));
  await load('away.Words');
  const words = read('away.Words');
  serve('away', 'nothing', '&status=503');
  await setLanguage('de_DE');
  vanto.core.ClassMgr.unloadFailedClasses();
  expect([read('away.Words'), words?.yes]).toEqual([words, 'Yes']);
  serve('away', files('Ja'));
  expect([await load('away.Words'), words?.yes]).toEqual(['complete', 'Ja']);
  takeErrors();
});

test('if the language changes while a file is loading, the new language is used', async () => {
  const files = { 'early/Words_en_US.js': define('early.Words', { yes: 'Yes' }) };
  serve('early', writeBundle({ ...files, 'early/Words_fr_FR.js': define('early.Words', { yes: 'Oui' }) }));
  const first = load('early.Words');
  await setLanguage('fr_FR');
  expect(read('early.Words')).toMatchObject({ yes: 'Oui' });
  expect(await first).toBe('complete');
});

test('a file that defines the texts of another class does not block the change of language', async () => {
  const files = { 'other/Words_en_US.js': define('other.Words', { yes: 'Yes' }) };
  serve('other', writeBundle({ ...files, 'other/Words_fr_FR.js': define('other.Wrong', { yes: 'Non' }) }));
  await load('other.Words');
  await setLanguage('fr_FR');
  expect(read('other.Words')).toMatchObject({ yes: 'Yes' });
  expect(takeErrors()).toContain(
    "Error: the definition of class 'other.Words' was not found in logical path 'other/Words_fr_FR.js' - please check the classpath defined in this file.",
  );
});

test('texts of the application are read from the server as data, or from the package in dev mode', async () => {
  const { Environment } = vanto.core.environment;
  const answers: Record<string, string> = {
    trips: define('server.trips.Res', { title: 'Trips' }),
    code: `window.ran = true; ${define('server.code.Res', { title: 'Code' }).replace('Code"', '" + (window.ran = true)')}`,
    foreign: define('vanto.core.IO', { asyncRequest: 'replaced' }),
    empty: ' ',
  };
  const asked: string[] = [];
  Vanto.classDefinition({
    $classpath: 'vanto.modules.RequestMgr' as string,
    $singleton: true,
    $prototype: {
      createI18nUrl(moduleName: string, locale: string, callback: { args: { full: string } }): void {
        asked.push(`${moduleName} ${locale}`);
        const answer = answers[moduleName];
        if (answer) callback.args.full = `/server/${moduleName}?body=${encodeURIComponent(answer)}`;
        this.$callback(callback as never);
      },
    },
  });
  expect(await load('server.trips.Res')).toBe('complete');
  expect(read('server.trips.Res')).toMatchObject({ title: 'Trips' });
  vanto.core.ClassMgr.unloadClass('server.trips.Res');
  expect(await load('server.trips.Res')).toBe('complete');
  expect(takeErrors()).toEqual([]);
  for (const name of ['code', 'foreign', 'empty', 'unknown']) expect(await load(`server.${name}.Res`)).toBe('error');
  expect(takeErrors()).toHaveLength(4);
  expect(window).not.toHaveProperty('ran');
  expect(vanto.core.IO.asyncRequest).toBeTypeOf('function');
  expect(asked).toEqual(['trips en_US', 'trips en_US', 'code en_US', 'foreign en_US', 'empty en_US', 'unknown en_US']);

  serve('packaged', writeBundle({ 'packaged/Res.js': define('packaged.Res', { title: 'Package' }) }));
  forgetClasses();
  Environment.setDevMode(true);
  expect(await load('packaged.Res')).toBe('complete');
  expect(read('packaged.Res')).toMatchObject({ title: 'Package' });
  forgetClasses();
  Environment.setDevMode(false);
});

test('loading a resource class fails if none of its files exist', async () => {
  serve('no_words', 'nothing', '&status=404');
  expect(await load('no_words.Words')).toBe('error');
  expect(takeErrors()).toEqual(["Error: No resource file for 'no_words.Words' could be found"]);
});
