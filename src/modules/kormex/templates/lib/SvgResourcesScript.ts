import { iconLibrary, makeMacros } from './iconLibrary';
import { icons, roots } from './icons';

const { ico_stops_empty2, ...sized } = icons;

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.lib.SvgResourcesScript',
  $dependencies: ['vanto.core.Browser', 'vanto.core.Timer', 'vanto.utils.String'],
  $fields: {} as { isSvgCapable: boolean },
  $prototype: {
    ...iconLibrary,
    ...makeMacros(sized, roots),

    /** The one icon that takes numbers in place of a size word. */
    macro_ico_stops_empty2(width?: number, height?: number): void {
      this._writeIcon('ico_stops_empty2', { drawing: ico_stops_empty2 }, width, height);
    },
  },
});
