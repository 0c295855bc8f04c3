/*
 * Turns icon drawings into template macros and writes the icons into the page. A macro converts
 * its size name to em and passes the drawing to `_writeIcon`, which wraps it in an `svg` element.
 * If `isSvgCapable` is false, a canvas with a unique id is written instead, and the markup waits
 * until the renderer class has loaded and the template has had time to appear. Waiting drawings
 * are kept in the shared `contextList`.
 */
import type { InstanceOf } from '#types/definitions';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Drawing, Root } from './drawing';

/**
 * Types `this` inside the macros and library methods, which run as members of a template script.
 */
interface Library extends InstanceOf<'modules.kormex.templates.lib.FrameIconsScript'> {}

interface Icon {
  drawing: Drawing;
  root?: Root;
}

/** The markup of an icon, and the id of the canvas into which it is drawn. */
type RenderingContext = [markup: string, canvasId: string];

export type IconMacros<Icons> = {
  [icon in keyof Icons & string as `macro_${icon}`]: (size?: string | null, argument?: unknown) => void;
};

/**
 * Creates a macro for each icon, so `ico_car` becomes `macro_ico_car`. The macros rely on
 * `_writeIcon`, `getWidth` and `getHeight`, so they must be merged into the same prototype as
 * `iconLibrary`.
 */
export function createIconMacros<Icons extends Record<string, Drawing>>(
  icons: Icons,
  roots: { [icon in keyof Icons]?: Root },
): IconMacros<Icons> {
  const macros = Object.entries(icons).map(([name, drawing]) => {
    const icon = { drawing, root: roots[name] };
    const macro = function (this: Library, size?: string, argument?: unknown): void {
      this._writeIcon(name, icon, this.getWidth(size), this.getHeight(size), argument);
    };
    return [`macro_${name}`, macro];
  });
  return Object.fromEntries(macros);
}

/** The width and height of each named size, in em. */
const sizes = { xxsmall: 1, xsmall: 1.3, small: 2, '25': 2.5, normal: 2.8, large: 4.5, xlarge: 6 };

/**
 * Holds entries such as `icon_small_width` = 2 and `icon_small_height` = 2. They are also spread
 * into the library, so `getWidth` and templates can use the same names.
 */
const sizeMembers: Record<string, number> = {};
for (const [word, size] of Object.entries(sizes)) {
  sizeMembers[`icon_${word}_width`] = size;
  sizeMembers[`icon_${word}_height`] = size;
}

const pixelsPerEm = 10;
const rendererClasspath = 'modules.kormex.templates.lib.CanvasRenderer';

/**
 * Writes width and height only if both are given; otherwise the size is left to the page's styles.
 */
function createSvgOpeningTag({ width, height, box = '500 500', className }: Root): string {
  const sizeAttributes = width && height ? `width="${width}" height="${height}" ` : '';
  const classAttribute = className ? `class="${className}" ` : '';
  return `<svg version="1.1" xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" x="0px" y="0px" ${sizeAttributes}${classAttribute}viewBox="0 0 ${box}" enable-background="new 0 0 ${box}" xml:space="preserve" aria-hidden="true">`;
}

const footer = '</svg>';

