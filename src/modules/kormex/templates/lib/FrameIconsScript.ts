import { frameIcons, frameRoots } from './frameIcons';
import { iconLibrary, makeMacros } from './iconLibrary';

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.lib.FrameIconsScript',
  $dependencies: ['vanto.core.Browser', 'vanto.core.Timer', 'vanto.utils.String'],
  $fields: {} as { isSvgCapable: boolean },
  $prototype: { ...iconLibrary, ...makeMacros(frameIcons, frameRoots) },
});
