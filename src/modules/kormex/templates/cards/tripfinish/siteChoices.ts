import type { CheckOutData } from '#kormex/records/booking/CheckOutData';
import type { SiteChoices, TripFinishModel } from '#kormex/records/booking/TripFinishModel';

interface Records {
  checkOutData: CheckOutData;
  dataModel: TripFinishModel;
}

/**
 * Selects the options that the booking site has preselected. They are also stored in `siteChoices`, so that they can be
 * told apart from the traveller's own selections.
 */
export function takeSiteChoice({ checkOutData, dataModel }: Records, choice: SiteChoices): void {
  Object.assign(checkOutData, choice);
  dataModel.siteChoices = { ...dataModel.siteChoices, ...choice };
}

/** Whether the selected option was preselected by the booking site. Such an option may be read-only. */
export function isSiteChoice({ checkOutData, dataModel }: Records, name: keyof SiteChoices): boolean {
  const chosen = checkOutData[name];
  return !!chosen && chosen === dataModel.siteChoices?.[name];
}
