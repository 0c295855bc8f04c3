import type { Callback } from '#types/definitions';
import type { IOResponse } from '../IOResponse';
import type { CustomizationDescriptor } from './CustomizationDescriptor';

interface CustomizationSetting {
  /** The customisations, or the URL of a JSON document that contains them. An empty string if there are none. */
  descriptor: string | Partial<CustomizationDescriptor>;
}

function parse(text = ''): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

/** Lets a deployment replace templates and flow controllers, and add sub-modules, without changing any classes. */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.environment.Customizations',
  $extends: 'vanto.core.environment.EnvironmentBase',
  $singleton: true,
  $dependencies: [
    'vanto.core.IO',
    'vanto.core.environment.CustomizationsCfgBeans',
    'vanto.utils.Json',
    'vanto.utils.Type',
  ],
  $events: {
    descriptorLoaded: 'A descriptor has been processed, whether it could be used or not.',
  },
  $statics: {
    DESCRIPTOR_NOT_LOADED: "A customization descriptor was specified but could not be loaded (url: '%1')",
    INVALID_DESCRIPTOR: "The Customization descriptor at '%1' is invalid",
  },
  $fields: {} as {
    _isCustomized: boolean;
    _descriptorLoaded: boolean;
    /** The `descriptor` setting that was last applied. */
    _descriptor: CustomizationSetting['descriptor'];
    _customizations: CustomizationDescriptor;
  },
  $constructor: function (): void {
    this._isCustomized = false;
    this._descriptorLoaded = false;
    this._descriptor = '';
    this._customizations = { templates: {}, flows: {}, modules: {} };
    // The parent constructor applies the current settings, so the fields above must be set first.
    this.$EnvironmentBase.constructor.call(this);
  },
  $prototype: {
    _cfgPackage: 'vanto.core.environment.CustomizationsCfgBeans.AppCfg',

    isCustomized(): boolean {
      return this._isCustomized;
    },

    descriptorLoaded(): boolean {
      return this._descriptorLoaded;
    },

    /** Returns the class path of the template that replaces the given one, or the given class path if there is none. */
    getTemplateCP(classpath: string): string {
      return (this._isCustomized && this._customizations.templates[classpath]) || classpath;
    },

    getFlowCP(classpath: string): string {
      return (this._isCustomized && this._customizations.flows[classpath]) || classpath;
    },

    /** Returns the sub-modules that the customisations add to the module controller with this class path. */
    getCustomModules(classpath: string): CustomizationDescriptor['modules'][string] {
      return (this._isCustomized && this._customizations.modules[classpath]) || [];
    },

    getCustomizations(): CustomizationDescriptor {
      return vanto.utils.Json.copy(this._customizations);
    },

    setCustomizations(descriptor: CustomizationSetting['descriptor']): void {
      vanto.core.AppEnvironment.setEnvironment({ customization: { descriptor } });
    },

    _applyEnvironment(callback: Callback | null): void {
      const setting = this.checkApplicationSettings('customization') as CustomizationSetting | undefined;
      if (setting && (setting.descriptor !== this._descriptor || typeof setting.descriptor === 'object')) {
        this._descriptor = setting.descriptor;
        this.reloadCustomizationDescriptor();
      }
      this.$callback(callback);
    },

    reloadCustomizationDescriptor(): void {
      const descriptor = this._descriptor;
      this._isCustomized = !!descriptor;
      if (!descriptor) return;
      this._descriptorLoaded = false;
      if (typeof descriptor === 'string') {
        const callback = { fn: this.__onDescriptorResponse, onerror: this.__onDescriptorResponse, scope: this };
        vanto.core.IO.asyncRequest({ url: descriptor, callback });
      } else {
        this.__applyDescriptor(descriptor);
      }
    },

    __onDescriptorResponse({ status, responseText }: IOResponse): void {
      if (status === 200) {
        this.__applyDescriptor(parse(responseText));
        return;
      }
      this.$logError(this.DESCRIPTOR_NOT_LOADED, [this._descriptor]);
      this.__notifyDescriptorLoaded();
    },

    /**
     * Applies the customisations in a descriptor. If the descriptor is invalid, the previous customisations stay in
     * use.
     */
    __applyDescriptor(descriptor: unknown): void {
      const beanName = 'vanto.core.environment.CustomizationsCfgBeans.DescriptorCfg';
      const request = { json: descriptor as CustomizationDescriptor, beanName };
      if (vanto.utils.Type.isObject(descriptor) && vanto.core.JsonValidator.normalize(request)) {
        this._customizations = request.json;
      } else {
        this.$logError(this.INVALID_DESCRIPTOR, [this._descriptor]);
      }
      this.__notifyDescriptorLoaded();
    },

    __notifyDescriptorLoaded(): void {
      this._descriptorLoaded = true;
      this.$raiseEvent('descriptorLoaded');
    },
  },
});
