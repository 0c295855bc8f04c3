import type { InstanceOf } from '#types/definitions';

// Interfaces are resolved late, so the classes of the engine can name each other
export interface TemplateContext extends InstanceOf<'vanto.templates.TemplateCtxt'> {}
export interface Section extends InstanceOf<'vanto.templates.Section'> {}
export interface SectionWrapper extends InstanceOf<'vanto.templates.SectionWrapper'> {}
export interface MarkupWriter extends InstanceOf<'vanto.templates.MarkupWriter'> {}
