/** Stands for the touch scroller of the phone, so that a class can name it among its dependencies. */
export default Vanto.classDefinition({ $classpath: 'modules.core.lib.Iscroll' });
