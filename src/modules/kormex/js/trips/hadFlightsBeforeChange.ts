import type { PublicController } from '#kormex/controller/Controller';

/** Whether the traveller is changing a booked trip that had flights before the change. */
export const hadFlightsBeforeChange = (main: Pick<PublicController, 'getSummaryToPnr'>): boolean =>
  !!main.getSummaryToPnr() && !!kormex.appCtrl.isAirInitialElement;
