import type { AdjacentSections } from './contextSections';
import type { Section } from './engineTypes';
import type { SectionConfiguration } from './SectionConfiguration';

const positions = ['beforeBegin', 'afterBegin', 'beforeEnd', 'afterEnd'];

/** The element of a section as template scripts receive it. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.SectionWrapper',
  $extends: 'vanto.templates.DomElementWrapper',
  $dependencies: ['vanto.utils.Dom', 'vanto.utils.DomOverlay'],
  $fields: {} as { _section: Section | null; _element: HTMLElement },
  $constructor: function (element: HTMLElement, section: Section): void {
    this.$DomElementWrapper.constructor.call(this, element, section.tplCtxt);
    this._section = section;
    this._element = element;
    const { classList } = this;
    const { setClassName } = classList;
    // The next time the section's tag is written it has these class names again
    classList.setClassName = (names: string): void => {
      section.cssClass = names;
      setClassName.call(classList, names);
    };
  },
  $destructor: function (): void {
    this.$DomElementWrapper.$destructor.call(this);
    if (this._section) this._section.wrapper = null;
    this._section = null;
  },
  $prototype: {
    insertAdjacentSection(position: AdjacentSections['position'], configuration: SectionConfiguration | string): void {
      const section = this._section;
      if (!section) return;
      if (!positions.includes(position)) {
        this.$logError(vanto.utils.Dom.INSERT_ADJACENT_INVALID_POSITION, [position]);
        return;
      }
      const refSection = { domElt: this._element, object: section };
      section.tplCtxt.insertAdjacentSections({ position, refSection, sections: [configuration] });
    },

    /** Takes the section out of the template and the page. */
    remove(): void {
      const element = this._element;
      const parent = element.parentElement;
      this._section?.$dispose();
      vanto.utils.Dom.removeElement(element);
      if (parent) vanto.utils.Dom.refreshDomElt(parent);
      this.$dispose();
    },

    /** Lays a loading overlay over the section, or takes it off. */
    setProcessingIndicator(visible: boolean, label?: string): void {
      const { DomOverlay } = vanto.utils;
      const overlay = visible ? DomOverlay.create(this._element, label) : DomOverlay.detachFrom(this._element);
      if (overlay !== undefined) this._section?.registerProcessingIndicator(visible, overlay);
    },
  },
});
