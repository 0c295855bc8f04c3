const attempts = 20;
const pause = 100;

/** Paints vector markup into canvas elements. */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.templates.lib.CanvasRenderer',
  $singleton: true,
  $dependencies: ['vanto.core.Timer'],
  $prototype: {
    /** Waits a while for the canvas, which may not be in the page yet. */
    render(id: string, markup: string, remaining = attempts): void {
      const canvas = document.getElementById(id) as HTMLCanvasElement | null;
      if (canvas) this._paint(canvas, markup);
      else if (remaining > 0) {
        vanto.core.Timer.addCallback({
          fn: () => this.render(id, markup, remaining - 1),
          scope: this,
          delay: pause,
        });
      }
    },

    _paint(canvas: HTMLCanvasElement, markup: string): void {
      const svg = new DOMParser().parseFromString(markup, 'image/svg+xml').documentElement;
      svg.setAttribute('width', `${canvas.width}`);
      svg.setAttribute('height', `${canvas.height}`);
      svg.style.fill = getComputedStyle(canvas).fill;
      const image = new Image();
      image.onload = () => canvas.getContext('2d')?.drawImage(image, 0, 0);
      image.src = `data:image/svg+xml,${encodeURIComponent(svg.outerHTML)}`;
    },
  },
});
