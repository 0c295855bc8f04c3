interface MapArguments {
  id: string;
  provider: string;
  initArgs?: unknown;
  loadingIndicator?: boolean;
}

/**
 * Shows maps in the elements of map widgets. When a widget is removed from the page, its map is kept, and can be shown
 * again by a widget with the same id.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.embed.controllers.MapController',
  $singleton: true,
  $implements: ['vanto.embed.IEmbedController'],
  $dependencies: ['vanto.map.MapManager', 'vanto.utils.DomOverlay'],
  $fields: {} as {
    /** The elements that contain the maps, by map id. */
    _elements: Map<string, HTMLElement>;
    /** The elements covered by a loading overlay, by map id. */
    _coveredElements: Map<string, HTMLElement>;
  },
  $constructor: function (): void {
    this._elements = new Map();
    this._coveredElements = new Map();
    vanto.map.MapManager.$on({ mapReady: this._onMapReady, mapDestroy: this._onMapDestroy, scope: this });
  },
  $destructor: function (): void {
    vanto.map.MapManager.$unregisterListeners(this);
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    onEmbeddedElementCreate(container: HTMLElement, { loadingIndicator, ...map }: MapArguments): void {
      const { id } = map;
      const isNew = !vanto.map.MapManager.getMapStatus(id);
      if (isNew) {
        const element = container.ownerDocument.createElement('div');
        element.style.cssText = 'width:100%;height:100%;';
        this._elements.set(id, element);
      }
      const domElement = this._elements.get(id);
      if (!domElement) return;
      container.append(domElement);
      if (loadingIndicator) this._showLoadingOverlay(id, container);
      if (isNew)
        vanto.map.MapManager.createMap({ ...map, domElement, afterCreate: () => this._hideLoadingOverlay(id) });
    },

    onEmbeddedElementDispose(_container: HTMLElement, { id }: MapArguments): void {
      this._hideLoadingOverlay(id);
      this._elements.get(id)?.remove();
    },

    _showLoadingOverlay(mapId: string, container: HTMLElement): void {
      if (vanto.map.MapManager.getMapStatus(mapId) === 'ready') return;
      this._coveredElements.set(mapId, container);
      vanto.utils.DomOverlay.create(container);
    },

    _hideLoadingOverlay(mapId: string): void {
      const container = this._coveredElements.get(mapId);
      this._coveredElements.delete(mapId);
      if (container) vanto.utils.DomOverlay.detachFrom(container);
    },

    _onMapReady({ mapId }: { mapId: string }): void {
      this._hideLoadingOverlay(mapId);
    },

    _onMapDestroy({ mapId }: { mapId: string }): void {
      this._elements.delete(mapId);
    },
  },
});
