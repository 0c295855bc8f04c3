export interface Item {
  id: number;
  label: string;
}

/** One implementation of the table. When a method returns, its change must be in the page. */
export interface Contender {
  create(items: Item[]): void;
  replace(items: Item[]): void;
  /** Appends " !!!" to the label of every tenth row. */
  update(): void;
  select(index: number): void;
  remove(index: number): void;
  append(items: Item[]): void;
  clear(): void;
}

export function createRoot(): HTMLElement {
  return document.body.appendChild(document.createElement('div'));
}
