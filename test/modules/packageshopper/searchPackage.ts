import type { SearchInput } from '#kormex/records/search/SearchInput';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';
import type { useScreen } from '#test/modules/kormex/screen';

const place = (code: string): SearchPlace => ({ cityName: code, iata: code, locationCode: code });

/** Logs in where packages are sold, and finds some to Chicago for two nights in a month. */
export async function searchPackage(screen: ReturnType<typeof useScreen>): Promise<void> {
  await screen.logInAs('DOKAFOR');
  const departureDate = new Date(Date.now() + 30 * 86_400_000);
  departureDate.setHours(17, 0, 0, 0);
  const arrivalDate = new Date(departureDate.getTime() + 2 * 86_400_000);
  const input: SearchInput = {
    ...{ searchType: 'AIR', tripType: 'R', timeWindow: '2', tripReason: 'CUSTOMER' },
    ...{ departure: place('JFK'), arrival: place('ORD'), departureDate, arrivalDate },
  };
  screen.wrapper.initSearch(input);
  await screen.waitForSite();
}
