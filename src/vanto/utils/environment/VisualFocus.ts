import type { Callback } from '#types/definitions';

/** Provides the application setting for the outline of the focused element. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.environment.VisualFocus',
  $extends: 'vanto.core.environment.EnvironmentBase',
  $singleton: true,
  $dependencies: ['vanto.utils.environment.VisualFocusCfgBeans'],
  $prototype: {
    _cfgPackage: 'vanto.utils.environment.VisualFocusCfgBeans.AppCfg',

    getAppOutlineStyle(): string | null {
      return this.checkApplicationSettings('appOutlineStyle') as string | null;
    },

    /** Loads the class that outlines the focused element, but only if an outline is configured. */
    _applyEnvironment(callback: Callback | null): void {
      const runCallback = (): void => void this.$callback(callback);
      if (!this.getAppOutlineStyle()) runCallback();
      else Vanto.load({ classes: ['vanto.utils.VisualFocus'], oncomplete: runCallback, onerror: runCallback });
    },
  },
});
