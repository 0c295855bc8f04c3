import type { CallbackRecord } from '#types/definitions';
import type { Scroller, ScrollerOptions } from '#types/phone';

/** The methods that templates extending this one must not override. */
const finalMethods = [
  'getIScroll',
  'refresh',
  '$displayReady',
  '$afterRefresh',
  'getFooterPlaceHolder',
  'scrollTo',
] as const;

/** The height of the page header, in pixels. */
const headerHeight = 63;

/** How far the "pull to refresh" strip must be pulled past its full height to trigger a refresh, in pixels. */
const pullDistance = 5;

/** The space above the "pull to refresh" strip, in pixels. It is added to the height of the strip. */
const stripMargin = 20;

interface Position {
  x: number;
  y: number;
  /** The duration of the movement, in milliseconds. */
  time?: number;
  relative?: boolean;
}

interface StripTexts {
  pulltorefresh?: string;
  releasetorefresh?: string;
  loading?: string;
}

/**
 * The texts of the "pull to refresh" strip, as passed to the macro `scrollView`. There, the text for `loading` is
 * called `updatinglabel`.
 */
type StripMessages = Omit<StripTexts, 'loading'> & { updatinglabel?: string };

/** The macro library with the icons of the "pull to refresh" strip. */
interface Icons {
  getHeight(size: string): number | undefined;
  macro_ico_pull_refresh(size: string): void;
  macro_loading(size: string): void;
}

const logRefreshError = (error: unknown): void => console.error('Refresh of Scrollview failed for : ', error);

