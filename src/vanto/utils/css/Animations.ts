import type { AnimationConfiguration } from './AnimationConfiguration';

/** The suffixes of the CSS classes that start an animation, by animation type. Type 2 has classes such as `xinMix`. */
const forms: Record<number, string | undefined> = { 1: '', 2: 'Mix', 3: '3d' };
const phases = 'xout xin xreverse xinMix xoutMix xin3d xout3d';

function changeClasses(element: Element, action: 'add' | 'remove' | 'toggle', names: string): void {
  const classes = new vanto.utils.ClassList(element);
  classes[action](names);
  classes.$dispose();
}

/**
 * Hides and shows elements with CSS animations. If an animation is still running when another one starts, the running
 * one is completed at once.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.css.Animations',
  $css: ['vanto.utils.css.Transitions'],
  $dependencies: ['vanto.templates.CSSMgr', 'vanto.utils.ClassList', 'vanto.utils.Event'],
  $events: {
    animationend: { properties: { animation: 'the name given, and " reverse" when it ran backwards' } },
  },
  $fields: {} as {
    /** The CSS class of the running animation, or an empty string if none is running. */
    _name: string;
    _cfg: AnimationConfiguration;
  },
  $constructor: function (): void {
    this._name = '';
    vanto.templates.CSSMgr.loadWidgetDependencies(this.$classpath, this.$css);
  },
  $destructor: function (): void {
    this._settle();
    vanto.templates.CSSMgr.unloadWidgetDependencies(this.$classpath, this.$css);
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    start(name: string, configuration: AnimationConfiguration): void {
      this._settle();
      this._name = `x${name}`;
      this._cfg = { ...configuration };
      this._toggleBody();
      const { from, to } = this._cfg;
      if (from && to && name === 'slide') {
        this._bringIn();
        this._addPhase(from, 'xout');
      } else if (from) {
        vanto.utils.Event.addListener(from, 'animationend', { fn: this._endOut, scope: this });
        this._addPhase(from, 'xout');
      } else {
        this._bringIn();
      }
    },

    _endOut(event: Event): void {
      // Ignore the animations of child elements, whose events bubble up to the element `from`.
      if (event.target !== this._cfg.from) return;
      this._hide();
      this._bringIn();
    },

    _bringIn(): void {
      const { to } = this._cfg;
      if (!to) {
        this._end();
        return;
      }
      vanto.utils.Event.addListener(to, 'animationend', { fn: this._endIn, scope: this });
      changeClasses(to, 'remove', this._getHiddenClass());
      this._addPhase(to, 'xin');
    },

    _endIn(event: Event): void {
      if (event.target === this._cfg.to) this._end();
    },

    _end(): void {
      const animation = this._name.slice(1) + (this._cfg.reverse ? ' reverse' : '');
      this._settle();
      this.$raiseEvent({ name: 'animationend', animation });
    },

    /** Ends the running animation by putting both elements into their final state: `from` hidden and `to` shown. */
    _settle(): void {
      if (!this._name) return;
      this._hide();
      const { to } = this._cfg;
      if (to) {
        changeClasses(to, 'remove', `${phases} ${this._name} ${this._getHiddenClass()}`);
        vanto.utils.Event.removeListener(to, 'animationend', { fn: this._endIn, scope: this });
      }
      this._toggleBody();
      this._name = '';
    },

    _hide(): void {
      const { from } = this._cfg;
      if (!from) return;
      changeClasses(from, 'remove', `${phases} ${this._name}`);
      changeClasses(from, 'add', this._getHiddenClass());
      vanto.utils.Event.removeListener(from, 'animationend', { fn: this._endOut, scope: this });
      this._cfg.from = null;
    },

    _getHiddenClass(): string {
      return this._cfg.hiddenClass || 'xanimation-element';
    },

    _addPhase(element: Element, phase: string): void {
      const { type = 1, reverse } = this._cfg;
      const form = forms[type];
      if (form !== undefined)
        changeClasses(element, 'add', `${this._name} ${phase}${form}${reverse ? ' xreverse' : ''}`);
    },

    _toggleBody(): void {
      const { body } = Vanto.$window.document;
      changeClasses(body, 'toggle', 'xviewport-xanimation');
      changeClasses(body, 'toggle', `xviewport-${this._name}`);
    },
  },
});
