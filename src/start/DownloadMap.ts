import type { DownloadMap } from '../vanto/core/DownloadMap';

const dateLocales = (
  'ar_SA cn_CN da_DK de_DE en_GB en_US es_ES et_EE fi_FI fr_FR he_IL is_IS it_IT ja_JP ko_KO ko_KR nl_NL no_NO ' +
  'pl_PL pt_BR pt_PT ru_RU sp_AR sv_SE th_TH tk_TK tr_TR tw_TW zh_CN zh_TW'
).split(' ');

/** Which bundle holds which class of the application. */
export const downloadMap: DownloadMap = {
  modules: {
    kormex: {
      js: { lib: { '*': 'modules/application.js' }, '**': 'modules/kormex-core.js' },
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
      DateRes: 'vt-resources.js',
      ...Object.fromEntries(dateLocales.map((locale) => [`DateRes_${locale}`, 'vt-resources.js'])),
      // Other languages are missing there, which costs no request
      '*': 'vt-resources.js',
      handlers: {
        AIRResourcesHandler: 'vt-resources.js',
        AIRResourcesHandlerBean: 'vt-resources.js',
        CitiesResourcesHandler: 'vt-resources.js',
        CitiesResourcesHandlerBean: 'vt-resources.js',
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
