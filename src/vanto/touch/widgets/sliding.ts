import type { HtmlAttributes } from '#vanto/templates/SectionConfiguration';

export interface ValueBinding {
  inside: Record<string, unknown>;
  to: string;
}

interface DragHandlers {
  start?(): void;
  /**
   * Moves the thumb by a distance in whole pixels. Returns false if the thumb can't move that far. The distance is then
   * included in the next call.
   */
  move(distance: number): boolean;
  end(): void;
}

/** The rounding error to ignore, in pixels, when a value between 0 and 1 is converted back to whole pixels. */
export const tolerance = 1e-6;

export const clamp = (value: number): number => Math.min(Math.max(value, 0), 1);

/** Returns the markup for the attributes of a slider's outer element, including the slider's own class. */
export function buildSliderAttributes(attributes: HtmlAttributes = {}, className: string): string {
  const classList = [...(attributes.classList ?? []), className];
  return vanto.utils.Html.buildAttributeList({ ...attributes, classList });
}

/** Returns the width of a thumb according to its style, and the total width of its left and right borders. */
export function measureThumb(thumb: HTMLElement): { width: number; borderWidth: number } {
  const readPixels = (property: string): number =>
    Number.parseInt(vanto.utils.Dom.getStyle(thumb, property) ?? '', 10) || 0;
  return { width: readPixels('width'), borderWidth: readPixels('borderLeftWidth') + readPixels('borderRightWidth') };
}

export function createThumbDrag(
  thumb: HTMLElement,
  rail: HTMLElement,
  handlers: DragHandlers,
): vanto.utils.dragdrop.Drag {
  const drag = new vanto.utils.dragdrop.Drag(thumb, { handle: thumb, constrainTo: rail, axis: 'x' });
  let lastX = 0;
  const start = (): void => {
    lastX = drag.posX;
    handlers.start?.();
  };
  const move = (): void => {
    // Move the thumb by whole pixels. The remaining fraction of a pixel is included in the next move.
    const distance = Math.round(drag.posX - lastX);
    if (handlers.move(distance)) lastX += distance;
  };
  const end = (): void => {
    move();
    handlers.end();
  };
  drag.$on({ dragstart: start, move, dragend: end, scope: drag });
  return drag;
}
