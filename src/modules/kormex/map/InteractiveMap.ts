import type { Map as LeafletMap, Marker } from 'leaflet';

let leaflet: typeof import('leaflet');
let styleSheet: CSSStyleSheet;

/** A position in degrees. */
export type MapPoint = [latitude: number, longitude: number];

interface MapOptions {
  center: MapPoint;
  zoom: number;
  /** The key of the map service. It is used if the URL of the map images contains a placeholder for a key. */
  key: string;
  /** The label of the map for screen readers. */
  name: string;
}

/** A map that can be moved and zoomed. If the device is offline, the markers are shown on a plain background. */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.map.InteractiveMap',
  $fields: {} as { _map: LeafletMap; _resizeObserver: ResizeObserver },
  $onload(): void {
    // Leaflet needs a browser page, but the build reads this file without one. So load Leaflet here instead of
    // importing it.
    leaflet = require('leaflet');
    styleSheet = new CSSStyleSheet();
    styleSheet.replaceSync(require('leaflet/dist/leaflet.css'));
  },
  $constructor: function (element: HTMLElement, { center, zoom, key, name }: MapOptions): void {
    if (!document.adoptedStyleSheets.includes(styleSheet)) document.adoptedStyleSheets.push(styleSheet);
    element.setAttribute('role', 'region');
    element.setAttribute('aria-label', name);
    this._map = new leaflet.Map(element, { center, zoom, zoomControl: false, attributionControl: false });
    const attribution = document.createElement('span');
    attribution.textContent = mapAttribution;
    leaflet.control.attribution({ prefix: false }).addAttribution(attribution.innerHTML).addTo(this._map);
    leaflet.control.scale({ imperial: false }).addTo(this._map);
    leaflet.tileLayer(mapTiles, { ...{ key }, maxZoom: 19 }).addTo(this._map);
    // Adapt the map when the size of its element changes. The size may still be unknown when the page is rendered.
    this._resizeObserver = new ResizeObserver(() => this._map.invalidateSize({ animate: false }));
    this._resizeObserver.observe(element);
  },
  $destructor: function (): void {
    this._resizeObserver.disconnect();
    this._map.remove();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /**
     * Creates a marker that shows `content`, such as a pin or a label. `anchor` is the point of `content` that marks
     * the place on the map, in pixels from the upper left corner of `content`.
     */
    createMarker(place: MapPoint, content: HTMLElement, anchor: [left: number, top: number]): Marker {
      const icon = leaflet.divIcon({ html: content, className: '', iconSize: undefined, iconAnchor: anchor });
      return leaflet.marker(place, { icon, interactive: false, keyboard: false });
    },
    /** Makes a marker respond to taps. Call this before the marker is added to the map. */
    addTapHandler(marker: Marker, handler: () => void): void {
      Object.assign(marker.options, { interactive: true, keyboard: true });
      marker.on('click', handler);
    },
    add(...markers: Marker[]): void {
      for (const marker of markers) marker.addTo(this._map);
    },

    /** Moves and zooms the map so that it shows all the places. */
    showPlaces(places: MapPoint[]): void {
      const padding = { paddingTopLeft: [30, 50], paddingBottomRight: [30, 15] } as const;
      this._map.fitBounds(places, { ...(padding as object), animate: false, maxZoom: 14 });
    },

    /** Calls the handler whenever the map is moved or zoomed. */
    addViewChangeHandler(handler: () => void): void {
      this._map.on('move', handler);
    },
  },
});
