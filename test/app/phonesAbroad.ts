const iphone =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 18_2 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/18.2 Mobile/15E148 Safari/604.1';

/**
 * One phone for each operating system. The trips in the tests with these phones start in Amsterdam: one of the time
 * zones is ahead of it, and the other is behind it.
 */
export const phonesAbroad = [{ timezoneId: 'Asia/Tokyo' }, { timezoneId: 'America/New_York', userAgent: iphone }];
