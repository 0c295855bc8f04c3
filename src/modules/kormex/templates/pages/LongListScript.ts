/**
 * The minimum height of a row (`minRowHeight`) and the height of the content above the list (`spaceAbove`), in pixels.
 */
const minRowHeight = 75;
const spaceAbove = 150;

/** How long to wait for the page to slide in before further parts of the list are rendered, in milliseconds. */
const pageTransitionDuration = 500;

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
    shouldRenderAll?: boolean;
    /** Detects when the traveller scrolls near the end of the rendered parts. */
    _scrollObserver?: IntersectionObserver;
    macro_row(entry: unknown): void;
  },
  $destructor: function () {
    this._scrollObserver?.disconnect();
  },
  $prototype: {
    /** One entry for each rendered part of the list. Replacing an entry refreshes its part. */
    renderedParts: [] as object[],

    splitIntoParts<Row>(rows: Row[]): Row[][] {
      const size = Math.ceil((screen.height - spaceAbove) / minRowHeight);
      const parts = Array.from({ length: Math.ceil(rows.length / size) }, (_part, number) =>
        rows.slice(number * size, (number + 1) * size),
      );
      this.renderedParts = this.shouldRenderAll ? parts.map(() => ({})) : [{}];
      this.$wait(pageTransitionDuration, () => this._observeNextPart());
      return parts;
    },
    refreshRows(): void {
      for (const partIndex of this.renderedParts.keys()) vanto.utils.Json.setValue(this.renderedParts, partIndex, {});
    },
    _observeNextPart(): void {
      this._scrollObserver?.disconnect();
      const partIndex = this.renderedParts.length;
      const last = document.getElementById(this.$getId(`rows${partIndex}`))?.previousElementSibling;
      if (!last) return;
      this._scrollObserver = new IntersectionObserver(
        (changes) => {
          if (!changes.at(-1)?.isIntersecting) return;
          vanto.utils.Json.setValue(this.renderedParts, partIndex, {});
          this._observeNextPart();
        },
        { root: last.closest('.scrollStyleApp'), rootMargin: '200%' },
      );
      this._scrollObserver.observe(last);
    },
  },
});
