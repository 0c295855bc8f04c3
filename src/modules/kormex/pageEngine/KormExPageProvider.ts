import { getPageTemplate } from '#kormex/cfg/pageRows';
import type { PageAnimation, PageDefinition } from '#vanto/pageEngine/PageDefinition';
import type { PageRequest } from '#vanto/pageEngine/PageRequest';
import type { PageProviderConfiguration } from '#vanto/pageEngine/pageProviders/PageProviderConfiguration';
import type { ProviderCallbacks } from '#vanto/pageEngine/pageProviders/ProviderCallbacks';
import type { PageRow } from '../cfg/FlowCfg';
import type { PageId } from '../cfg/PageId';

const layouts = 'modules.kormex.templates.layouts';
const frame = 'modules.kormex.pageEngine.templates';

/**
 * Creates the definition of a page from its row in the page table, `FlowCfg`. Every page has the same frame around its
 * own template.
 */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.pageEngine.KormExPageProvider',
  $extends: 'vanto.pageEngine.pageProviders.BasePageProvider',
  $dependencies: ['modules.kormex.cfg.FlowCfg'],
  $fields: {} as {
    flowCfg: modules.kormex.cfg.FlowCfg;
    /** The id of the page that was provided last. Null before the first page. */
    _currentPageId: string | null;
    _cache: Map<string, PageDefinition>;
  },
  $constructor: function (configuration: PageProviderConfiguration) {
    this.$BasePageProvider.constructor.call(this, configuration);
    this.flowCfg = new modules.kormex.cfg.FlowCfg();
    this._currentPageId = null;
    this._cache = new Map();
  },
  $prototype: {
    _initAnimation: { animateIn: 'slide down' } as PageAnimation,
    _forwardAnimation: { animateIn: 'slide left', animateOut: 'slide left' } as PageAnimation,
    _backwardAnimation: { animateIn: 'slide right', animateOut: 'slide right' } as PageAnimation,

    loadPageDefinition(request: PageRequest | null | undefined, { onsuccess, onfailure }: ProviderCallbacks): void {
      // After a logout, the browser's back button may request a page that needs a login. Show the login page then.
      const pageId = kormex.appCtrl.getAllowedPage((request?.pageId || this._config.homePageId) as PageId);
      this._storePageUrl({ pageId, url: request?.url || pageId });
      const definition = (this._config.cache && this._cache.get(pageId)) || this._createPageDefinition(pageId);
      if (!definition) {
        this.$callback(onfailure);
        return;
      }
      this._cache.set(pageId, definition);
      definition.animation = this._chooseAnimation();
      this._currentPageId = pageId;
      this.$callback(onsuccess, definition);
    },

    _createPageDefinition(pageId: PageId): PageDefinition | null {
      // The page id may come from the URL, which can contain any text. Check that there is a page with this id.
      const pageRow: PageRow | false = Object.hasOwn(modules.kormex.cfg.FlowCfg, pageId) && this.flowCfg[pageId];
      if (!pageRow) return null;
      const [bundle, key, , leftButton] = pageRow;
      const myId = pageId.replace('/', '-');
      const module = 'common:kormex';
      return {
        pageId,
        url: kormex.appCtrl.html5History && !kormex.forcedHashMode ? `#${pageId}` : pageId,
        title: 'KoRM Mobile',
        contents: { placeholderContents: {} },
        pageComposition: {
          template: `${frame}.MainLayout`,
          pageData: { myId, bundle, key },
          placeholders: {
            spinner: { module, template: `${layouts}.Loader` },
            navigation: { module, template: `${frame}.Navigation`, args: [leftButton] },
            message: { module, template: `${layouts}.MessageContainer` },
            offlineMessage: { module, template: `${layouts}.OfflineMessages` },
            rebookingMessage: { module, template: `${layouts}.ReBookingMessage` },
            main: { module, template: getPageTemplate(pageRow), args: [myId] },
            menu: { module, template: `${frame}.menu.Menu`, args: [myId] },
          },
        },
      };
    },

    /**
     * Returns the animation with which the page appears. The code that opens a page can influence it through
     * `noAnimation` and `transitionBackward` of the application controller.
     */
    _chooseAnimation(): PageAnimation | undefined {
      const { appCtrl } = kormex;
      if (!this._currentPageId) return this._initAnimation;
      if (appCtrl.noAnimation) {
        appCtrl.noAnimation = false;
        return undefined;
      }
      if (!appCtrl.transitionBackward) return this._forwardAnimation;
      appCtrl.transitionBackward = false;
      return this._backwardAnimation;
    },
  },
});
