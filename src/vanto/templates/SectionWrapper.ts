import type { Section } from './engineTypes';
import type { SectionConfiguration } from './SectionConfiguration';

/** The section of each wrapper. It is stored here and not in the wrapper, so that template scripts can't access it. */
const sections = new WeakMap<object, Section>();

/** Provides template scripts with limited access to a section and its element. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.SectionWrapper',
  $extends: 'vanto.templates.DomElementWrapper',
  $dependencies: ['vanto.utils.Dom'],
  $constructor: function (element: HTMLElement, section: Section): void {
    this.$DomElementWrapper.constructor.call(this, element, section);
    sections.set(this, section);
    const { classList } = this;
    const { setClassName } = classList;
    // When a script changes the class names of the element, also update those stored in the section.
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
    /** Inserts a new section before or after this one, or inside it at the beginning or end. */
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

    /** Removes the section from the template and from the page. */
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
