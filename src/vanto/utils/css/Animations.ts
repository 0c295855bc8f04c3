import type { AnimationConfiguration } from './AnimationConfiguration';

/** The suffixes of the CSS classes that start an animation, by animation type. Type 2 has classes such as `xinMix`. */
const variantSuffixes: Record<number, string | undefined> = { 1: '', 2: 'Mix', 3: '3d' };
const phaseClasses = 'xout xin xreverse xinMix xoutMix xin3d xout3d';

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
    animationend: {
      properties: { animation: 'the name of the animation, followed by " reverse" if it ran backwards' },
    },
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
    this._applyFinalState();
    vanto.templates.CSSMgr.unloadWidgetDependencies(this.$classpath, this.$css);
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    start(name: string, configuration: AnimationConfiguration): void {
      this._applyFinalState();
      this._name = `x${name}`;
      this._cfg = { ...configuration };
      this._toggleBodyClasses();
      const { from, to } = this._cfg;
      if (from && to && name === 'slide') {
        this._startEntryAnimation();
        this._addPhaseClasses(from, 'xout');
      } else if (from) {
        vanto.utils.Event.addListener(from, 'animationend', { fn: this._onExitAnimationEnd, scope: this });
        this._addPhaseClasses(from, 'xout');
      } else {
        this._startEntryAnimation();
      }
    },

    _onExitAnimationEnd(event: Event): void {
      // Ignore the animations of child elements, whose events bubble up to the element `from`.
      if (event.target !== this._cfg.from) return;
      this._hideExitingElement();
      this._startEntryAnimation();
    },

    _startEntryAnimation(): void {
      const { to } = this._cfg;
      if (!to) {
        this._endAnimation();
        return;
      }
      vanto.utils.Event.addListener(to, 'animationend', { fn: this._onEntryAnimationEnd, scope: this });
      changeClasses(to, 'remove', this._getHiddenClass());
      this._addPhaseClasses(to, 'xin');
    },

    _onEntryAnimationEnd(event: Event): void {
      if (event.target === this._cfg.to) this._endAnimation();
    },

    _endAnimation(): void {
      const animation = this._name.slice(1) + (this._cfg.reverse ? ' reverse' : '');
      this._applyFinalState();
      this.$raiseEvent({ name: 'animationend', animation });
    },

    /** Ends the running animation by putting both elements into their final state: `from` hidden and `to` shown. */
    _applyFinalState(): void {
      if (!this._name) return;
      this._hideExitingElement();
      const { to } = this._cfg;
      if (to) {
        changeClasses(to, 'remove', `${phaseClasses} ${this._name} ${this._getHiddenClass()}`);
        vanto.utils.Event.removeListener(to, 'animationend', { fn: this._onEntryAnimationEnd, scope: this });
      }
      this._toggleBodyClasses();
      this._name = '';
    },

    _hideExitingElement(): void {
      const { from } = this._cfg;
      if (!from) return;
      changeClasses(from, 'remove', `${phaseClasses} ${this._name}`);
      changeClasses(from, 'add', this._getHiddenClass());
      vanto.utils.Event.removeListener(from, 'animationend', { fn: this._onExitAnimationEnd, scope: this });
      this._cfg.from = null;
    },

    _getHiddenClass(): string {
      return this._cfg.hiddenClass || 'xanimation-element';
    },

    _addPhaseClasses(element: Element, phase: string): void {
      const { type = 1, reverse } = this._cfg;
      const variantSuffix = variantSuffixes[type];
      if (variantSuffix !== undefined)
        changeClasses(element, 'add', `${this._name} ${phase}${variantSuffix}${reverse ? ' xreverse' : ''}`);
    },

    _toggleBodyClasses(): void {
      const { body } = Vanto.$window.document;
      changeClasses(body, 'toggle', 'xviewport-xanimation');
      changeClasses(body, 'toggle', `xviewport-${this._name}`);
    },
  },
});
