/*
 * Adds a script element with each address to the document, starts the framework without a root
 * folder, and checks the folder that it derives from the address.
 */
import { expect, test } from 'vitest';
import { startFramework } from './framework';

test.each([
  ['/site/vanto/core.js', '/site/'],
  ['/site/my-vanto/core.js', '/site/my-vanto/'],
  ['core.js', new URL('.', location.href).href],
  ['/core.js', `${location.origin}/`],
])('the root folder of a bundle at %s is %s', async (address, folder) => {
  const script = document.createElement('script');
  // A browser doesn't run a script of this type, so only its `src` matters.
  script.type = 'text/plain';
  script.setAttribute('src', address);
  document.body.append(script);
  await startFramework({ rootFolderPath: undefined });
  expect(Vanto.rootFolderPath).toBe(folder);
});
