import type { PublicController } from '#kormex/controller/Controller';

/** Whether the traveller is changing a booked trip that had flights before the change. */
export const hadFlightsBeforeChange = (moduleCtrl: Pick<PublicController, 'getSummaryToPnr'>): boolean =>
  !!moduleCtrl.getSummaryToPnr() && !!kormex.appCtrl.isAirInitialElement;
