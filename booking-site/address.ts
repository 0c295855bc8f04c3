/** Address of something on the site. On another machine than this one it is reached over https only. */
export const writeAddress = (host: string, path: string): string =>
  `${/^(localhost|127\.0\.0\.1|\[::1\])(:|$)/.test(host) ? 'http' : 'https'}://${host}/${path}`;
