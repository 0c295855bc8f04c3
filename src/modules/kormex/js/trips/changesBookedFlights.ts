import type { PublicController } from '#kormex/controller/Controller';

/** Whether a booked trip is being changed that had flights when the change began. */
export const changesBookedFlights = (main: Pick<PublicController, 'getSummaryToPnr'>): boolean =>
  !!main.getSummaryToPnr() && !!kormex.appCtrl.isAirInitialElement;
