/** On another machine than this one the site is reached over https only. */
export const findProtocol = (host: string): 'http' | 'https' =>
  /^(localhost|127\.0\.0\.1|\[::1\])(:|$)/.test(host) ? 'http' : 'https';

/** Address of something on the site. */
export const writeAddress = (host: string, path: string): string => `${findProtocol(host)}://${host}/${path}`;
