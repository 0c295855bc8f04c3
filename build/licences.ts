import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

const packageFolder = /.*node_modules[\\/]((?:@[^\\/]+[\\/])?[^\\/]+)/;
const licenceFile = /^(licen[cs]e|copying|notice)[^.]*(\.(md|txt))?$/i;

/** The licences of a package and of the part that lies in this folder. */
function readLicences(folder: string, top: string): string[] {
  const files = readdirSync(folder, { withFileTypes: true }).filter((entry) => entry.isFile());
  const own = files.filter(({ name }) => licenceFile.test(name));
  const above = folder === top ? [] : readLicences(dirname(folder), top);
  return [...above, ...own.map(({ name }) => readFileSync(join(folder, name), 'utf8').trim())];
}

/** The notices of the npm packages that these files belong to, which every copy has to bring. */
export function writeLicences(files: string[]): string {
  const packages = new Map<string, Set<string>>();
  for (const folder of new Set(files.map(dirname))) {
    const [top, name] = packageFolder.exec(folder) ?? [];
    if (top) packages.set(name, new Set([...(packages.get(name) ?? []), ...readLicences(folder, top)]));
  }
  const parts = [...packages].sort(([one], [other]) => (one < other ? -1 : 1));
  const silent = parts.flatMap(([name, texts]) => (texts.size > 0 ? [] : name));
  if (silent.length > 0) throw new Error(`No licence file is found in ${silent.join(', ')}, and every copy needs one`);
  return parts.map(([name, texts]) => [name, ...texts].join('\n\n')).join(`\n\n${'='.repeat(80)}\n\n`);
}
