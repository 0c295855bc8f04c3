/**
 * An empty class that represents the touch scroller, so that other classes can list it as a dependency. The scroller
 * itself is the global `TouchScroller`.
 */
export default Vanto.classDefinition({ $classpath: 'modules.core.lib.Iscroll' });