/**
 * A page whose content scrolls between the header and the page's own footer. Optionally, the traveller can refresh the
 * page by pulling the content down.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.core.ui.ScrollableViewScript',
  $dependencies: ['modules.core.lib.Iscroll', 'vanto.templates.Layout'],
  $fields: {} as {
    data: unknown;
    iScroll: Scroller | null;
    el: HTMLElement | null;
    labels: StripTexts;
    resources: Icons;
    pullDownEl: JQuery | null;
    pullDownElLabel: JQuery | null;
    pullDownOffset: number | null;
    _pulltorefreshHandler: CallbackRecord | null;
    macro_scrollView(name: string, messages?: StripMessages, icons?: Icons): void;
    macro_stickyFooter(name: string): void;
    macro_pullStrip(messages: StripMessages): void;
  },
  $constructor: function () {
    const basePrototype = modules.core.ui.ScrollableViewScript.prototype;
    for (const name of finalMethods) {
      if (this[name] === basePrototype[name]) continue;
      throw new Error(`Method [${name}] on '${basePrototype.$classpath}' is final so it can't be overriden`);
    }
    this.labels = {};
  },
  $destructor: function () {
    this.reset();
  },
  $prototype: {
    scrollable: false,
    hasLoading: false,
    _pulltoRefresh: false,
    /** The names of the macros that render the content and the footer. */
    contentMacro: 'content',
    footerMacro: 'footer',

    /**
     * Hooks that templates extending this one can override. They are called by `$displayReady` and `$afterRefresh`,
     * which must not be overridden.
     */
    displayReady(): void {},
    afterRefresh(): void {},

    $displayReady(): void {
      try {
        this.displayReady();
        this.updateIscroll();
      } catch (error) {
        logRefreshError(error);
      }
    },
    $afterRefresh(): void {
      try {
        this.updateIscroll();
        this.afterRefresh();
      } catch (error) {
        logRefreshError(error);
      }
    },

    updateIscroll(): void {
      this.scrollable ||= !!this._findElement('iscrollContainer');
      if (this.scrollable) this.refresh();
    },
    refresh(): void {
      this._updateContainerHeight();
      this.getIScroll()?.refresh();
    },
    resize(): void {
      this.refresh();
    },
    scrollTo({ x, y, time, relative }: Position): void {
      this.getIScroll()?.scrollTo(x, y, time, relative);
    },

    _findElement(id: string): HTMLElement | null {
      return document.getElementById(this.$getId(id));
    },
    /** Sets the height of the scroll container to the space between the header and the footer. */
    _updateContainerHeight(): void {
      this.el ??= this._findElement('iscrollContainer');
      if (!this.el) return;
      const footer = this._findElement('footer')?.offsetHeight ?? 0;
      const height = window.innerHeight - this.el.getBoundingClientRect().top - footer - headerHeight;
      this.el.style.height = `${height}px`;
    },

    /**
     * Returns the scroller, and creates it if it doesn't exist yet. Returns null if the page has no scroll container or
     * the creation fails.
     */
    getIScroll(): Scroller | null {
      if (this.iScroll) return this.iScroll;
      try {
        this._updateContainerHeight();
        if (!this.el) return null;
        this.iScroll = new TouchScroller(this.el, { bars: false, ...this._createPullToRefreshOptions() });
        vanto.templates.Layout.$on({ viewportResized: this.resize, scope: this });
      } catch (error) {
        console.error('The scroller of the view failed to initialise', error);
      }
      return this.iScroll ?? null;
    },
    reset(): void {
      if (!this.iScroll) return;
      this.iScroll.destroy();
      vanto.templates.Layout.$removeListeners({ viewportResized: this.resize, scope: this });
      Object.assign(this, { iScroll: null, el: null, _pulltorefreshHandler: null, labels: {}, hasLoading: false });
      Object.assign(this, { pullDownEl: null, pullDownElLabel: null, pullDownOffset: null });
    },

    getFooterPlaceHolder(): { footer: HTMLElement | null; callback: CallbackRecord } {
      return { footer: this._findElement('footer'), callback: { fn: this._onFooterUpdate, scope: this } };
    },
    _onFooterUpdate(): void {
      this._updateContainerHeight();
      this.iScroll?.refresh();
    },

    activatePullToRefresh(pulltorefresh: string, releasetorefresh?: string, loading?: string): void {
      this._pulltoRefresh = true;
      this.labels = { pulltorefresh, releasetorefresh, loading };
      this.hasLoading = !!loading;
    },
    addPullToRefreshHandler(handler?: CallbackRecord | null): void {
      if (handler) this._pulltorefreshHandler = handler;
      else console.warn('Pull to refresh Handler registered : ', handler);
    },
    setResources(icons: Icons): void {
      this.resources = icons;
    },
    getHeight(size: string): number {
      return (this.resources.getHeight(size) ?? 0) + 4;
    },
    /**
     * Sets the macro that renders the content. If a text and icons are passed, also turns on "pull to refresh" and
     * returns true.
     */
    setUpContentAndPullStrip(name: string, messages?: StripMessages, icons?: Icons): boolean {
      this.contentMacro = name;
      if (!messages?.pulltorefresh || !icons) return false;
      this.activatePullToRefresh(messages.pulltorefresh, messages.releasetorefresh, messages.updatinglabel);
      this.setResources(icons);
      return true;
    },
    macro_drawContent(): void {
      this._renderMacro(this.contentMacro);
    },
    macro_drawFooter(): void {
      this._renderMacro(this.footerMacro);
    },
    _renderMacro(name: string): void {
      const macro = this[`macro_${name}` as keyof typeof this];
      if (typeof macro === 'function') macro.call(this);
    },

    /**
     * Returns the scroller options for the "pull to refresh" strip. The strip is hidden above the content until it is
     * pulled down.
     */
    _createPullToRefreshOptions(): ScrollerOptions {
      const strip = this._pulltoRefresh && this._findElement('pullDown');
      if (!strip) return {};
      const view = this;
      this.pullDownEl = jQuery(strip);
      this.pullDownElLabel = this.pullDownEl.find('.pullDownLabel');
      this.pullDownOffset = strip.offsetHeight + stripMargin;
      return {
        topOffset: this.pullDownOffset,
        move() {
          view._onPullMove(this);
        },
        end() {
          view._onPullEnd(this);
        },
        refresh() {
          if (view.pullDownEl?.hasClass('loading')) view._updatePullStrip(false, view.labels.pulltorefresh);
        },
      };
    },
    _updatePullStrip(isArmed: boolean, text = ''): void {
      this.pullDownEl?.toggleClass('flip', isArmed);
      this.pullDownElLabel?.text(text);
    },
    _onPullMove(scroller: Scroller): void {
      const isArmed = !!this.pullDownEl?.hasClass('flip');
      if (scroller.y > pullDistance && !isArmed) {
        this._updatePullStrip(true, this.labels.releasetorefresh);
        scroller.minScrollY = 0;
      } else if (scroller.y < pullDistance && isArmed) {
        this.resetPullToRefresh(scroller);
      }
    },
    _onPullEnd(scroller: Scroller): void {
      if (!this.pullDownEl?.hasClass('flip')) return;
      if (this.hasLoading) {
        this.setLoading(true);
      } else {
        this.resetPullToRefresh(scroller);
        scroller.refresh();
      }
      if (this._pulltorefreshHandler) this.$callback(this._pulltorefreshHandler);
    },
    resetPullToRefresh(scroller: Scroller): void {
      this._updatePullStrip(false, this.labels.pulltorefresh);
      scroller.minScrollY = -(this.pullDownOffset ?? 0);
    },
    /**
     * Shows or hides the loading state of the "pull to refresh" strip. The page must call this with `false` when the
     * new content is loaded.
     */
    setLoading(isLoading: boolean): void {
      this.pullDownEl?.find('.pullDownIcon').toggleClass('hide', isLoading);
      this.pullDownEl?.find('.updatingIcon').toggleClass('hide', !isLoading);
      if (isLoading) {
        this._updatePullStrip(false, this.labels.loading);
      } else if (this.iScroll) {
        this.resetPullToRefresh(this.iScroll);
        this.iScroll.refresh();
      }
    },
  },
});
