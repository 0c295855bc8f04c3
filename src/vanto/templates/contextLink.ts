/** An interface, as the class that wraps objects in it. */
interface Wrapper {
  (this: object, object: object): void;
  prototype: Record<string, unknown> & { $destructor(): void };
}

/** Gives a template's member table the operations of an interface; they reach the context that a template is linked to. */
export function addInterface(table: object, itf: unknown): void {
  const { prototype } = itf as Wrapper;
  for (const name in prototype) {
    if (!(name in table)) Object.assign(table, { [name]: prototype[name] });
  }
}

/** Links a template to its context through an interface. */
export function linkContext(template: object, context: object, itf: unknown): void {
  (itf as Wrapper).call(template, context);
}

export function unlinkContext(template: object, itf: unknown): void {
  (itf as Wrapper).prototype.$destructor.call(template);
}
