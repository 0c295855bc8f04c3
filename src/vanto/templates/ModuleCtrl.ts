import type { Callback, EventObject, InterceptorInfo, ListenerMap, ResourceProviderSpec } from '#types/definitions';
import type { ProcessedResponse } from '../modules/ProcessedResponse';
import type { RequestJsonSerializer, RequestObject, ServiceSpec } from '../modules/RequestObject';
import type { SessionRecord } from '../modules/SessionRecord';
import type { DisposeEvent } from './DisposeEvent';
import type { LoadedSubModules } from './LoadedSubModules';
import type { PublicModule } from './moduleTypes';
import type { SubModuleDefinition } from './SubModuleDefinition';

/**
 * The base class of module controllers. A module controller owns a part of the application's data, and usually requests
 * it from the server. Subclasses declare the type of that data in `$fields`.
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
    /** The public wrappers of the loaded sub-modules, with undefined in place of those that failed to load. */
    _smList: (PublicModule | undefined)[] | null;
    _resourceSet: Record<string, unknown> | null;
    /**
     * Whether an event is raised before and after each method call through the public wrapper. Subclasses should set
     * this themselves. If they don't, the constructor logs a warning and sets it to true.
     */
    _enableMethodEvents: boolean | undefined;
    /**
     * Set when this controller is about to be replaced by a new instance. The object raises `objectLoaded` when the
     * reload has finished.
     */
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

    /**
     * The name of the bean that `_data` must match. A bean is a type definition for the validator. Null if the data
     * isn't validated.
     */
    _dataBeanName: null as string | null,
    _session: null as SessionRecord | null,
    // If set, the following services are used for this controller's requests instead of the global ones.
    $requestHandler: null as vanto.modules.requestHandler.IRequestHandler | null,
    $urlService: null as vanto.modules.urlService.IUrlService | null,
    $requestJsonSerializer: null as RequestJsonSerializer | null,

    /**
     * Subclasses override this method to load their initial data. They must call the callback exactly once, which
     * completes the creation of the controller.
     */
    init(_initArgs: object, callback: Callback): void {
      this.$callback(callback, true, this.INIT_CALLBACK_ERROR);
    },

    /**
     * Sends a request to the server. Template refreshes that the callback triggers are collected, and run after the
     * callback has returned.
     */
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
      const onResponse = (response: ProcessedResponse): void => {
        vanto.templates.RefreshManager.stop();
        this.$callback(typeof callback === 'string' ? { fn: callback } : callback, response);
        vanto.templates.RefreshManager.resume();
      };
      vanto.modules.RequestMgr.submitJsonRequest(request, jsonData, { fn: onResponse, scope: this });
    },

    /**
     * Called for each public event of a sub-module. The events of custom modules, which the application's settings add
     * to a controller, are not passed on.
     */
    onSubModuleEvent(_event: EventObject, _args: { smRef: string }): void {},

    loadSubModules(definitions: SubModuleDefinition[], callback?: Callback): void {
      const onLoaded = (loaded: LoadedSubModules): void => {
        this._smList = [...(this._smList ?? []), ...loaded.subModules];
        this.$callback(callback, loaded);
      };
      vanto.templates.ModuleCtrlFactory.__loadSubModules(this, definitions, { fn: onLoaded, scope: this });
    },

    disposeSubModule(subModule?: object | null): void {
      vanto.templates.ModuleCtrlFactory.__disposeSubModule(this, subModule);
    },

    getData(): object {
      return this._data;
    },

    /**
     * Copies the properties of `data` into this controller's data. With `merge`, nested records and lists are merged
     * instead of replaced.
     */
    setData(data: object, merge?: boolean): void {
      this.json.inject(data, this._data, merge);
      const beanName = this._dataBeanName;
      if (beanName && !vanto.core.JsonValidator.normalize({ json: this._data, beanName })) {
        this.$logError(this.DATA_CONTENT_INVALID, [beanName, this.$classpath]);
      }
    },

    /** Returns the resources that the class lists in `$resources`, by name. */
    getResourceSet(): Record<string, unknown> | null {
      if (!this._resourceSet && this.$resources) {
        const entries = Object.entries(this.$resources as Record<string, string | ResourceProviderSpec>);
        const instanceMembers = this as unknown as Record<string, unknown>;
        this._resourceSet = Object.fromEntries(
          entries.map(([name, entry]) => [
            name,
            typeof entry === 'string' ? Vanto.getClassRef(entry) : instanceMembers[name],
          ]),
        );
      }
      return this._resourceSet;
    },

    /** Returns the sub-module whose `getData` returns `data`, or this controller if there is no such sub-module. */
    getSubModuleCtrl(data: object): PublicModule {
      return this._smList?.find((subModule) => subModule?.getData() === data) ?? this.$publicInterface();
    },

    /** Adds a listener for all public events of this controller. */
    registerListener(listener: Callback): void {
      this.$addListeners({ '*': listener }, this.$publicInterface());
    },

    /**
     * Removes the listeners for this controller's public events. If `scope` is given, removes only the listeners with
     * that scope.
     */
    unregisterListeners(scope?: object | null): void {
      this.$unregisterListeners(scope, this.$publicInterface());
    },

    setSession(session: SessionRecord): void {
      this._session = session;
      for (const subModule of this._smList ?? []) subModule?.setSession(session);
    },

    /**
     * Raises an event for each step of a method call through the public wrapper. Refreshes are suspended while the
     * method runs, unless this base class also has a method of that name, such as `getData`.
     */
    __onMethodCall({ step, method }: InterceptorInfo): void {
      const shouldSuspendRefreshes = !(method in vanto.templates.ModuleCtrl.prototype);
      if (step === 'CallBegin' && shouldSuspendRefreshes) vanto.templates.RefreshManager.stop();
      this.$raiseEvent({ name: `method${step}`, method });
      if (step === 'CallEnd' && shouldSuspendRefreshes) vanto.templates.RefreshManager.resume();
    },

    /**
     * Removes a disposed sub-module from `_smList`. If the sub-module is being reloaded, its new instance is added when
     * it has been created.
     */
    __onSubModuleDispose({ src, reloadingObject }: DisposeEvent): void {
      const index = this._smList?.indexOf(src as PublicModule) ?? -1;
      if (index >= 0) this._smList?.splice(index, 1);
      const addReplacement = ({ object }: { object?: PublicModule }): void => {
        if (object) this._smList = [...(this._smList ?? []), object];
      };
      reloadingObject?.$onOnce({ objectLoaded: addReplacement, scope: this } as ListenerMap);
    },
  },
});
