const maxRetries = 20;
const retryDelay = 100;
const inlinedProperties = ['fill', 'stroke', 'stroke-width', 'font-family'];

/** Draws SVG markup into canvas elements. */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.templates.lib.CanvasRenderer',
  $singleton: true,
  $dependencies: ['vanto.core.Timer'],
  $prototype: {
    /**
     * Draws the markup into the canvas with this id. If the canvas isn't in the page yet, tries again for about two
     * seconds.
     */
    render(id: string, markup: string, remaining = maxRetries): void {
      const canvas = document.getElementById(id) as HTMLCanvasElement | null;
      if (canvas) this._paintSvg(canvas, markup);
      else if (remaining > 0) {
        vanto.core.Timer.addCallback({
          fn: () => this.render(id, markup, remaining - 1),
          scope: this,
          delay: retryDelay,
        });
      }
    },

    _paintSvg(canvas: HTMLCanvasElement, markup: string): void {
      const svg = new DOMParser().parseFromString(markup, 'image/svg+xml').documentElement;
      this._inlineStyles(svg, canvas);
      // Draw at the full resolution of the screen. The two styles keep the size of the canvas on the page unchanged.
      canvas.style.contain = 'size';
      canvas.style.containIntrinsicSize = `${canvas.width}px ${canvas.height}px`;
      for (const dimension of ['width', 'height'] as const) {
        canvas[dimension] = Math.round(canvas[dimension] * devicePixelRatio);
        svg.setAttribute(dimension, `${canvas[dimension]}`);
      }
      const image = new Image();
      image.onload = () => canvas.getContext('2d')?.drawImage(image, 0, 0);
      image.src = `data:image/svg+xml,${encodeURIComponent(new XMLSerializer().serializeToString(svg))}`;
    },

    /**
     * Writes the page's styles, such as the fill colour, into the drawing itself, because the page's style sheets don't
     * apply inside an image. The drawing is briefly added to the page, so that the browser computes these styles.
     */
    _inlineStyles(svg: HTMLElement, canvas: HTMLCanvasElement): void {
      canvas.before(svg);
      for (const element of [svg, ...svg.querySelectorAll<SVGElement>('*')]) {
        const style = getComputedStyle(element);
        for (const property of inlinedProperties) element.style.setProperty(property, style.getPropertyValue(property));
      }
      svg.remove();
    },
  },
});
