import { addInterfaceMethods } from './contextLink';

/** The base class of style sheet templates and their macro libraries. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.CSSTemplate',
  $extends: 'vanto.templates.BaseTemplate',
  $dependencies: ['vanto.templates.ICSS'],
  $fields: {} as {
    /** The class path as a file path, such as "/vanto/templates/GlobalStyle". */
    cssPath: string;
    /** The URL of the folder that contains the file of this class, without a trailing slash. */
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
      addInterfaceMethods(table, vanto.templates.ICSS);
    },
  },
});
