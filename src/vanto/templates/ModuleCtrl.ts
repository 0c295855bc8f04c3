import type { Callback, EventObject, InterceptorInfo, ListenerMap, ResourceProviderSpec } from '#types/definitions';
import type { ProcessedResponse } from '../modules/ProcessedResponse';
import type { RequestJsonSerializer, RequestObject, ServiceSpec } from '../modules/RequestObject';
import type { SessionRecord } from '../modules/SessionRecord';
import type { DisposeEvent } from './DisposeEvent';
import type { LoadedSubModules } from './LoadedSubModules';
import type { PublicModule } from './moduleTypes';
import type { SubModuleDefinition } from './SubModuleDefinition';

/**
 * Base of the module controllers, each of which owns a part of the data model and asks the server for it. A controller
 * names the type of its data in `$fields`, as `_data` and in the result of `getData`.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.ModuleCtrl',
  $extends: 'vanto.templates.PublicWrapper',
  $implements: ['vanto.templates.IModuleCtrl'],
  $dependencies: [
    'vanto.modules.RequestMgr',
    'vanto.templates.ModuleCtrlFactory',
    'vanto.templates.RefreshManager',
    'vanto.utils.Json',
  ],
  $statics: {
    $hasFlowCtrl: false,
    $publicInterfaceName: 'vanto.templates.IModuleCtrl',

    INIT_CALLBACK_ERROR: 'An error occured while processing a Module init callback in class %1',
    DATA_CONTENT_INVALID: 'Content of datamodel does not match databean:\nbean name: %1,\nmodule class: %2',
    DEPRECATED_METHOD_EVENTS:
      'Generic method events (methodCallBegin, methodCallEnd, methodCallback) will be turned off by default in a future release. If the application relies on those events please set the enableMethodEvents variable to true. To already benefit from performance improvements by disabling them, you can set this variable to false.',
  },
  $fields: {} as {
    $publicInterface(): PublicModule;
    json: vanto.utils.Json;
    _data: object;
    /** Wrappers of the loaded sub-modules; nothing in place of one that failed. */
    _smList: (PublicModule | undefined)[] | null;
    _resourceSet: Record<string, unknown> | null;
    /** Whether calls through the wrapper are told as events; set before this class's constructor runs. */
    _enableMethodEvents: boolean | undefined;
    /** Set by the factory while this controller is being replaced. */
    __$reloadingObject?: vanto.templates.ObjectLoading;
  },
  $constructor: function () {
    this.$PublicWrapper.constructor.call(this);
    this._data = {};
    this._smList = null;
    this._resourceSet = null;
    if (this._enableMethodEvents == null) {
      this.$logWarn(this.DEPRECATED_METHOD_EVENTS);
      this._enableMethodEvents = true;
    }
    this._enableMethodEvents = this._enableMethodEvents === true;
    if (this._enableMethodEvents) {
      this.$addInterceptor(this.$publicInterfaceName, { fn: this.__onMethodCall, scope: this });
    }
  },
  $destructor: function () {
    this.$raiseEvent({ name: 'beforeDispose', reloadingObject: this.__$reloadingObject ?? null });
    if (this._enableMethodEvents) this.$removeInterceptors(this.$publicInterfaceName, this, this.__onMethodCall);
    Object.assign(this, { _smList: null, _data: null, _resourceSet: null });
    vanto.templates.ModuleCtrlFactory.__notifyModuleCtrlDisposed(this);
    this.$requestJsonSerializer = null;
    this.$PublicWrapper.$destructor.call(this);
  },
  $prototype: {
    $init(table: { json: vanto.utils.Json }): void {
      table.json = vanto.utils.Json;
    },

    /** Full name of the bean that `_data` must match. */
    _dataBeanName: null as string | null,
    _session: null as SessionRecord | null,
    // What the requests of this controller use in place of what the settings name
    $requestHandler: null as vanto.modules.requestHandler.IRequestHandler | null,
    $urlService: null as vanto.modules.urlService.IUrlService | null,
    $requestJsonSerializer: null as RequestJsonSerializer | null,

    /** Gets the first data; the controller counts as created when it calls back, exactly once. */
    init(_initArgs: object, callback: Callback): void {
      this.$callback(callback, true, this.INIT_CALLBACK_ERROR);
    },

    /** Sends a server action; template refreshes that the callback causes run once, after it. */
    submitJsonRequest(action: string | ServiceSpec, jsonData: unknown, callback?: Callback | string): void {
      const request: RequestObject = {
        moduleName: this.$package,
        session: this._session,
        actionQueuing: null,
        requestHandler: this.$requestHandler,
        urlService: this.$urlService,
        requestJsonSerializer: this.$requestJsonSerializer,
        ...(typeof action === 'string' ? { actionName: action } : { serviceSpec: action }),
      };
      const answer = (processed: ProcessedResponse): void => {
        vanto.templates.RefreshManager.stop();
        this.$callback(typeof callback === 'string' ? { fn: callback } : callback, processed);
        vanto.templates.RefreshManager.resume();
      };
      vanto.modules.RequestMgr.submitJsonRequest(request, jsonData, { fn: answer, scope: this });
    },

    /** Called for each public event of a sub-module. */
    onSubModuleEvent(_event: EventObject, _args: { smRef: string }): void {},

    loadSubModules(definitions: SubModuleDefinition[], callback?: Callback): void {
      const finish = (loaded: LoadedSubModules): void => {
        this._smList = [...(this._smList ?? []), ...loaded.subModules];
        this.$callback(callback, loaded);
      };
      vanto.templates.ModuleCtrlFactory.__loadSubModules(this, definitions, { fn: finish, scope: this });
    },

    disposeSubModule(subModule?: object | null): void {
      vanto.templates.ModuleCtrlFactory.__disposeSubModule(this, subModule);
    },

    getData(): object {
      return this._data;
    },

    /** Puts what the given record holds into the data; with merge, containers on both sides are merged, too. */
    setData(data: object, merge?: boolean): void {
      this.json.inject(data, this._data, merge);
      const beanName = this._dataBeanName;
      if (beanName && !vanto.core.JsonValidator.normalize({ json: this._data, beanName })) {
        this.$logError(this.DATA_CONTENT_INVALID, [beanName, this.$classpath]);
      }
    },

    /** What the class declares as its resources, by name. */
    getResourceSet(): Record<string, unknown> | null {
      if (!this._resourceSet && this.$resources) {
        const entries = Object.entries(this.$resources as Record<string, string | ResourceProviderSpec>);
        const own = this as unknown as Record<string, unknown>;
        this._resourceSet = Object.fromEntries(
          entries.map(([name, entry]) => [name, typeof entry === 'string' ? Vanto.getClassRef(entry) : own[name]]),
        );
      }
      return this._resourceSet;
    },

    /** The sub-module that this very object is the data of, else this controller. */
    getSubModuleCtrl(data: object): PublicModule {
      return this._smList?.find((subModule) => subModule?.getData() === data) ?? this.$publicInterface();
    },

    /** Adds a listener for all public events. */
    registerListener(listener: Callback): void {
      this.$addListeners({ '*': listener }, this.$publicInterface());
    },

    /** Removes what was registered through the public wrapper; without a scope all of it. */
    unregisterListeners(scope?: object | null): void {
      this.$unregisterListeners(scope, this.$publicInterface());
    },

    /** Sets the session record that this controller and all its sub-modules share. */
    setSession(session: SessionRecord): void {
      this._session = session;
      for (const subModule of this._smList ?? []) subModule?.setSession(session);
    },

    /** Tells a call through the wrapper as events, and holds refreshes back during the calls of a subclass's methods. */
    __onMethodCall({ step, method }: InterceptorInfo): void {
      const holdsRefreshes = !(method in vanto.templates.ModuleCtrl.prototype);
      if (step === 'CallBegin' && holdsRefreshes) vanto.templates.RefreshManager.stop();
      this.$raiseEvent({ name: `method${step}`, method });
      if (step === 'CallEnd' && holdsRefreshes) vanto.templates.RefreshManager.resume();
    },

    /** A sub-module that goes leaves the list; the one that takes its place joins it. */
    __onSubModuleDispose({ src, reloadingObject }: DisposeEvent): void {
      const index = this._smList?.indexOf(src as PublicModule) ?? -1;
      if (index >= 0) this._smList?.splice(index, 1);
      const join = ({ object }: { object?: PublicModule }): void => {
        if (object) this._smList = [...(this._smList ?? []), object];
      };
      reloadingObject?.$onOnce({ objectLoaded: join, scope: this } as ListenerMap);
    },
  },
});
