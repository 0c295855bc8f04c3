/*
 * Builds a template script that writes the frame icons, by merging the shared icon library with a
 * generated macro for each entry of `frameIcons`.
 */
import { frameIcons, frameRoots } from './frameIcons';
import { createIconMacros, iconLibrary } from './iconLibrary';

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.lib.FrameIconsScript',
  $dependencies: ['vanto.core.Browser', 'vanto.core.Timer', 'vanto.utils.String'],
  $fields: {} as { isSvgCapable: boolean },
  $prototype: { ...iconLibrary, ...createIconMacros(frameIcons, frameRoots) },
});
