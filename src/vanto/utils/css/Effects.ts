import type { Callback } from '#types/definitions';

type Easing = (elapsed: number) => number;

interface EffectConfiguration {
  /**
   * `duration` is the length of the whole animation, and `interval` the time between two steps. Both are in
   * milliseconds.
   */
  duration?: number | string;
  interval?: number | string;
  /**
   * The name of an easing, or a function that returns the progress of the animation (0 to 1) for the elapsed part of
   * its duration (0 to 1).
   */
  easing?: string | Easing;
  /**
   * The name of the queue to add the animation to, or true for the default queue. Animations in a queue run one after
   * the other.
   */
  queue?: boolean | string;
  onStartAnimation?: Callback;
  onEndAnimation?: Callback;
  onStartQueue?: Callback;
  onEndQueue?: Callback;
}

interface AnimatedProperty {
  prop: string;
  origin: number;
  dest: number;
  unit: string | null;
}

interface Animation {
  id: number;
  element: HTMLElement;
  targets: Record<string, string | number>;
  duration: number;
  interval: number;
  easing: Easing;
  queue: string | null;
  onStartAnimation?: Callback;
  onEndAnimation?: Callback;
  props: AnimatedProperty[];
  start: number;
  end: number;
  /** The two coordinates of the background position. Null unless the animation changes at least one of them. */
  background: Record<string, string> | null;
}

interface Queue {
  animations: Animation[];
  onEndQueue?: Callback;
}

const backgroundPositionProperties = ['backgroundPositionX', 'backgroundPositionY'];

