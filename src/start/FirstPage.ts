const layouts = 'modules/kormex/templates/layouts';
const frame = 'modules/kormex/pageEngine/templates';

/** What is asked for by name on the way to the first page; the build adds all that these depend on. */
export const firstPage = [
  'modules/kormex/js/AppCtrl.js',
  'modules/kormex/KormExModuleCtrl.js',
  'modules/kormex/pageEngine/KormExPageProvider.js',
  'modules/kormex/pageEngine/site.json',
  'vanto/pageEngine/PageEngine.js',
  'vanto/pageEngine/utils/HistoryManager.js',
  `${frame}/MainLayout.tpl`,
  `${frame}/Navigation.tpl`,
  `${frame}/menu/Menu.tpl`,
  `${layouts}/Loader.tpl`,
  `${layouts}/MessageContainer.tpl`,
  `${layouts}/OfflineMessages.tpl`,
  `${layouts}/ReBookingMessage.tpl`,
  'modules/kormex/templates/pages/Login.tpl',
];

/** Bundles that the first page takes whole, as the language decides what it needs of them. */
export const firstPageBundles = ['vt-resources.js'];
