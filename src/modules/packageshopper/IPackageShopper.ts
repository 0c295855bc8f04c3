import { declareMethods } from '#vanto/global/declareMethods';

interface PackageShopperController extends modules.packageshopper.PackageShopper {}

export default Vanto.interfaceDefinition({
  $classpath: 'modules.packageshopper.IPackageShopper',
  $extends: 'vanto.templates.IModuleCtrl',
  $events: {
    'packageShopper.searchResult': {
      properties: { args: 'Whether there are packages, their ticket and messages, and the warnings' },
    },
    'packageShopper.booked': {
      properties: { args: 'What has been booked, as confirmationData, and what the site says beside it' },
    },
    'packageShopper.error': { properties: { args: 'The errors' } },
    'packageShopper.warning': { properties: { args: 'The warnings' } },
    'package.loading': 'A booking is on its way',
  },
  $interface: declareMethods<PackageShopperController>()(
    'submitSearchRequest',
    'getProductAlternatives',
    'getRecommendation',
    'selectProductAlternative',
    'removeProduct',
    'restoreProduct',
    'getCarRecommendationTerms',
    'getHotelConditions',
    'requestBook',
    'submitBookRequest',
    'setMessages',
    'raiseEvent',
    'navigateTemplate',
    'getDataPackage',
    'clearTravellerData',
  ),
});
