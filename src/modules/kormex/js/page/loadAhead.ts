let hasBegun = false;

/** Uses the time in which the booking site looks at a login to bring what leads from there to the first page. */
export function loadAhead(): void {
  if (hasBegun) return;
  hasBegun = true;
  Vanto.load({
    classes: [
      'vanto.widgets.calendar.CalendarController',
      'modules.kormex.subcontrollers.BookingCtrl',
      'modules.checkout.CheckoutModuleCtrl',
      'modules.purchaseconditions.PurchaseConditions',
    ],
    templates: ['modules.kormex.templates.pages.Search'],
  });
}
