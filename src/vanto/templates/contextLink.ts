/**
 * The class that is created from an interface definition. Its instances are wrappers: they have the members of the
 * interface, and pass method calls on to the wrapped object.
 */
interface WrapperClass {
  (this: object, object: object): void;
  prototype: Record<string, unknown> & { $destructor(): void };
}

/**
 * Adds the methods of an interface to a template's prototype. Once the template has been linked with
 * `linkTemplateToContext`, these methods call those of its context.
 */
export function addInterfaceMethods(templatePrototype: object, interfaceClass: unknown): void {
  const { prototype } = interfaceClass as WrapperClass;
  for (const name in prototype) {
    if (!(name in templatePrototype)) Object.assign(templatePrototype, { [name]: prototype[name] });
  }
}

/** Links a template to its context, so that the methods added by `addInterfaceMethods` call that context. */
export function linkTemplateToContext(template: object, context: object, interfaceClass: unknown): void {
  (interfaceClass as WrapperClass).call(template, context);
}

export function unlinkTemplateFromContext(template: object, interfaceClass: unknown): void {
  (interfaceClass as WrapperClass).prototype.$destructor.call(template);
}
