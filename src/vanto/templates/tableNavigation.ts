import { focusFirst, focusNext } from './focusing';
import type { SectionConfiguration } from './SectionConfiguration';

/** A table cell and its position within its row group, such as `<tbody>`. */
interface Cell {
  element: HTMLTableCellElement;
  row: number;
  rowSpan: number;
  column: number;
}

/**
 * The cells of a row group by row and column. A cell that spans several rows or columns is listed at each of its
 * positions.
 */
type CellMap = Cell[][];

/** The direction of each arrow key, by key code. */
const arrowDirections: Record<number, { right: number; down: number } | undefined> = {
  37: { right: -1, down: 0 },
  38: { right: 0, down: -1 },
  39: { right: 1, down: 0 },
  40: { right: 0, down: 1 },
};

type Modifiers = { ctrl?: boolean; shift?: boolean; alt?: boolean };

export function hasSameModifierKeys({ ctrl, shift, alt }: Modifiers, event: vanto.DomEvent): boolean {
  return !!event.ctrlKey === !!ctrl && !!event.shiftKey === !!shift && !!event.altKey === !!alt;
}

function findEnclosingCell(target: Element): HTMLTableCellElement | null {
  let element: Element | null = target;
  while (element && !(element.nodeName === 'TD' && !element.parentElement?.parentElement?.hasAttribute('isFrame'))) {
    element = element.parentElement;
  }
  return element as HTMLTableCellElement | null;
}

function createCellMap(group: HTMLTableSectionElement): CellMap {
  const cellMap: CellMap = Array.from(group.rows, () => []);
  for (const [row, { cells }] of Array.from(group.rows).entries()) {
    let column = 0;
    for (const element of cells) {
      while (cellMap[row][column]) column++;
      // A `rowspan` of 0 extends to the end of the row group.
      const rowSpan = Math.min(element.rowSpan || cellMap.length, cellMap.length - row);
      const cell = { element, row, rowSpan, column };
      for (const coveredRow of cellMap.slice(row, row + rowSpan)) {
        for (let index = 0; index < element.colSpan; index++) coveredRow[column + index] = cell;
      }
    }
  }
  return cellMap;
}

/**
 * Moves the focus to the nearest cell in the given direction that contains a focusable element. When moving up or down,
 * the cells in other columns are tried, too. If no row is left, the focus moves out of the row group. Returns whether
 * the focus has moved.
 */
function moveFocus(element: HTMLTableCellElement, right: number, down: number): boolean {
  const group = element.parentElement?.parentElement as HTMLTableSectionElement;
  const map = createCellMap(group);
  const start = map.flat().find((cell) => cell.element === element) as Cell;
  let { row, column } = start;
  let visited = start;
  /**
   * When moving up or down, the direction in which the current row is searched: 1 for right, -1 for left. 0 until the
   * first cell has been tried.
   */
  let search = 0;
  for (;;) {
    if (right || search) column += right || search;
    else row += down;
    if (!map[row]) return focusNext(group, down < 0);
    const cell = map[row][column];
    if (!cell) {
      if (right) return false;
      if (search > 0) {
        search = -1;
        column = start.column;
      } else {
        search = 1;
        column = start.column - 1;
        row += down;
      }
      continue;
    }
    if (cell === visited) continue;
    visited = cell;
    const edge = down < 0 ? cell.row + cell.rowSpan - 1 : cell.row;
    if (search && edge !== row) continue;
    if (focusFirst(cell.element)) return true;
    if (down && !search) search = 1;
  }
}

/**
 * Moves the focus between the cells of a table when an arrow key is pressed. Returns true if the enclosing sections
 * should skip their own table navigation for this key.
 */
export function navigateTable(setting: SectionConfiguration['tableNav'], event: vanto.DomEvent): boolean | undefined {
  const direction = arrowDirections[event.keyCode];
  if (setting === false || !direction) return true;
  if (!setting) return false;
  if (!hasSameModifierKeys(setting === true ? {} : setting, event)) return;
  const cell = findEnclosingCell(event.target);
  const hasMoved = cell
    ? moveFocus(cell, direction.right, direction.down)
    : !!direction.down && focusNext(event.target, direction.down < 0);
  if (hasMoved) event.preventDefault();
  return true;
}
