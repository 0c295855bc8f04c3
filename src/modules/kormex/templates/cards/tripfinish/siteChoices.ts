import type { CheckOutData } from '#kormex/records/booking/CheckOutData';
import type { SiteChoices, TripFinishModel } from '#kormex/records/booking/TripFinishModel';

interface Records {
  checkOutData: CheckOutData;
  dataModel: TripFinishModel;
}

/** Notes whose choice it is. */
export function takeSiteChoice({ checkOutData, dataModel }: Records, choice: SiteChoices): void {
  Object.assign(checkOutData, choice);
  dataModel.siteChoices = { ...dataModel.siteChoices, ...choice };
}

/** Only such a choice can be fixed: what the traveller has chosen, he can choose again. */
export function isSiteChoice({ checkOutData, dataModel }: Records, name: keyof SiteChoices): boolean {
  const chosen = checkOutData[name];
  return !!chosen && chosen === dataModel.siteChoices?.[name];
}
