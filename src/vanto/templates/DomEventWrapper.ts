import { type ElementWrapper, wrapElement } from './wrapElement';

/**
 * The event object that callbacks in templates receive. `target` and `relatedTarget` are `DomElementWrapper` objects,
 * which are disposed of together with the event object.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.DomEventWrapper',
  $extends: 'vanto.DomEvent',
  $dependencies: ['vanto.templates.DomElementWrapper'],
  $fields: {} as { target: ElementWrapper | null; relatedTarget: ElementWrapper | null },
  $constructor: function (event: Event | vanto.DomEvent): void {
    this.$DomEvent.constructor.call(this, event);
    // At this point, the event still contains the unwrapped DOM elements.
    const { target, relatedTarget } = this as unknown as vanto.DomEvent;
    this.target = wrapElement(target);
    this.relatedTarget = wrapElement(relatedTarget);
  },
  $destructor: function (): void {
    this.target?.$dispose();
    this.relatedTarget?.$dispose();
    this.$DomEvent.$destructor.call(this);
  },
  $prototype: {
    setTarget(element: Element | null): void {
      this.target?.$dispose();
      this.target = wrapElement(element);
    },
  },
});
