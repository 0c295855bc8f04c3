import type { DownloadMap } from '../vanto/core/DownloadMap';

/** Maps the classes of the application and the framework to the bundles that contain them. */
export const downloadMap: DownloadMap = {
  modules: {
    kormex: {
      js: {
        DragWidgets: 'modules/kormex-drag.js',
        lib: { '*': 'modules/application.js' },
        '**': 'modules/kormex-core.js',
      },
      io: { RequestFilter: 'modules/kormex-demo.js', '*': 'modules/kormex-core.js' },
      map: { '*': 'modules/kormex-map.js' },
      templates: {
        pages: { '**': 'modules/kormex-pages.js' },
        css: { '**': 'modules/kormex-css.js' },
        '**': 'modules/kormex-modules.js',
      },
      css: {
        'UIFixes.tpl': 'modules/kormex-modules.js',
        '*': 'modules/kormex-core.js',
        '**': 'modules/kormex-css.js',
      },
      '**': 'modules/kormex-core.js',
    },
    shopper: { '**': 'modules/kormex-hotel.js' },
    'KoRM ME': { Res: 'modules/texts.js' },
    '**': 'modules/kormex-dep.js',
  },
  vanto: {
    DomEvent: 'vt-utils.js',
    core: { '**': 'vt-dep.js' },
    embed: { '**': 'vt-dep.js' },
    html: { '**': 'vt-dep.js' },
    modules: { '**': 'vt-dep.js' },
    pageEngine: { '**': 'vt-dep.js' },
    tools: { '**': 'vt-dep.js' },
    touch: { '**': 'vt-dep.js' },
    widgets: { '**': 'vt-dep.js' },
    map: { '*': 'vt-dep.js' },
    popups: { '*': 'vt-dep.js' },
    storage: { '*': 'vt-dep.js' },
    resources: {
      // The names of days and months. The first page includes this whole bundle, so no request is sent for a language
      // that has no file.
      '*': 'vt-resources.js',
      // Date names in languages that the application isn't translated into.
      DateRes_et_EE: 'vt-dates.js',
      DateRes_he_IL: 'vt-dates.js',
      DateRes_is_IS: 'vt-dates.js',
      DateRes_ko_KO: 'vt-dates.js',
      DateRes_ko_KR: 'vt-dates.js',
      DateRes_th_TH: 'vt-dates.js',
      DateRes_tk_TK: 'vt-dates.js',
      DateRes_tr_TR: 'vt-dates.js',
      // These classes are in another bundle, because vt-resources.js is loaded completely with the first page.
      handlers: {
        AIRResourcesHandler: 'vt-dep.js',
        AIRResourcesHandlerBean: 'vt-dep.js',
        CitiesResourcesHandler: 'vt-dep.js',
        CitiesResourcesHandlerBean: 'vt-dep.js',
      },
      providers: { BaseProvider: 'vt-resources.js', DXKGlobalListProvider: 'vt-resources.js' },
    },
    templates: {
      CfgBeans: 'vt-utils.js',
      DomElementWrapper: 'vt-utils.js',
      Layout: 'vt-utils.js',
      '*': 'vt-dep.js',
    },
    utils: {
      CSSLoader: 'vt-dep.js',
      History: 'vt-dep.js',
      css: {
        Effects: 'modules/kormex-pages.js',
        PropertiesConfig: 'vt-utils.js',
        Units: 'vt-utils.js',
        '*': 'vt-dep.js',
      },
      dragdrop: { DragDropBean: 'vt-dep.js', '*': 'vt-utils.js' },
      '**': 'vt-utils.js',
    },
    widgetLibs: { CommonBeans: 'vt-utils.js', '**': 'vt-dep.js' },
  },
};
