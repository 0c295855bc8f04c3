import type { PublicController } from '#kormex/controller/Controller';

/** Whether a booked trip that has flights is being changed. */
export const isChangingTripWithFlights = (
  moduleCtrl: Pick<PublicController, 'getSummaryToPnr' | 'getCurrentPnr'>,
): boolean => !!moduleCtrl.getSummaryToPnr() && Number(moduleCtrl.getCurrentPnr()?.numberOfAir) > 0;
