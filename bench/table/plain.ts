/*
 * Builds the table with plain DOM calls and keeps no list of items: the children of `body` are the
 * record of the rows, so an index is a position among them. A sample row is parsed once, taken out
 * of the page and cloned for each item.
 */
import { type Contender, createRoot, type Item } from './Contender';

/** Implements the table without a framework. To be fast, it creates each row as a clone of a prepared one. */
export function createPlainTable(): Contender {
  const root = createRoot();
  // The single spaces create the text nodes that `append` overwrites. In empty cells, `firstChild`
  // would be null there.
  root.innerHTML = `<table class="table"><tbody>
    <tr><td class="col-1"> </td><td class="col-4"><a> </a></td><td class="col-1"><a><span class="remove"></span></a></td><td class="col-6"></td></tr>
  </tbody></table>`;
  const body = root.querySelector('tbody') as HTMLElement;
  const model = body.querySelector('tr') as HTMLElement;
  let selected: Element | null = null;
  const select = (row: Element): void => {
    // Clearing before setting matters when the same row is selected twice: it ends up selected
    // again.
    if (selected) selected.className = '';
    selected = row;
    row.className = 'selected';
  };
  const clear = (): void => {
    body.textContent = '';
    selected = null;
  };
  const append = (items: Item[]): void => {
    const rows = document.createDocumentFragment();
    for (const { id, label } of items) {
      const row = model.cloneNode(true) as HTMLElement;
      const number = row.firstChild as HTMLElement;
      (number.firstChild as Text).nodeValue = String(id);
      (number.nextSibling?.firstChild?.firstChild as Text).nodeValue = label;
      rows.append(row);
    }
    body.append(rows);
  };
  body.addEventListener('click', ({ target }) => {
    const row = (target as Element).closest('tr') as Element;
    if ((target as Element).className === 'remove') row.remove();
    else select(row);
  });
  // Takes the sample row out of the page, so it must follow the lookup of `model`, which still
  // holds the row for cloning.
  clear();
  return {
    create: append,
    replace(items) {
      clear();
      append(items);
    },
    update() {
      for (let index = 0; index < body.children.length; index += 10) {
        (body.children[index].children[1].firstChild?.firstChild as Text).nodeValue += ' !!!';
      }
    },
    select: (index) => select(body.children[index]),
    remove: (index) => body.children[index].remove(),
    append,
    clear,
  };
}
