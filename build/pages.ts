import { join } from 'node:path';
import { runInNewContext } from 'node:vm';
import type { PageRow } from '../src/modules/kormex/cfg/FlowCfg';
import { findPageTemplate, findTitleKey } from '../src/modules/kormex/cfg/pageRows';
import { compileScripts } from './compile';
import { type Fault, findPlace } from './faults';
import { pagesNotBuiltYet } from './pagesNotBuiltYet';
import { root, type SourceFile, source } from './registry';
import { readSections } from './texts';

const tableFile = join(source, 'modules/kormex/cfg/FlowCfg.ts');
const listFile = join(root, 'build/pagesNotBuiltYet.ts');

/** Nothing leads to it, and it will never have a template. */
const aboutPage = 'kormex/about';

/** Their headers show the site's own title and the route; the texts have nothing under the keys of their rows. */
const pagesWithoutTitle = ['kormex/privacy', 'kormex/classicsearchdetailspage'];

export async function readPageTable(): Promise<Record<string, PageRow>> {
  let rows = {};
  const classDefinition = ({ $statics }: { $statics: object }): unknown => (rows = $statics);
  runInNewContext((await compileScripts([tableFile]))[0], { Vanto: { classDefinition } });
  return rows;
}

/** Rows of the page table whose template or title does not exist, and pages that are wrongly listed as not built. */
export async function findPageFaults(sources: SourceFile[]): Promise<Fault[]> {
  const templates = new Set(sources.filter(({ kind }) => kind === '.tpl').map(({ classpath }) => classpath));
  const waiting = new Set<string>(pagesNotBuiltYet);
  const sections = readSections('en') as Record<string, { label: object } | undefined>;
  const faults: Fault[] = [];
  for (const [pageId, row] of Object.entries(await readPageTable())) {
    const add = (file: string, text: string): unknown => faults.push({ ...findPlace(file, `'${pageId}'`), text });
    const template = findPageTemplate(row);
    if (templates.has(template)) {
      if (waiting.has(pageId)) add(listFile, `The page "${pageId}" is built: take it off this list`);
    } else if (!waiting.has(pageId) && pageId !== aboutPage) {
      add(tableFile, `There is no template ${template}`);
    }
    const [section, key] = [row[0], findTitleKey(row[1])];
    if (key && !pagesWithoutTitle.includes(pageId) && !Object.hasOwn(sections[section]?.label ?? {}, key)) {
      add(tableFile, `The English texts have no title "${key}" in the section "${section}"`);
    }
  }
  return faults;
}
