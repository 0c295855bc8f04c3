import type { Section } from './engineTypes';
import type { SectionConfiguration } from './SectionConfiguration';

/** The sections of the living wrappers, out of the reach of scripts. */
const sections = new WeakMap<object, Section>();

/** The element of a section as template scripts receive it. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.SectionWrapper',
  $extends: 'vanto.templates.DomElementWrapper',
  $dependencies: ['vanto.utils.Dom'],
  $constructor: function (element: HTMLElement, section: Section): void {
    this.$DomElementWrapper.constructor.call(this, element, section);
    sections.set(this, section);
    const { classList } = this;
    const { setClassName } = classList;
    // The next time the section's tag is written it has these class names again
    classList.setClassName = (names: string): void => {
      section.cssClass = names;
      setClassName(names);
    };
  },
  $destructor: function (): void {
    this.$DomElementWrapper.$destructor.call(this);
    const section = sections.get(this);
    if (section) section.wrapper = null;
    sections.delete(this);
  },
  $prototype: {
    /** Puts a new section next to this one, or inside it at its beginning or end. */
    insertAdjacentSection(
      position: 'beforeBegin' | 'afterBegin' | 'beforeEnd' | 'afterEnd',
      configuration: SectionConfiguration | string,
    ): void {
      const section = sections.get(this);
      if (!section) return;
      if (!['beforeBegin', 'afterBegin', 'beforeEnd', 'afterEnd'].includes(position)) {
        this.$logError(vanto.utils.Dom.INSERT_ADJACENT_INVALID_POSITION, [position]);
        return;
      }
      const refSection = { domElt: section.getDom() as HTMLElement, object: section };
      section.tplCtxt.insertAdjacentSections({ position, refSection, sections: [configuration] });
    },

    /** Takes the section out of the template and the page. */
    remove(): void {
      const section = sections.get(this);
      const element = section?.getDom();
      if (!section || !element) return;
      const parent = element.parentElement;
      section.$dispose();
      vanto.utils.Dom.removeElement(element);
      if (parent) vanto.utils.Dom.refreshDomElt(parent);
    },
  },
});
