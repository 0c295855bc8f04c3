import { createIconMacros, iconLibrary } from './iconLibrary';
import { icons, roots } from './icons';

const { ico_stops_empty2, ...sizedIcons } = icons;

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.lib.SvgResourcesScript',
  $dependencies: ['vanto.core.Browser', 'vanto.core.Timer', 'vanto.utils.String'],
  $fields: {} as { isSvgCapable: boolean },
  $prototype: {
    ...iconLibrary,
    ...createIconMacros(sizedIcons, roots),

    /** Unlike the other icons, this one takes its width and height as numbers, not as a size name such as "small". */
    macro_ico_stops_empty2(width?: number, height?: number): void {
      this._writeIcon('ico_stops_empty2', { drawing: ico_stops_empty2 }, width, height);
    },
  },
});
