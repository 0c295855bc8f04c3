/*
 * Declares the public side of the booking controller: the events it raises and the methods that
 * other code may call through the interface. The steps that begin with underscores are left out,
 * as they are for the controller's own files.
 */
import { declareMethods } from '#vanto/global/declareMethods';
import { declareEvents } from '../js/shared/declareEvents';

interface BookingController extends modules.kormex.subcontrollers.BookingCtrl {}

/**
 * The names are separated by spaces or line breaks. `raiseEvent` takes its event names from this
 * interface, so add a new event here first.
 */
const events = declareEvents(`
  layout.body.updated inSubtemplate.loading inSubtemplate.loaded tripFinish.loadTpl checkout.loadTpl
  checkoutWebBookingDetails.loadTpl error.display success.display warning.display locationCode.selected session.Expired
  miniRules.loading miniRules.loaded online.status.changed engagementCode.loadTpl checkoutBookingDetails.loadTpl
  obfeeDetails.loadTpl noHotelJustification.loadTpl login.loaded
`);

export default Vanto.interfaceDefinition({
  $classpath: 'modules.kormex.subcontrollers.IBookingCtrl',
  $extends: 'vanto.templates.IModuleCtrl',
  $events: events,
  $interface: declareMethods<BookingController>()(
    'tripFinish',
    'checkout',
    'checkoutWebBookingDetails',
    'setTimeout',
    'getData',
    'gettempData',
    'getConfirmationData',
    'getObFeesData',
    'resetConfirmationData',
    'checkForDefaultValues',
    'setData',
    'settempData',
    'saveNoHotelJustification',
    'clearBackupData',
    'clearTravellerData',
  ),
});
