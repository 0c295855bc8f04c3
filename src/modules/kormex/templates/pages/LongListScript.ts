/** Height of the lowest rows and of what stands above them all, in pixels. */
const lowestRow = 75;
const spaceAbove = 150;

/** The time after which the page has slid in, in milliseconds. */
const drawingDelay = 500;

/** As many rows as fit on the screen are drawn at once, the others in such parts when the traveller comes near. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.LongListScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    /** All parts are drawn at once: the place to go back to may be far down. */
    isDrawnWhole?: boolean;
    /** Sees the last of them come near. */
    _lookout?: IntersectionObserver;
    macro_row(entry: unknown): void;
  },
  $destructor: function () {
    this._lookout?.disconnect();
  },
  $prototype: {
    /** The parts of the list that are drawn, each anew when its entry is replaced. */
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