/** Writes each icon as an inline SVG element, or as a canvas if the web view doesn't support SVG. */
export const iconLibrary = defineMembers<Library>()({
  ...sizeMembers,

  /** The opening tag that the last call of `macro_setEnv` created. */
  header: '',
  _template_displayed: false,
  /** The icons that `displayedCallback` still has to draw. All instances of the icon library share this list. */
  contextList: [] as RenderingContext[],

  // Each call replaces `header`, so `_writeIcon` calls this immediately before it reads the
  // header. Sizes 2 and 2 give "2em" each; if one is missing or zero, neither is written.
  macro_setEnv(width?: number, height?: number): void {
    this.header = createSvgOpeningTag(width && height ? { width: `${width}em`, height: `${height}em` } : {});
  },

  /** Writes an empty icon of the given size. */
  macro_newSvg(size?: string): void {
    this._writeIcon('newSvgId', { drawing: '' }, this.getWidth(size), this.getHeight(size));
  },

  // An error while an icon is being created is logged with the icon's name, so the rest of the
  // template can still be written.
  _writeIcon(name: string, { drawing, root }: Icon, width?: number, height?: number, argument?: unknown): void {
    try {
      this.macro_setEnv(width, height);
      // The argument becomes part of the markup, so it is escaped first. A missing argument
      // becomes an empty string, with which `createPath` sets no fill and the shape inherits its
      // colour.
      const content =
        typeof drawing === 'string' ? drawing : drawing(vanto.utils.String.escapeForHTML(String(argument ?? '')));
      this._writeSvgOrCanvas((root ? createSvgOpeningTag(root) : this.header) + content + footer, name, width, height);
    } catch (error) {
      this.$logError(this.EXCEPTION_IN_MACRO, [name], error);
    }
  },

  _writeSvgOrCanvas(markup: string, name: string, width?: number, height?: number): void {
    if (this.isSvgCapable) this.__$write(markup);
    else this.macro_fallBack(markup, name, width, height);
  },

  /** Writes a canvas instead of the SVG element, and draws the icon into it. */
  macro_fallBack(svg: string, baseid: string, width = 0, height = 0): void {
    const id = this.getUniqueId(baseid);
    // A canvas needs its size in pixels: "small" gives 2 × 10 = 20. Without any size, the canvas
    // is 28 by 28 pixels, as for "normal".
    const [emWidth, emHeight] = width || height ? [width, height] : [sizes.normal, sizes.normal];
    const size = `width="${Math.round(emWidth * pixelsPerEm)}" height="${Math.round(emHeight * pixelsPerEm)}"`;
    this.__$write(`\n<canvas id="${id}" ${size} aria-hidden="true"></canvas>\n`);
    this.loadSvg(svg, id);
  },

  testSvgCapable(): boolean {
    const { isAndroid, osVersion } = vanto.core.Browser;
    return !(isAndroid && osVersion.includes('2.3'));
  },

  // A missing or unknown size name gives `undefined`, which leads to an icon without size
  // attributes.
  getWidth(size?: string): number | undefined {
    return sizeMembers[`icon_${size}_width`];
  },
  getHeight(size?: string): number | undefined {
    return sizeMembers[`icon_${size}_height`];
  },
  getColor(name: string): unknown {
    return this[name as keyof typeof this];
  },
  // The time and a random number keep the ids apart when the same icon is written several times,
  // since the renderer finds its canvas by id.
  getUniqueId(base: string): string {
    return base + (Date.now() + 1000 * Math.random());
  },

  // The renderer class is requested only here, so pages that write inline SVG don't load it.
  loadSvg(svg: string, id: string): void {
    const args: RenderingContext = [svg, id];
    Vanto.load({
      classes: [rendererClasspath],
      oncomplete: { fn: this.libraryReady, scope: this, args },
      onerror: { fn: this.errorOnLoad, scope: this, args },
    });
  },

  libraryReady(context: RenderingContext): void {
    if (this._template_displayed) {
      this.startRendering(context);
      return;
    }
    // Only the context that enters an empty list starts the timer. Later ones, even from other
    // instances, are drawn by the same callback.
    this.contextList.push(context);
    if (this.contextList.length > 1) return;
    vanto.core.Timer.addCallback({ fn: this.displayedCallback, scope: this, delay: 500 });
  },

  displayedCallback(): void {
    this._template_displayed = true;
    // Takes contexts from the end until the list is empty, so that the next one added starts a
    // timer again. From now on this instance draws without waiting.
    for (let context = this.contextList.pop(); context; context = this.contextList.pop()) {
      this.startRendering(context);
    }
  },

  startRendering(context: RenderingContext): void {
    if (!this.isCanvasSupported()) {
      console.error(`Can't create a canevas we should have a fallback URL${context}`);
      return;
    }
    const [markup, id] = context;
    kormex.appCtrl.logInfo(`CanvasRenderer paints ${id}`);
    modules.kormex.templates.lib.CanvasRenderer.render(id, markup);
  },

  isCanvasSupported(): boolean {
    return !!document.createElement('canvas').getContext?.('2d');
  },

  errorOnLoad(context: RenderingContext): void {
    console.error(`The canvas renderer could not be loaded: ${context}`);
  },
});
