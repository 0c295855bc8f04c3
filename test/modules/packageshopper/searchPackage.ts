import type { SearchInput } from '#kormex/records/search/SearchInput';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';
import { formatSearchDate } from '#site/shopping';
import type { createTestScreen } from '#test/modules/kormex/screen';

const place = (code: string): SearchPlace => ({ cityName: code, iata: code, locationCode: code });

/** Logs in on a site that sells packages, and searches for packages to Chicago: two nights, 30 days from now. */
export async function searchPackage(screen: ReturnType<typeof createTestScreen>): Promise<void> {
  await screen.logInAs('DOKAFOR');
  const input: SearchInput = {
    ...{ searchType: 'AIR', tripType: 'R', timeWindow: '2', tripReason: 'CUSTOMER' },
    ...{
      departure: place('JFK'),
      arrival: place('ORD'),
      departureDate: formatSearchDate(30, 17),
      arrivalDate: formatSearchDate(32, 17),
    },
  };
  screen.wrapper.initSearch(input);
  await screen.waitForSite();
}
