import { load, startFramework } from '#test/framework';
import type { PageContent } from '#vanto/pageEngine/PageContent';
import type { PageDefinition } from '#vanto/pageEngine/PageDefinition';
import type { PageRequest } from '#vanto/pageEngine/PageRequest';
import type { ProviderCallbacks } from '#vanto/pageEngine/pageProviders/ProviderCallbacks';
import type { SiteConfiguration } from '#vanto/pageEngine/SiteConfiguration';
import { defineController, type Loose } from '../templates/controllers';
import { defineTemplate } from '../templates/screen';

/**
 * A log of the steps of the site, in order: the `init` call of its module, the events of the page engine and error
 * messages.
 */
export const recordedSteps: string[] = [];
/** The ids of pages whose definitions are delayed until `releaseDefinitions` is called. */
export const delayedPages = new Set<string>();
const waiting: (() => void)[] = [];

export function releaseDefinitions(): void {
  delayedPages.clear();
  for (const go of waiting.splice(0)) go();
}

/** Returns the text of the visible page of a site without animations. */
export const getSiteText = (): string => document.getElementById('site')?.textContent ?? '';

/** Defines a page that shows its id. `parts` adds properties to the definition or replaces them. */
export function definePage(pageId: string, parts: Loose = {}): void {
  const { placeholders, ...composition } = parts.pageComposition ?? {};
  const definition: PageDefinition = {
    pageId,
    url: `#${pageId}`,
    title: `Page ${pageId}`,
    ...parts,
    pageComposition: {
      template: 'sample.Layout',
      pageData: { name: pageId },
      placeholders: { main: { template: 'sample.Page', module: 'common:main', args: [pageId] }, ...placeholders },
      ...composition,
    },
  };
  vanto.core.DownloadMgr.loadFileContent(`pages/${pageId}.json`, JSON.stringify(definition));
}

/** Starts the framework and defines a site with three pages, which share one common module. */
export async function prepareSite(): Promise<void> {
  await startFramework({ memCheckMode: true });
  await load('vanto.pageEngine.PageEngine', 'vanto.pageEngine.pageProviders.BasePageProvider');
  defineTemplate(
    'sample.Layout',
    '{macro main()}<h1>${data.storage.pageData.name}: </h1>{@embed:Placeholder {name: "main"}/}{/macro}',
    ", $wlibs: { embed: 'vanto.embed.EmbedLib' }",
  );
  defineTemplate('sample.Page', '{macro main(name)}<p>${name} of ${data.owner}</p>{/macro}');
  defineController('Main', {
    $prototype: {
      init(this: Loose, args: { pageEngine: object }, callback: object) {
        mainModule = this;
        this.pageEngine = args.pageEngine;
        this._data.owner = 'Ida';
        recordedSteps.push('init');
        this.$callback(callback);
        recordedSteps.push(`init goes on with "${getSiteText()}"`);
      },
    },
  });
  Vanto.classDefinition({
    $classpath: 'sample.Provider',
    $extends: 'vanto.pageEngine.pageProviders.BasePageProvider',
    $constructor: function (this: Loose) {
      const configuration = { siteConfigLocation: 'pages/site.json', pageBaseLocation: 'pages/', homePageId: 'one' };
      this.$BasePageProvider.constructor.call(this, configuration);
    },
    $prototype: {
      loadPageDefinition(this: Loose, request: PageRequest, callbacks: ProviderCallbacks) {
        const go = (): void => this.$BasePageProvider.loadPageDefinition.call(this, request, callbacks);
        if (delayedPages.has(String(request.pageId))) waiting.push(go);
        else go();
      },
    },
  } as Loose);
  Vanto.classDefinition({
    $classpath: 'sample.Loud',
    $prototype: {
      processContent: (content: PageContent) => {
        return Object.assign(content, { value: `${content.value.toUpperCase()}!`, contentType: undefined });
      },
    },
  });
  for (const pageId of ['one', 'two', 'three']) definePage(pageId);
}

export let engine: vanto.pageEngine.PageEngine;

/** The controller of the common module. */
export let mainModule: Loose;

/** Opens the site and waits for its first page. */
export function openSite(site: Partial<SiteConfiguration> = {}): Promise<void> {
  const commonModules = { main: { classpath: 'sample.Main', priority: 2 } };
  const configuration = { containerId: 'site', navigation: 'history', commonModules, ...site };
  vanto.core.DownloadMgr.loadFileContent('pages/site.json', JSON.stringify(configuration));
  engine = new vanto.pageEngine.PageEngine();
  const note = ({ name, pageId, from, to, contentPaths }: Loose): void => {
    recordedSteps.push([name, pageId ?? contentPaths ?? `${from} > ${to}`].join(' '));
  };
  engine.$on({ '*': note, scope: engine });
  return new Promise((resolve, reject) => {
    const pageProvider = Vanto.getClassInstance('sample.Provider') as Loose;
    const onerror = (message: string): void => {
      recordedSteps.push(message);
      reject(new Error(message));
    };
    engine.start({ pageProvider, oncomplete: () => resolve(), onerror });
  });
}
