/** The minimum height of a row (`lowestRow`) and the height of the content above the list (`spaceAbove`), in pixels. */
const lowestRow = 75;
const spaceAbove = 150;

/** How long to wait for the page to slide in before further parts of the list are rendered, in milliseconds. */
const drawingDelay = 500;

/**
 * Renders a long list in parts: first as many rows as fill the screen, then each further part when the traveller
 * scrolls near it.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.LongListScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    /**
     * Whether to render all parts at once. This is needed to restore a scroll position, which may be far down the list.
     */
    isDrawnWhole?: boolean;
    /** Detects when the traveller scrolls near the end of the rendered parts. */
    _lookout?: IntersectionObserver;
    macro_row(entry: unknown): void;
  },
  $destructor: function () {
    this._lookout?.disconnect();
  },
  $prototype: {
    /** One entry for each rendered part of the list. Replacing an entry refreshes its part. */
    shownParts: [] as object[],

    divideRows<Row>(rows: Row[]): Row[][] {
      const size = Math.ceil((screen.height - spaceAbove) / lowestRow);
      const parts = Array.from({ length: Math.ceil(rows.length / size) }, (_part, number) =>
        rows.slice(number * size, (number + 1) * size),
      );
      this.shownParts = this.isDrawnWhole ? parts.map(() => ({})) : [{}];
      this.$wait(drawingDelay, () => this._drawWhenNear());
      return parts;
    },
    redrawRows(): void {
      for (const part of this.shownParts.keys()) vanto.utils.Json.setValue(this.shownParts, part, {});
    },
    _drawWhenNear(): void {
      this._lookout?.disconnect();
      const part = this.shownParts.length;
      const last = document.getElementById(this.$getId(`rows${part}`))?.previousElementSibling;
      if (!last) return;
      this._lookout = new IntersectionObserver(
        (changes) => {
          if (!changes.at(-1)?.isIntersecting) return;
          vanto.utils.Json.setValue(this.shownParts, part, {});
          this._drawWhenNear();
        },
        { root: last.closest('.scrollStyleApp'), rootMargin: '200%' },
      );
      this._lookout.observe(last);
    },
  },
});
