/*
 * Declares the events and public methods through which templates and other code can work with the
 * package shopper, while its internal steps stay off the list.
 */
import { declareMethods } from '#vanto/global/declareMethods';

/**
 * Adds no members; it gives the controller's type a short name to pass to `declareMethods`.
 */
interface PackageShopperController extends modules.packageshopper.PackageShopper {}

/**
 * `requestBook` raises `package.loading` just before it calls `submitBookRequest`, so a direct
 * call to `submitBookRequest` doesn't raise that event.
 */
export default Vanto.interfaceDefinition({
  $classpath: 'modules.packageshopper.IPackageShopper',
  $extends: 'vanto.templates.IModuleCtrl',
  $events: {
    'packageShopper.searchResult': {
      properties: { args: 'The page ticket, messages and warnings of the search result' },
    },
    'packageShopper.booked': {
      properties: { args: 'The confirmationData of the booked package, and the errors and warnings of the response' },
    },
    'packageShopper.error': { properties: { args: 'The errors' } },
    'packageShopper.warning': { properties: { args: 'The warnings' } },
    'package.loading': 'The request to book a package is about to be sent',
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
