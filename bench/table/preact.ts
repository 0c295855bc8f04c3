/*
 * Renders the table with Preact, keeping the items and the selected item in the state of `Table`.
 * The contender's methods reach that component through the reference handed to `onMount`, and
 * their changes end in a `setState` call. A row is redrawn only if its item object or its
 * selection differs, so changes are made by building new arrays and objects.
 */
import { Component, type ComponentChild, h, options, render } from 'preact';
import { type Contender, createRoot, type Item } from './Contender';

interface RowProperties {
  item: Item;
  isSelected: boolean;
  select(item: Item): void;
  remove(item: Item): void;
}

class TableRow extends Component<RowProperties> {
  /**
   * `select` and `remove` are left out of the comparison because `Table` passes the same functions
   * on each render. A label changed inside an existing item object would go unnoticed here.
   */
  override shouldComponentUpdate({ item, isSelected }: RowProperties): boolean {
    return item !== this.props.item || isSelected !== this.props.isSelected;
  }
  select = (): void => this.props.select(this.props.item);
  remove = (): void => this.props.remove(this.props.item);
  render({ item, isSelected }: RowProperties): ComponentChild {
    return h(
      'tr',
      { class: isSelected ? 'selected' : undefined },
      h('td', { class: 'col-1' }, item.id),
      h('td', { class: 'col-4' }, h('a', { onClick: this.select }, item.label)),
      h('td', { class: 'col-1' }, h('a', { onClick: this.remove }, h('span', { class: 'remove' }))),
      h('td', { class: 'col-6' }),
    );
  }
}

class Table extends Component<{ onMount(table: Table): void }, { items: Item[]; selected: Item | null }> {
  override state = { items: [] as Item[], selected: null as Item | null };
  override componentDidMount(): void {
    this.props.onMount(this);
  }
  select = (selected: Item): void => this.setState({ selected });
  remove = (removed: Item): void => this.setState({ items: this.state.items.filter((item) => item !== removed) });
  render(): ComponentChild {
    const { items, selected } = this.state;
    const { select, remove } = this;
    const rows = items.map((item) =>
      h(TableRow, { key: item.id, item, isSelected: item === selected, select, remove }),
    );
    return h('table', { class: 'table' }, h('tbody', null, rows));
  }
}

export function createPreactTable(): Contender {
  // Render synchronously, because the measurement ends when the call returns.
  options.debounceRendering = (callback) => callback();
  let table!: Table;
  const onMount = (mountedTable: Table): void => {
    table = mountedTable;
  };
  // The first render mounts `Table` before it returns, so `table` is set by the time the contender
  // is handed out.
  render(h(Table, { onMount }), createRoot());
  const show = (items: Item[]): void => table.setState({ items, selected: null });
  return {
    create: show,
    replace: show,
    update() {
      // Of 25 items, those at 0, 10 and 20 become new objects. The others keep their identity, so
      // their rows are skipped.
      const items = table.state.items.map((item, index) =>
        index % 10 === 0 ? { ...item, label: `${item.label} !!!` } : item,
      );
      table.setState({ items });
    },
    select: (index) => table.select(table.state.items[index]),
    remove: (index) => table.remove(table.state.items[index]),
    // Relies on the synchronous rendering: with a delayed one, `table.state` could still hold the
    // items from before the previous call.
    append: (items) => table.setState({ items: [...table.state.items, ...items] }),
    clear: () => show([]),
  };
}
