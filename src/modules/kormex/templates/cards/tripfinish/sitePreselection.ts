import type { CheckOutData } from '#kormex/records/booking/CheckOutData';
import type { SitePreselection, TripFinishModel } from '#kormex/records/booking/TripFinishModel';

interface Records {
  checkOutData: CheckOutData;
  dataModel: TripFinishModel;
}

/**
 * Selects the options that the booking site has preselected. They are also stored in `sitePreselection`, so that they
 * can be told apart from the traveller's own selections.
 */
export function applySitePreselection({ checkOutData, dataModel }: Records, preselection: SitePreselection): void {
  Object.assign(checkOutData, preselection);
  dataModel.sitePreselection = { ...dataModel.sitePreselection, ...preselection };
}

/** Whether the selected option was preselected by the booking site. Such an option may be read-only. */
export function isPreselectedBySite({ checkOutData, dataModel }: Records, name: keyof SitePreselection): boolean {
  const selectedCode = checkOutData[name];
  return !!selectedCode && selectedCode === dataModel.sitePreselection?.[name];
}
