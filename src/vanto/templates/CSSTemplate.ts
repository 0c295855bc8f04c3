import { addInterface } from './contextLink';

/** Base of the style sheets and their macro libraries. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.CSSTemplate',
  $extends: 'vanto.templates.BaseTemplate',
  $dependencies: ['vanto.templates.ICSS'],
  $fields: {} as {
    /** "/" and the class path with "/" for ".". */
    cssPath: string;
    /** Address of the folder of the class's own file. */
    cssFolderPath: string;
  },
  $constructor: function () {
    this.$BaseTemplate.constructor.call(this);
    this.cssPath = `/${this.$classpath.replaceAll('.', '/')}`;
    const file = vanto.core.Cache.getFilename(this.$classpath) ?? `${this.cssPath.slice(1)}.tpl.css`;
    const address = vanto.core.DownloadMgr.resolveURL(file, true);
    this.cssFolderPath = address.slice(0, address.lastIndexOf('/'));
  },
  $prototype: {
    $init(table: object): void {
      addInterface(table, vanto.templates.ICSS);
    },
  },
});
