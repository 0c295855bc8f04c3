import { getDataEntries } from '../utils/json/getDataEntries';

interface Item {
  value: unknown;
  filteredIn: boolean;
  pageIndex: number;
}

/**
 * A view of a list or map, for template loops such as `{foreach trip inView trips}`. It has a single page, which
 * contains all items.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.View',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    /** The list or map to display. After replacing it, call `refresh` to update `items` and `pages`. */
    initialArray: object;
    items: Item[];
    pages: { firstItemIndex: number; lastItemIndex: number }[];
    currentPageIndex: number;
  },
  $constructor: function (initialArray: object) {
    this.initialArray = initialArray;
    this.currentPageIndex = 0;
    this.refresh();
  },
  $prototype: {
    refresh(): void {
      const entries = getDataEntries(this.initialArray ?? {});
      this.items = entries.map(([, value]) => ({ value, filteredIn: true, pageIndex: 0 }));
      this.pages = [{ firstItemIndex: 0, lastItemIndex: this.items.length - 1 }];
    },
  },
});
