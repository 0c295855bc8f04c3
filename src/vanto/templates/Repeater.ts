import { getDataEntries } from '../utils/json/getDataEntries';
import type { MarkupWriter } from './engineTypes';
import type { Macro } from './Macro';
import type { SectionConfiguration } from './SectionConfiguration';

interface RepeaterConfiguration extends SectionConfiguration {
  /** The items to show: a list, a map or a view. */
  content?: object | null;
  /** The path by which the template refers to the content, such as "data.trips". Added by the compiler. */
  contentPath?: string;
  /**
   * If `content` is a view, selects the items to show: all for "sortedView", those that pass the filter for
   * "filteredView", otherwise those on the current page.
   */
  loopType?: 'array' | 'map' | 'view' | 'pagedView' | 'sortedView' | 'filteredView';
  /**
   * If set, each item gets a section of its own. The section's id consists of this `id` and the item's key, such as
   * "row0".
   */
  childSections?: SectionConfiguration & { id: string; macro: Macro };
}

type Items = [key: string | number, item: unknown][];

function getItemEntries({ content, loopType }: RepeaterConfiguration): Items {
  if (Array.isArray(content)) return [...content.entries()];
  if (!vanto.utils.Type.isInstanceOf(content, 'vanto.templates.View')) {
    return getDataEntries(content ?? {});
  }
  const view = content as vanto.templates.View;
  view.refresh();
  const items = [...view.items.entries()].filter(([, { filteredIn, pageIndex }]) => {
    if (loopType === 'sortedView') return true;
    return loopType === 'filteredView' ? filteredIn : pageIndex === view.currentPageIndex;
  });
  return items.map(([index, { value }]) => [index, value]);
}

/**
 * Searches a record and the records inside it for the content, and returns the keys that lead to it, such as `["trips",
 * "selected"]`. Searches the last property of a record first, since the selected items usually come after the complete
 * list.
 */
function findPathToContent(content: unknown, holder: unknown, visitedHolders = new Set<unknown>()): string[] | null {
  if (holder === content) return [];
  if (!content || !holder || Object.getPrototypeOf(holder) !== Object.prototype || visitedHolders.has(holder))
    return null;
  visitedHolders.add(holder);
  for (const [key, value] of getDataEntries(holder).reverse()) {
    const path = findPathToContent(content, value, visitedHolders);
    if (path) return [key, ...path];
  }
  return null;
}

const getValueAtPath = (holder: unknown, path: string[]): unknown =>
  path.reduce<unknown>((value, key) => (value as Record<string, unknown> | null | undefined)?.[key], holder);

/**
 * Returns a function that reads the latest content from the data that the repeater is bound to. Returns null if the
 * content isn't part of that data.
 */
function createContentReader(cfg: RepeaterConfiguration): (() => unknown) | null {
  const { content, contentPath = '', bindRefreshTo = [] } = cfg;
  const pathKeys = contentPath.split('.');
  for (const { inside } of bindRefreshTo) {
    // For the path "data.trips.list", `inside` may be `data` or `data.trips`. Find the part of the path that leads from
    // there to the content.
    const firstIndex = pathKeys.findIndex(
      (_name, index) => index > 0 && getValueAtPath(inside, pathKeys.slice(index)) === content,
    );
    if (firstIndex > 0) return () => getValueAtPath(inside, pathKeys.slice(firstIndex));
  }
  for (const { inside, to } of bindRefreshTo) {
    const startPath = to ? [String(to)] : [];
    const path = findPathToContent(content, getValueAtPath(inside, startPath));
    if (path) return () => getValueAtPath(inside, [...startPath, ...path]);
  }
  return null;
}

/** A section that runs its macro for each item of a collection, with the item and its key as the first arguments. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.Repeater',
  $extends: 'vanto.templates.Section',
  $dependencies: ['vanto.utils.Json', 'vanto.utils.Type'],
  $fields: {} as { _readContent: (() => unknown) | null },
  $prototype: {
    /** Makes `macro_items` the macro of this section, so that the repeater is refreshed like any other section. */
    __configure(cfg: RepeaterConfiguration): boolean {
      const isValid = this.$Section.__configure.call(this, cfg);
      this._readContent = createContentReader(cfg);
      this.macro = { name: 'items', args: [], scope: this };
      return isValid;
    },

    macro_items(): void {
      const { tplCtxt } = this;
      const configuration = this._cfg as RepeaterConfiguration;
      // Read the list again, since it may have been replaced after the last refresh.
      if (this._readContent) configuration.content = this._readContent() as object;
      const { childSections, macro } = configuration;
      const repeatedMacro = childSections?.macro ?? macro;
      if (!repeatedMacro) return;
      const { args, ...macroRecord } = tplCtxt.checkMacro(repeatedMacro);
      const writer = tplCtxt._out as MarkupWriter;
      for (const [key, item] of getItemEntries(configuration)) {
        const itemMacro = { ...macroRecord, args: [item, key, ...args] };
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
