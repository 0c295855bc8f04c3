import type { PublicController } from '#kormex/controller/Controller';

/** Whether a booked trip that has flights is being changed. */
export const isChangingTripWithFlights = (main: Pick<PublicController, 'getSummaryToPnr' | 'getCurrentPnr'>): boolean =>
  !!main.getSummaryToPnr() && Number(main.getCurrentPnr()?.numberOfAir) > 0;
