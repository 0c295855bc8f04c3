import { focusFirst, focusNext } from './focusing';
import type { SectionConfiguration } from './SectionConfiguration';

/** A cell and the place that it takes among the rows and columns of its row group. */
interface Cell {
  element: HTMLTableCellElement;
  row: number;
  rowSpan: number;
  column: number;
}

/** What covers each place of a row group, by row and column. */
type CellMap = Cell[][];

/** One step in each direction, by key code. */
const steps: Record<number, { right: number; down: number } | undefined> = {
  37: { right: -1, down: 0 },
  38: { right: 0, down: -1 },
  39: { right: 1, down: 0 },
  40: { right: 0, down: 1 },
};

type Modifiers = { ctrl?: boolean; shift?: boolean; alt?: boolean };

export function matchModifiers({ ctrl, shift, alt }: Modifiers, event: vanto.DomEvent): boolean {
  return !!event.ctrlKey === !!ctrl && !!event.shiftKey === !!shift && !!event.altKey === !!alt;
}

function findCell(target: Element): HTMLTableCellElement | null {
  let element: Element | null = target;
  while (element && !(element.nodeName === 'TD' && !element.parentElement?.parentElement?.hasAttribute('isFrame'))) {
    element = element.parentElement;
  }
  return element as HTMLTableCellElement | null;
}

function mapCells(group: HTMLTableSectionElement): CellMap {
  const map: CellMap = Array.from(group.rows, () => []);
  for (const [row, { cells }] of Array.from(group.rows).entries()) {
    let column = 0;
    for (const element of cells) {
      while (map[row][column]) column++;
      // A span of 0 reaches to the end of the group
      const rowSpan = Math.min(element.rowSpan || map.length, map.length - row);
      const cell = { element, row, rowSpan, column };
      for (const covered of map.slice(row, row + rowSpan)) {
        for (let index = 0; index < element.colSpan; index++) covered[column + index] = cell;
      }
    }
  }
  return map;
}

/** Gives the focus to the nearest cell in a direction that takes it; above and below, the rows are searched, too. */
function move(element: HTMLTableCellElement, right: number, down: number): boolean {
  const group = element.parentElement?.parentElement as HTMLTableSectionElement;
  const map = mapCells(group);
  const start = map.flat().find((cell) => cell.element === element) as Cell;
  let { row, column } = start;
  let visited = start;
  /** Direction in which a row is searched on the way up or down. */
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

/** Moves the focus between the cells of a table by the arrow keys; false and nothing leave the key to the sections around. */
export function navigateTable(setting: SectionConfiguration['tableNav'], event: vanto.DomEvent): boolean | undefined {
  const step = steps[event.keyCode];
  if (setting === false || !step) return true;
  if (!setting) return false;
  if (!matchModifiers(setting === true ? {} : setting, event)) return;
  const cell = findCell(event.target);
  const hasMoved = cell ? move(cell, step.right, step.down) : !!step.down && focusNext(event.target, step.down < 0);
  if (hasMoved) event.preventDefault();
  return true;
}
