/*
 * Builds the benchmark table from a template and its script, both held as strings, and wraps the
 * template instance in a `Contender`. Row ids are counted twice, by `rows` in the script when a
 * group is made and by `rowIdCount` out here, so the two counts must advance together. A full
 * redraw goes through `show`, while the other changes touch single rows, labels or groups.
 */
import { type Contender, createRoot, type Item } from './Contender';

/**
 * Even an empty list makes a `group0`, so `appendRows` has a last group to insert after.
 * `makeGroup` passes on `this.rows` as the first row number before raising it: with 1000 rows made
 * so far, 10 more become `row1000` to `row1009`. `selectRow` accepts that the previously selected
 * row is gone, because `removeRow` leaves `selected` as it is.
 */
const script = `Vanto.tplScriptDefinition({
  $classpath: 'bench.TableScript',
  $prototype: {
    $dataReady() {
      this.resetRows();
    },
    resetRows() {
      this.groups = 0;
      this.rows = 0;
      this.selected = null;
    },
    onClick(event) {
      const row = event.target.getParentWithName('tr').getProperty('id').replace(this.$getId(''), '');
      if (event.target.getProperty('className') === 'remove') this.removeRow(row);
      else this.selectRow(row);
    },
    selectRow(row) {
      if (this.selected) this.$getElementById(this.selected)?.classList.setClassName('');
      this.selected = row;
      this.$getElementById(row).classList.setClassName('selected');
    },
    removeRow(row) {
      this.$getElementById(row).remove();
    },
    appendRows(items) {
      const last = this.$getElementById('group' + (this.groups - 1));
      last.insertAdjacentSection('afterEnd', this.makeGroup(items));
    },
    makeGroup(items) {
      const macro = { name: 'rows', args: [items, this.rows] };
      this.rows += items.length;
      return { id: 'group' + this.groups++, type: 'tbody', macro };
    },
  },
});`;

// There is no white space between the rows, because it would become text nodes in the page.
const template = `{Template { $classpath: 'bench.Table', $hasScript: true }}
{macro main()}
  <table class="table" {on click onClick/}>{section makeGroup(data.items)/}</table>
{/macro}
{macro rows(items, first)}{foreach item inArray items}{section {
  id: 'row' + (first + item_index),
  type: 'tr',
  macro: { name: 'row', args: [item] }
}/}{/foreach}{/macro}
{macro row(item)}<td class="col-1">\${item.id}</td><td class="col-4">{section {
  type: 'a',
  macro: { name: 'label', args: [item] },
  bindRefreshTo: [{ inside: item, to: 'label', recursive: false }]
}/}</td><td class="col-1"><a><span class="remove"></span></a></td><td class="col-6"></td>{/macro}
{macro label(item)}\${item.label|escapeForHTML}{/macro}
{/Template}`;

type Table = vanto.templates.Template & {
  resetRows(): void;
  selectRow(row: string): void;
  removeRow(row: string): void;
  appendRows(items: Item[]): void;
};

/**
 * Implements the table as a template. Each row is a section, and contains a section that is refreshed when the label
 * changes in the data.
 */
export async function createFrameworkTable(): Promise<Contender> {
  vanto.core.DownloadMgr.loadFileContent('bench/TableScript.js', script);
  vanto.core.DownloadMgr.loadFileContent('bench/Table.tpl', template);
  const data = { items: [] as Item[] };
  const { tplCtxt } = await new Promise<{ tplCtxt: vanto.templates.TemplateCtxt }>((resolve) => {
    Vanto.loadTemplate({ classpath: 'bench.Table', div: createRoot(), data, provideContext: true }, resolve);
  });
  const table = tplCtxt._tpl as unknown as Table;
  /** The section ids of the rows, in the order of the items. */
  let rowIds: string[] = [];
  let rowIdCount = 0;
  // Ids are not reused after a removal: with three rows, removing index 1 leaves `row0` and
  // `row2`, and the next appended row is `row3`, just as in the script.
  const createRowIds = (items: Item[]): string[] => items.map(() => `row${rowIdCount++}`);
  const show = (items: Item[]): void => {
    // The copy keeps later `splice` and `push` calls out of the caller's array. The item objects
    // themselves are still shared with the caller.
    data.items = [...items];
    rowIdCount = 0;
    rowIds = createRowIds(items);
    // Must come before the refresh, which makes the first group again. Otherwise the numbering
    // would go on from the old counts and no longer match `rowIds`.
    table.resetRows();
    table.$refresh();
  };
  return {
    create: show,
    replace: show,
    update() {
      for (let index = 0; index < data.items.length; index += 10) {
        const item = data.items[index];
        vanto.utils.Json.setValue(item, 'label', `${item.label} !!!`);
      }
    },
    select: (index) => table.selectRow(rowIds[index]),
    remove(index) {
      table.removeRow(rowIds[index]);
      rowIds.splice(index, 1);
      data.items.splice(index, 1);
    },
    append(items) {
      table.appendRows(items);
      rowIds.push(...createRowIds(items));
      data.items.push(...items);
    },
    clear: () => show([]),
  };
}
