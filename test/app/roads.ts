/** Who sends the server actions, and what is evaluated in the page to make it so. */
export const roads = [
  ["the phone's HTTP client", 'true'],
  ['the framework', 'delete plugins.nativeHttpRequest'],
];
