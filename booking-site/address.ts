/** Returns the protocol for a host of the booking site. Only a site on the local machine is reached over http. */
export const getProtocol = (host: string): 'http' | 'https' =>
  /^(localhost|127\.0\.0\.1|\[::1\])(:|$)/.test(host) ? 'http' : 'https';

export const createUrl = (host: string, path: string): string => `${getProtocol(host)}://${host}/${path}`;
