import type { RequestJsonSerializer } from '#vanto/modules/RequestObject';

interface RequestHandlerSetting {
  implementation: string;
  args?: object;
}

/** The application settings that select the request handler and the serializer for request data. */
export default Vanto.classDefinition({
  $classpath: 'vanto.modules.requestHandler.environment.RequestHandler',
  $extends: 'vanto.core.environment.EnvironmentBase',
  $singleton: true,
  $dependencies: ['vanto.modules.requestHandler.environment.RequestHandlerCfgBeans'],
  $prototype: {
    _cfgPackage: 'vanto.modules.requestHandler.environment.RequestHandlerCfgBeans.AppCfg',

    getRequestHandlerCfg(): RequestHandlerSetting {
      return vanto.utils.Json.copy(this.checkApplicationSettings('requestHandler') as RequestHandlerSetting);
    },

    getRequestJsonSerializerCfg(): RequestJsonSerializer {
      return this.checkApplicationSettings('requestJsonSerializer') as RequestJsonSerializer;
    },
  },
});
