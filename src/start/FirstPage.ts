const layouts = 'modules/kormex/templates/layouts';
const frame = 'modules/kormex/pageEngine/templates';

/** The files that the application requests by name until the first page is shown. The build adds their dependencies. */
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
 * The application's templates and style sheets that may be loaded with the first page. Each entry is the beginning of a
 * path. The build fails if the first page depends on any others, because they should be loaded on first use.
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

/**
 * Bundles that are included completely in the script of the first page, because the language determines which of their
 * files are needed.
 */
export const firstPageBundles = ['vt-resources.js'];