/** Animates numeric style properties and scroll positions of elements. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.css.Effects',
  $singleton: true,
  $dependencies: ['vanto.utils.Dom', 'vanto.utils.css.PropertiesConfig', 'vanto.utils.css.Units'],
  $statics: {
    DEFAULT_INTERVAL: 20,
    DEFAULT_DURATION: 1000,
    DEFAULT_EASING: 'linear',
    DEFAULT_QUEUE_KEY: 'default',
    NO_PROPERTY_TO_ANIMATE: 'No valid property to animate.',
    __easing: {
      linear: (elapsed) => elapsed,
      'ease-in-out': (elapsed) => (Math.atan(6 * elapsed - 3) + Math.atan(3)) / (2 * Math.atan(3)),
      'ease-out': (elapsed) => Math.atan(3 * elapsed) / Math.atan(3),
      'ease-in': (elapsed) => Math.tan(1.3 * elapsed) / Math.tan(1.3),
    } as Record<string, Easing>,

    _computeInterpolation(easing: Easing, from: number, to: number, start: number, end: number, now: number): number {
      const value = from + easing((now - start) / (end - start)) * (to - from);
      return Math.round(100 * value) / 100;
    },
  },
  $fields: {} as {
    queues: Map<string, Queue>;
    /** The timers of the running animations, by the id of the animation. */
    animations: Map<number, number>;
    animCount: number;
  },
  $constructor: function (): void {
    this.queues = new Map();
    this.animations = new Map();
    this.animCount = 0;
  },
  $destructor: function (): void {
    for (const timer of this.animations.values()) clearInterval(timer);
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /**
     * Starts an animation and returns its id. If another animation in the same queue is still running, the new one
     * waits in the queue instead.
     */
    animate(
      elementOrId: HTMLElement | string,
      targets: Record<string, string | number>,
      configuration?: EffectConfiguration | null,
    ): number {
      const { duration, interval, easing, queue, onStartAnimation, onEndAnimation } = configuration ?? {};
      this.animCount = (this.animCount + 1) % 10 ** 15;
      const animation: Animation = {
        id: this.animCount,
        element: (typeof elementOrId === 'string'
          ? vanto.utils.Dom.getElementById(elementOrId)
          : elementOrId) as HTMLElement,
        targets,
        duration: Number.parseInt(String(duration), 10) || this.DEFAULT_DURATION,
        interval: Number.parseInt(String(interval), 10) || this.DEFAULT_INTERVAL,
        easing: typeof easing === 'function' ? easing : this._getEasing(easing),
        queue: queue === true ? this.DEFAULT_QUEUE_KEY : queue == null ? null : `_${queue}`,
        onStartAnimation,
        onEndAnimation,
        props: [],
        start: 0,
        end: 0,
        background: null,
      };
      const runningQueue = animation.queue && this.queues.get(animation.queue);
      if (runningQueue) {
        runningQueue.animations.push(animation);
        return animation.id;
      }
      if (animation.queue) {
        this.queues.set(animation.queue, { animations: [animation], onEndQueue: configuration?.onEndQueue });
        this.$callback(configuration?.onStartQueue);
      }
      this._startAnimation(animation);
      return animation.id;
    },

    _getEasing(name = ''): Easing {
      return this.__easing[Object.hasOwn(this.__easing, name) ? name : this.DEFAULT_EASING];
    },

    _startAnimation(animation: Animation): void {
      this.$callback(animation.onStartAnimation);
      animation.start = Date.now();
      animation.end = animation.start + animation.duration;
      animation.props = Object.entries(animation.targets).flatMap(([prop, target]) =>
        this._getAnimatedProperties(animation.element, prop, String(target)),
      );
      if (animation.props.length === 0) {
        this.$logWarn(this.NO_PROPERTY_TO_ANIMATE);
        this._finishAnimation(animation);
        return;
      }
      if (animation.props.some(({ prop }) => backgroundPositionProperties.includes(prop))) {
        const positions = backgroundPositionProperties.map((prop) => [
          prop,
          this._getCurrentValue(animation.element, prop) || '0px',
        ]);
        animation.background = Object.fromEntries(positions);
      }
      const timer = setInterval(() => this._applyAnimationStep(animation), animation.interval);
      this.animations.set(animation.id, Number(timer));
    },

    /**
     * Returns the properties to animate so that `prop` reaches the target value, or an empty list if `prop` or the
     * value isn't supported. A property such as `margin` is split into its four sides if their current values differ.
     */
    _getAnimatedProperties(element: HTMLElement, prop: string, target: string): AnimatedProperty[] {
      const { PROPERTIES } = vanto.utils.css.PropertiesConfig;
      const { Units } = vanto.utils.css;
      const dest = Number.parseFloat(target);
      const unit = Units.getUnit(target, prop);
      const description = Object.hasOwn(PROPERTIES, prop) ? PROPERTIES[prop] : null;
      if (!description || Number.isNaN(dest) || (description.percentNotAdmitted && /%\s*$/.test(target))) return [];
      const sides = description.subProperties ?? [];
      const areSidesEqual = new Set(sides.map((side) => this._getCurrentValue(element, side))).size < 2;
      return (areSidesEqual ? [prop] : sides).map((animatedProp) => {
        const currentValue = this._getCurrentValue(element, animatedProp);
        const currentNumber = Number.parseFloat(currentValue) || 0;
        const hasTargetUnit = Units.getUnit(currentValue, animatedProp) === unit;
        const origin = hasTargetUnit
          ? currentNumber
          : Units.convertFromPixels(unit, currentNumber, element, animatedProp);
        return { prop: animatedProp, origin, dest, unit };
      });
    },

    _getCurrentValue(element: HTMLElement, prop: string): string {
      const isStyleProperty = !vanto.utils.css.PropertiesConfig.PROPERTIES[prop].notStyleProperty;
      const value = isStyleProperty ? vanto.utils.Dom.getStyle(element, prop) : element[prop as 'scrollTop'];
      return String(value ?? '');
    },

    _applyAnimationStep(animation: Animation): void {
      const { element, props, easing, start, end, background } = animation;
      const now = Date.now();
      for (const { prop, origin, dest, unit } of props) {
        const value = now >= end ? dest : this._computeInterpolation(easing, origin, dest, start, end, now);
        const text = `${value}${unit ?? ''}`;
        if (background && prop in background) background[prop] = text;
        else if (vanto.utils.css.PropertiesConfig.PROPERTIES[prop].notStyleProperty)
          element[prop as 'scrollTop'] = value;
        else element.style[prop as 'width'] = text;
      }
      if (background) element.style.backgroundPosition = Object.values(background).join(' ');
      if (now >= end) this._finishAnimation(animation);
    },

    /** Ends an animation and starts the next one in its queue. */
    _finishAnimation({ id, queue: queueKey, onEndAnimation }: Animation): void {
      clearInterval(this.animations.get(id));
      this.animations.delete(id);
      this.$callback(onEndAnimation);
      const queue = queueKey && this.queues.get(queueKey);
      if (!queue) return;
      queue.animations.shift();
      if (queue.animations.length > 0) {
        this._startAnimation(queue.animations[0]);
        return;
      }
      this.queues.delete(queueKey);
      this.$callback(queue.onEndQueue);
    },
  },
});
