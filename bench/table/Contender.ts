export interface Item {
  id: number;
  label: string;
}

/** One way to show the table; each change is in the page when its operation returns. */
export interface Contender {
  create(items: Item[]): void;
  replace(items: Item[]): void;
  /** Adds to the label of every tenth row. */
  update(): void;
  select(index: number): void;
  remove(index: number): void;
  append(items: Item[]): void;
  clear(): void;
}

export function makeRoot(): HTMLElement {
  return document.body.appendChild(document.createElement('div'));
}
