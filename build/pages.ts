import { join } from 'node:path';
import { runInNewContext } from 'node:vm';
import type { PageRow } from '../src/modules/kormex/cfg/FlowCfg';
import { getPageTemplate, getTitleResourceKey } from '../src/modules/kormex/cfg/pageRows';
import { compileScripts } from './compile';
import { type Fault, findTextLocation } from './faults';
import { type SourceFile, source } from './registry';
import { readSections } from './texts';

const pageTableFile = join(source, 'modules/kormex/cfg/FlowCfg.ts');

/** This page has a row in the page table but no template. Nothing in the application opens it. */
const aboutPage = 'kormex/about';

/**
 * Pages whose title is not in the English texts. The header of `kormex/privacy` shows the title of the booking site's
 * privacy statement, and the header of `kormex/classicsearchdetailspage` shows the route of the search.
 */
const pagesWithoutTitle = ['kormex/privacy', 'kormex/classicsearchdetailspage'];

export async function readPageTable(): Promise<Record<string, PageRow>> {
  let rows = {};
  const classDefinition = ({ $statics }: { $statics: object }): unknown => (rows = $statics);
  runInNewContext((await compileScripts([pageTableFile]))[0], { Vanto: { classDefinition } });
  return rows;
}

/**
 * Finds rows of the page table whose template or title doesn't exist. Ignores the known exceptions `aboutPage` and
 * `pagesWithoutTitle`.
 */
export async function findPageFaults(sources: SourceFile[]): Promise<Fault[]> {
  const templates = new Set(sources.filter(({ kind }) => kind === '.tpl').map(({ classpath }) => classpath));
  const sections = readSections('en') as Record<string, { label: object } | undefined>;
  const faults: Fault[] = [];
  for (const [pageId, row] of Object.entries(await readPageTable())) {
    const add = (text: string): unknown => faults.push({ ...findTextLocation(pageTableFile, `'${pageId}'`), text });
    const template = getPageTemplate(row);
    if (!templates.has(template) && pageId !== aboutPage) add(`There is no template ${template}`);
    const [section, key] = [row[0], getTitleResourceKey(row[1])];
    if (key && !pagesWithoutTitle.includes(pageId) && !Object.hasOwn(sections[section]?.label ?? {}, key)) {
      add(`The English texts have no title "${key}" in the section "${section}"`);
    }
  }
  return faults;
}
