import { listContent } from '../utils/json/listContent';

interface Item {
  value: unknown;
  filteredIn: boolean;
  pageIndex: number;
}

/** What the view loops of a template visit: the items of a list or map, all of them on one page. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.View',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    /** The list or map; what is set here shows after the next refresh. */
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
      const entries = listContent(this.initialArray ?? {});
      this.items = entries.map(([, value]) => ({ value, filteredIn: true, pageIndex: 0 }));
      this.pages = [{ firstItemIndex: 0, lastItemIndex: this.items.length - 1 }];
    },
  },
});
