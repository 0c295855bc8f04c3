import type { ClassPath, InterfaceBase } from '#types/definitions';

/**
 * The base class of objects that have a public interface. Other code doesn't use such an object directly, but through a
 * wrapper that has only the members of that interface.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.PublicWrapper',
  $statics: {
    /** The class path of the public interface. */
    $publicInterfaceName: null as string | null,
  },
  $prototype: {
    /**
     * Returns the public wrapper, which is the same object on each call. If the class doesn't implement the interface,
     * logs an error and returns null.
     */
    $publicInterface(): InterfaceBase {
      return this.$interface(String(this.$publicInterfaceName) as ClassPath) as InterfaceBase;
    },
  },
});
