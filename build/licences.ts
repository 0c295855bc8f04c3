import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

const packageFolder = /.*node_modules[\\/]((?:@[^\\/]+[\\/])?[^\\/]+)/;
const licenceFile = /^(licen[cs]e|copying|notice)[^.]*(\.(md|txt))?$/i;

/** Reads the licence files in a folder of an npm package, and in the folders above it up to the top of the package. */
function readLicences(folder: string, top: string): string[] {
  const files = readdirSync(folder, { withFileTypes: true }).filter((entry) => entry.isFile());
  const licenceFiles = files.filter(({ name }) => licenceFile.test(name));
  const parentLicences = folder === top ? [] : readLicences(dirname(folder), top);
  return [...parentLicences, ...licenceFiles.map(({ name }) => readFileSync(join(folder, name), 'utf8').trim())];
}

/**
 * Returns the licence notices of the npm packages that the files belong to. Every copy of the application must include
 * them.
 */
export function collectLicenceNotices(files: string[]): string {
  const packages = new Map<string, Set<string>>();
  for (const folder of new Set(files.map(dirname))) {
    const [top, name] = packageFolder.exec(folder) ?? [];
    if (top) packages.set(name, new Set([...(packages.get(name) ?? []), ...readLicences(folder, top)]));
  }
  const packageLicences = [...packages].sort(([one], [other]) => (one < other ? -1 : 1));
  const packagesWithoutLicence = packageLicences.flatMap(([name, texts]) => (texts.size > 0 ? [] : name));
  if (packagesWithoutLicence.length > 0)
    throw new Error(`Missing licence file, which every copy needs: ${packagesWithoutLicence.join(', ')}`);
  return packageLicences.map(([name, texts]) => [name, ...texts].join('\n\n')).join(`\n\n${'='.repeat(80)}\n\n`);
}
