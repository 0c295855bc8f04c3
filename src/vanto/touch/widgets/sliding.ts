import type { HtmlAttributes } from '#vanto/templates/SectionConfiguration';

export interface ValueBinding {
  inside: Record<string, unknown>;
  to: string;
}

interface DragHandlers {
  start?(): void;
  /** Receives the whole pixels since the last step that was taken; false when the thumb cannot take this one. */
  move(by: number): boolean;
  end(): void;
}

/** Lets a value that was made of whole pixels give the same pixels again. */
export const tolerance = 1e-6;

export const clamp = (value: number): number => Math.min(Math.max(value, 0), 1);

/** The attributes of a slider's outer element, with the slider's own class. */
export function writeAttributes(attributes: HtmlAttributes = {}, className: string): string {
  const classList = [...(attributes.classList ?? []), className];
  return vanto.utils.Html.buildAttributeList({ ...attributes, classList });
}

/** Width of a thumb as its style states it, and that of its borders. */
export function measureThumb(thumb: HTMLElement): { width: number; borders: number } {
  const read = (property: string): number => Number.parseInt(vanto.utils.Dom.getStyle(thumb, property) ?? '', 10) || 0;
  return { width: read('width'), borders: read('borderLeftWidth') + read('borderRightWidth') };
}

/** Lets a thumb be dragged along its rail. */
export function makeDrag(thumb: HTMLElement, rail: HTMLElement, handlers: DragHandlers): vanto.utils.dragdrop.Drag {
  const drag = new vanto.utils.dragdrop.Drag(thumb, { handle: thumb, constrainTo: rail, axis: 'x' });
  let last = 0;
  const start = (): void => {
    last = drag.posX;
    handlers.start?.();
  };
  const move = (): void => {
    // What is left of a pixel counts with the next step
    const by = Math.round(drag.posX - last);
    if (handlers.move(by)) last += by;
  };
  const end = (): void => {
    move();
    handlers.end();
  };
  drag.$on({ dragstart: start, move, dragend: end, scope: drag });
  return drag;
}
