import type { ClassPath, InterfaceBase } from '#types/definitions';

/** Base of the objects that others hold only through the wrapper of one interface. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.PublicWrapper',
  $statics: {
    /** Class path of that interface. */
    $publicInterfaceName: null as string | null,
  },
  $prototype: {
    /** The wrapper, always the same one; null, and an error in the log, when the class lacks the interface. */
    $publicInterface(): InterfaceBase {
      return this.$interface(String(this.$publicInterfaceName) as ClassPath) as InterfaceBase;
    },
  },
});
