const iphone =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 18_2 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/18.2 Mobile/15E148 Safari/604.1';

/** One of each system, and on either side of the places that the tests travel between. */
export const phonesAbroad = [{ timezoneId: 'Asia/Tokyo' }, { timezoneId: 'America/New_York', userAgent: iphone }];
