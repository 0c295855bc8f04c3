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

/**
 * The application's templates and style sheets that may come with the first page, by the beginning of their paths. The
 * build refuses any other that these depend on: other pages and the whole icon library are loaded on first use.
 */
export const firstPageTemplates = [
  `${frame}/`,
  `${layouts}/`,
  'modules/core/ui/card/BaseRetrieveCard',
  'modules/kormex/css/base/BaseApplicationPagesStyle.',
  'modules/kormex/templates/cards/cards/ActivationCard.',
  'modules/kormex/templates/cards/cards/LoginCard.',
  'modules/kormex/templates/css/IScrollStyle.',
  'modules/kormex/templates/css/LoaderStyle.',
  'modules/kormex/templates/css/LoginStyle.',
  'modules/kormex/templates/css/MessageContainerStyle.',
  'modules/kormex/templates/lib/Common.',
  'modules/kormex/templates/lib/FrameIcons.',
  'modules/kormex/templates/lib/PopUpFrame.',
  'modules/kormex/templates/pages/Login.',
  'modules/kormex/templates/pages/Page.',
];

/** Bundles that the first page takes whole, as the language decides what it needs of them. */
export const firstPageBundles = ['vt-resources.js'];
