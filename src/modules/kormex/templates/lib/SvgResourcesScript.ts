import { white } from './drawing';
import { iconLibrary, makeMacros } from './iconLibrary';
import { icons, roots } from './icons';

const { ico_stops_empty2, ...sized } = icons;

/** Those that are a drawing, whatever they stand for. */
export type PlainIcon = {
  [Name in keyof typeof icons]: (typeof icons)[Name] extends string ? Name : never;
}[keyof typeof icons];

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.lib.SvgResourcesScript',
  $dependencies: ['vanto.core.Browser', 'vanto.core.Timer', 'vanto.utils.String'],
  $fields: {} as { isSvgCapable: boolean },
  $prototype: {
    ...iconLibrary,
    ...makeMacros(sized, roots),

    /** The icon as a picture for a style sheet. Where it stands a thousand times, that is much lighter. */
    getPicture(name: PlainIcon, colour = white): string {
      const markup = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 500 500" fill="${colour}">${icons[name]}</svg>`;
      return `url("data:image/svg+xml,${encodeURIComponent(markup)}")`;
    },

    /** The one icon that takes numbers in place of a size word. */
    macro_ico_stops_empty2(width?: number, height?: number): void {
      this._writeIcon('ico_stops_empty2', { drawing: ico_stops_empty2 }, width, height);
    },
  },
});
