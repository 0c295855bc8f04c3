import type { InstanceOf } from '#types/definitions';

// These are interfaces and not type aliases: TypeScript resolves interfaces lazily, so the engine's classes can refer
// to each other's types.
export interface TemplateContext extends InstanceOf<'vanto.templates.TemplateCtxt'> {}
export interface Section extends InstanceOf<'vanto.templates.Section'> {}
export interface SectionWrapper extends InstanceOf<'vanto.templates.SectionWrapper'> {}
export interface MarkupWriter extends InstanceOf<'vanto.templates.MarkupWriter'> {}
