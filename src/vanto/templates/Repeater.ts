import { listContent } from '../utils/json/listContent';
import type { MarkupWriter } from './engineTypes';
import type { Macro } from './Macro';
import type { SectionConfiguration } from './SectionConfiguration';

interface RepeaterConfiguration extends SectionConfiguration {
  /** A list, a map or a view. */
  content?: object | null;
  /** Where the template has it from, such as "data.trips"; added by the compiler. */
  contentPath?: string;
  /** Of a view, the present page is shown unless this asks for more. */
  loopType?: 'array' | 'map' | 'view' | 'pagedView' | 'sortedView' | 'filteredView';
  /** Gives each item a section of its own, whose id ends in the item's key. */
  childSections?: SectionConfiguration & { id: string; macro: Macro };
}

type Items = [key: string | number, item: unknown][];

function listItems({ content, loopType }: RepeaterConfiguration): Items {
  if (Array.isArray(content)) return [...content.entries()];
  if (!vanto.utils.Type.isInstanceOf(content, 'vanto.templates.View')) {
    return listContent(content ?? {});
  }
  const view = content as vanto.templates.View;
  view.refresh();
  const items = [...view.items.entries()].filter(([, { filteredIn, pageIndex }]) => {
    if (loopType === 'sortedView') return true;
    return loopType === 'filteredView' ? filteredIn : pageIndex === view.currentPageIndex;
  });
  return items.map(([index, { value }]) => [index, value]);
}

/** The keys that lead from a record to the content; of several places the last one, as a choice follows the whole. */
function findSteps(content: unknown, holder: unknown, seen = new Set<unknown>()): string[] | null {
  if (holder === content) return [];
  if (!content || !holder || Object.getPrototypeOf(holder) !== Object.prototype || seen.has(holder)) return null;
  seen.add(holder);
  for (const [key, value] of listContent(holder).reverse()) {
    const steps = findSteps(content, value, seen);
    if (steps) return [key, ...steps];
  }
  return null;
}

const read = (holder: unknown, steps: string[]): unknown =>
  steps.reduce<unknown>((value, step) => (value as Record<string, unknown> | null | undefined)?.[step], holder);

/** Reads what stands in the place of the content, when that is among the data that the repeater is bound to. */
function findSource(cfg: RepeaterConfiguration): (() => unknown) | null {
  const { content, contentPath = '', bindRefreshTo = [] } = cfg;
  const names = contentPath.split('.');
  for (const { inside } of bindRefreshTo) {
    // The first name is that of a variable; the bound record may be further on
    const first = names.findIndex((_name, index) => index > 0 && read(inside, names.slice(index)) === content);
    if (first > 0) return () => read(inside, names.slice(first));
  }
  for (const { inside, to } of bindRefreshTo) {
    const start = to ? [String(to)] : [];
    const steps = findSteps(content, read(inside, start));
    if (steps) return () => read(inside, [...start, ...steps]);
  }
  return null;
}

/** A section that runs its macro for each item of a collection, with the item and its key as first arguments. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.Repeater',
  $extends: 'vanto.templates.Section',
  $dependencies: ['vanto.utils.Json', 'vanto.utils.Type'],
  $fields: {} as { _readContent: (() => unknown) | null },
  $prototype: {
    /** A macro of its own goes through the items, so that it is drawn again like any other section. */
    __configure(cfg: RepeaterConfiguration): boolean {
      const isValid = this.$Section.__configure.call(this, cfg);
      this._readContent = findSource(cfg);
      this.macro = { name: 'items', args: [], scope: this };
      return isValid;
    },

    macro_items(): void {
      const { tplCtxt } = this;
      const configuration = this._cfg as RepeaterConfiguration;
      // Another list may have taken the place of the first
      if (this._readContent) configuration.content = this._readContent() as object;
      const { childSections, macro } = configuration;
      const repeated = childSections?.macro ?? macro;
      if (!repeated) return;
      const { args, ...record } = tplCtxt.checkMacro(repeated);
      const writer = tplCtxt._out as MarkupWriter;
      for (const [key, item] of listItems(configuration)) {
        const itemMacro = { ...record, args: [item, key, ...args] };
        if (childSections) {
          writer.beginSection({ ...childSections, id: childSections.id + key, macro: itemMacro });
          writer.endSection();
        } else {
          writer.callMacro(itemMacro);
        }
      }
    },
  },
});
